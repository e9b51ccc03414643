namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>After the landing at 3/62: over the keys, up to the inn, and after the voices at 3/70.</summary>
    public static void DelphinToThroat(StoryWay way)
    {
        way.TalkTo("舞台の長");
        way.StepOn("quay");
        way.BuyGear("武具の屋台の台");
        way.BuySupplies("道具の屋台の台");
        Call(way, "heart", "star", "moon");
        way.TalkTo("宿のおかみ", "リバール");
        Assert.Equal(("throat", 70), (way.Map, way.Act3));
    }

    /// <summary>From 3/150, the evening without a voice, to 3/175.</summary>
    public static void Delphin(StoryWay way)
    {
        way.GoTo("delphin");
        way.TalkTo("パンの屋台の人");
        Call(way, "heart", "star", "moon");
        Call(way, "heart", "star", "moon", "drop", "leaf");
        way.TalkTo("広場の長");
        NightWithoutVoice(way);
    }

    /// <summary>From 3/160 to 3/175: in the morning one is missing.</summary>
    public static void NightWithoutVoice(StoryWay way)
    {
        way.TalkTo("宿のおかみ", "休む");
        Assert.Equal(("delphin", 175), (way.Map, way.Act3));
        way.TalkTo("パンの屋台の人");
        way.TalkTo("綱の番");
    }

    /// <summary>Walks a tune on the shells.</summary>
    public static void Call(StoryWay way, params string[] shells)
    {
        foreach (var shell in shells)
            way.StepOn("shell-" + shell);
    }
}
