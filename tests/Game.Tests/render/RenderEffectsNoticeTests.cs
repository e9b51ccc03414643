using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class RenderEffectsNoticeTests : IDisposable
{
    readonly RenderStage stage = new();

    public RenderEffectsNoticeTests() => Array.Fill(Core.touch_pos_x, -1);

    gameSystem Core => stage.Core;

    public void Dispose() => stage.Dispose();

    void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            stage.Begin();
            Core.notify_ctrl();
            stage.End();
        }
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 1)] // the first one is on the screen by then
    public void The_ten_newest_notices_wait_and_are_shown_one_after_the_other(int shown, int lost)
    {
        for (var i = 0; i < 12; i++)
        {
            Core.notify_req($"{i}", "", false);
            if (i < shown)
                Step(2);
        }
        List<string> titles = shown == 0 ? [] : ["0"];
        while (Core.notify_pha != 0 || titles.Count == 0)
        {
            Step(1);
            if (titles.Count == 0 || titles[^1] != Core.notify_draw_tit)
                titles.Add(Core.notify_draw_tit);
        }
        Assert.Equal(Enumerable.Range(0, 12).Except(Enumerable.Range(shown, lost)).Select(i => $"{i}"), titles);
        Assert.Equal(0, Core.notify_req_cnt);
    }

    [Fact]
    public void A_notice_can_wait_for_the_player()
    {
        Core.notify_req("お知らせ", "新しい場所へ行けるようになりました", true);
        Step(500);
        Assert.Equal((20, 568), (Core.notify_y, Core.notify_x + Core.notify_w / 2));
        Core.touch_pos_x[0] = 300;
        Step(10);
        Assert.Equal(0, Core.notify_pha);
    }

    [Theory]
    [InlineData(1.5f, 3, "1.500")]
    [InlineData(2.125f, 2, "2.12")]
    [InlineData(7, 1, "7.0")]
    [InlineData(-0.99f, 0, "-0.")]
    public void Decimals_are_cut_and_not_rounded(float number, int places, string expected) => Assert.Equal(expected, float_str_make(number, places));

    [Fact]
    public void The_system_record_keeps_what_effects_are_tried_with()
    {
        var record = stage.App.sys_save;
        (record[177], record[178], record[182], record[179], record[180]) = (1, -2, 3, 4, -1);
        Core.SetEfeLineActive(stage.App, true);
        Assert.Equal((true, 0x3FE, 4, -1, true), (GetEfeChkMode(stage.App), GetEfeSkillNo(stage.App), GetEfeUseChara(stage.App), GetEfeTagChara(stage.App), GetEfeLineActive(stage.App)));
        Assert.Equal(1, record[328]);
        Assert.Equal(18, GetBattleCharaNameArray(stage.App).Length);
    }
}
