namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 2/80, before the gate, to 2/120, when リバール has joined.</summary>
    public static void Kengul(StoryWay way)
    {
        way.GoTo("kengul");
        way.TalkTo("まばたきの子", "じっと見る", "じっと見る");
        way.TalkTo("食堂の門番", "こらえる", "もう少し", "今だ");
        way.TalkTo("闘技場の受付");
        way.StepOn("sand-entry");
        Assert.Equal(100, way.Act2); // two fights, and the stamps for them at the counter below
        for (var member = 0; member < 4; member++) // there was water before the second round, in which some may have risen a level
        {
            Assert.Equal(10, way.App.mem_hensu_btl[Hensu.Charge + member]);
            var most = way.Game.Core.chr_para_get(way.App, member, ParaValue.MaxMp);
            Assert.InRange(way.App.mem_hensu_btl[Hensu.Mp + member], most * 9 / 10, most);
        }
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.TalkTo("ガルガ");
        Assert.Equal(("kengul", 120), (way.Map, way.Act2));
        Shop(way);
    }
}
