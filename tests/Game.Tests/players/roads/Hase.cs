namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 3/25, before the town, to 3/40.</summary>
    public static void Hase(StoryWay way)
    {
        way.GoTo("hase");
        way.StepOn("minutes-1"); // two call him to their bench
        way.StepOn("minutes-5");
        way.TalkTo("釣り人", "つぎはぎ屋");
        way.TalkTo("毛ばり屋", "釣り人");
        way.TalkTo("農夫", "かかし");
        way.TalkTo("ガチョウ番"); // only one is left for her
        way.TalkTo("煮たにんじん", "塩");
        way.TalkTo("宿屋の子", "休む");
        way.TalkTo("港長");
        Assert.Equal(("hase", 40), (way.Map, way.Act3));
        Shop(way);
    }

    /// <summary>From 3/55, when the wind is down, over the sea.</summary>
    public static void HaseToDelphin(StoryWay way)
    {
        way.GoTo("hase");
        way.TalkTo("急ぐ港長");
        way.StepOn("near-night");
        way.StepOn("bow");
        way.StepOn("bow-tip");
        way.TalkTo("船のふとん", "寝る");
        way.StepOn("near-night");
        Assert.Equal("delphin", way.Map);
    }
}
