using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The base that listens, from its first door to the good night that it is told.</summary>
public class EarTests
{
    [Fact]
    public void The_ear_opens_to_what_was_really_said_and_is_told_good_night()
    {
        using var way = new StoryWay();
        new SceneObject("visitor").Add<PlaceVisitor>().Go(way.Game.Before("ear:inside:3/5")); // with a party that no guardian can stop
        way.Game.StepUntil(() => way.App.gamPha == Pha.Field);
        way.ContinueAt("katze", 1, 150);
        way.TalkTo("鍛冶師", "店を出る");
        way.ContinueAt("ear", 1, 150);
        way.TalkTo("一の扉", "助かった", "おとりになった");
        way.StepOn("first-plate");
        way.TalkTo("二の扉のラッパ", "黒パン");
        way.TalkTo("アルトの声");
        way.SaveAndLoad(); // what has opened stays open
        way.StepOn("plate-left"); // the wrong tone
        foreach (var plate in new[] { "plate-right", "plate-left", "plate-middle" })
            way.StepOn(plate);

        way.StepOn("grate-1"); // it is heard, and the way is shut until it is quiet again
        way.StepOn("quiet-south");
        way.Avoid("grate-1", "grate-2", "grate-3");
        way.TalkTo("五の壁のラッパ", "見に行く", "腹がへった"); // what he said first, when he came in
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.TalkTo("六の壁のラッパ", "レイナ", "エド");
        way.StepOn("core-edge");
        Assert.Equal(180, way.Story);

        way.TalkTo("停止棒の台");
        way.TalkTo("炉心");
        way.TalkTo("クモガネ", "小さく");
        Assert.Equal(210, way.Story);
        way.Game.StepUntil("カッツェの町の鍛冶屋の商品が更新されました。", 60); // he has been there
        way.GoTo("world");
    }
}
