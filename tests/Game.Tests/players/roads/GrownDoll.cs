namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/110, an evening at home, to 4/120.</summary>
    public static void GrownDoll(StoryWay way)
    {
        way.TalkTo("夕暮れの玄関");
        way.StepOn("low-in");
        way.TalkTo("柱の印", "ネビュラート", "フォルモント");
        way.TalkTo("柱の印");
        way.TalkTo("カップの棚");
    }
}
