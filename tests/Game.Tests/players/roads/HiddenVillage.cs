namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/120, on the way to where nobody speaks, to 4/135.</summary>
    public static void HiddenVillage(StoryWay way)
    {
        way.GoTo("hidden-village");
        way.TalkTo("里の女の子");
        way.BuyGear("里の鍛冶師のカウンター");
        way.BuySupplies("里の道具屋のカウンター");
        way.TalkTo("コーシカの長老", "（胸に手をあてる）", "（両手を合わせる）");
        way.StepOn("deck-foot");
        way.StepOn("home-entry");
        Assert.Equal(135, way.App.scr_hensu[Hensu.Story + 3]);
    }
}
