using CGSYS;
using GDATA;
using Slb;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Options and help: what the player sets has its effect at once and holds after a restart.</summary>
public class OptionTests
{
    static GameDriver AtTitle(string? folder = null)
    {
        var game = new GameDriver(folder);
        game.GoToTitle();
        game.App.title_jump = 1;
        return game;
    }

    static int RowOf(int item) => Array.IndexOf(GDAT.opt_dat_idx, (sbyte)item);

    /// <summary>Option, new value, and what must be so directly afterwards.</summary>
    [Theory]
    [InlineData(1, 20, "music 0.2")]
    [InlineData(2, 0, "effects 0")]
    [InlineData(4, 3, "pad 1")]
    [InlineData(4, 1, "tap 1")]
    [InlineData(26, 0, "text 5")]
    [InlineData(33, 0, "")]
    [InlineData(37, 9, "")]
    public void An_option_works_at_once_and_holds(int item, int value, string effect)
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        using (var game = AtTitle(folder))
        {
            game.Core.SetOptionDat(game.App, RowOf(item), value, false);
            Assert.Contains(effect, Effects(game));
        }
        using (var game = AtTitle(folder))
        {
            Assert.Equal(value, game.Core.GetOptionSelDat(game.App, RowOf(item)));
            if (item != 26) // the speed is made with the first message
                Assert.Contains(effect, Effects(game));
        }
        Directory.Delete(folder, true);

        static string Effects(GameDriver game)
            => FormattableString.Invariant(
                $"music {SndDrv.bgm_vol} effects {SndDrv.se_vol} pad {game.App.sys_save[SysByte.PadSize]} tap {game.App.sys_save[SysByte.TapVariant]} text {game.App.scr_msg_cnt_add}");
    }

    [Fact]
    public void Quality_counts_at_once_and_after_a_restart()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        using (var game = AtTitle(folder))
        {
            game.Core.SetQualityState(game.App, 0, Quality.ForSpeed);
            Assert.Equal((QualityLevel.ForSpeed, "使用しない"), (CHK_GSYS.qualityLevel, game.Core.GetQualityText(game.App, 1)));
            Assert.True(game.Runtime.Display.RenderScale < 1);
            game.Core.SetQualityState(game.App, 0, Quality.High);
            Assert.Equal((1f, "高品質"), (game.Runtime.Display.RenderScale, game.Core.GetQualityText(game.App, 6)));
        }
        using (var game = AtTitle(folder))
            Assert.Equal((QualityLevel.High, Quality.High), (CHK_GSYS.qualityLevel, game.Core.GetQualitySaveValue(game.App, 0)));
        Directory.Delete(folder, true);
    }

    /// <summary>What setting a value asks the screen to do next, and the stored bytes of music, effects and difficulty.</summary>
    [Theory]
    [InlineData(0, 0, 1, "10 10 1")]
    [InlineData(0, 1, 2, "50 50 1")]
    [InlineData(5, 1, 3, "10 10 1")]
    [InlineData(11, 3, 4, "10 10 1")]
    [InlineData(30, 2, 5, "10 10 1")]
    [InlineData(1, 10, 0, "10 10 1")]
    [InlineData(1, 999, 0, "100 10 1")]
    public void Some_options_lead_on(int item, int value, int next, string stored)
    {
        using var game = AtTitle();
        var save = game.App.sys_save;
        (save[SysByte.MusicVolume], save[SysByte.EffectVolume], save[SysByte.Difficulty]) = (10, 10, 1);
        game.Core.SetOptionDat(game.App, RowOf(item), value, false);
        Assert.Equal((next, stored), (game.Core.spc_setting_flg, $"{save[SysByte.MusicVolume]} {save[SysByte.EffectVolume]} {save[SysByte.Difficulty]}"));
    }

    [Fact]
    public void The_option_to_keep_buttons_open_opens_none_on_the_title()
    {
        using var game = AtTitle();
        foreach (var stay in (int[])[0, 1])
            game.Core.SetOptionDat(game.App, RowOf(33), stay, false);
        Assert.False(game.App.menu_open_flg);
    }

    [Theory]
    [InlineData(100, 2)]
    [InlineData(-3, 0)]
    [InlineData(1, 1)]
    public void A_damaged_value_counts_as_the_nearest_one(sbyte stored, int value)
    {
        using var game = AtTitle();
        const int TextSpeed = 26;
        game.App.sys_save[SysByte.TextSpeed] = stored;
        Assert.Equal(value, game.Core.GetOptionItemValue(game.App, TextSpeed));
        Assert.Equal(value, game.App.sys_save[SysByte.TextSpeed]);
    }

    [Fact]
    public void The_list_has_headings_scales_and_choices()
    {
        using var game = AtTitle();
        var (core, app) = (game.Core, game.App);
        var rows = Enumerable.Range(0, core.GetOptionMax(app)).Select(row => $"{core.GetOptList(app)[row]}: {string.Join('/', core.OptionNameIdxDat(app, row) ?? [])}").ToArray();
        Assert.Equal("サウンド設定: ", rows[0]);
        Assert.Equal("ＢＧＭボリューム: ##GAGE", rows[1]);
        Assert.Equal("クオリティ設定: 設定する/設定する/設定する/設定する", rows[5]); // a button, whatever is set
        Assert.Equal("難易度: タイトルでは変更不可", rows[10]);
        Assert.Equal("パッドのボタン割り当て: 設定する", rows[19]);
        Assert.Equal("文字表示速度: ゆっくり/ふつう/一度に", rows[21]);
        Assert.All(Enumerable.Range(0, rows.Length), row => Assert.Equal(core.GetOptionDatIdx(app, row) < 0, core.OptionIdxSetumei(app, row) == null));
    }

    [Theory]
    [InlineData(-50, 900, 0, 14)]
    [InlineData(400, -900, 168, -170)]
    [InlineData(30, 0, 30, 0)]
    public void The_pad_stays_on_its_part_of_the_screen(int x, int y, int placeX, int placeY)
    {
        using var game = AtTitle();
        Assert.Equal((placeX, placeY), game.Core.ClampToPadPosArea(game.App, x, y));
    }

    /// <summary>A help line, and what is left of it: text, place, alignment, colour and picture.</summary>
    [Theory]
    [InlineData("町の中", "町の中 0 0 000000 ")]
    [InlineData("*%P0です", "アルトです 0 1 000000 ")]
    [InlineData("#001$20$@3①キー", "①キー 571 0 7CFF00 CreateHelpSprite_1")]
    [InlineData("#001#002x", "x 0 0 000000 CreateHelpSprite_2")]
    [InlineData("$-10$@0*a", "a 541 1 FFCC00 ")]
    [InlineData("", " 0 0 000000 ")]
    public void A_help_line_begins_with_its_codes(string line, string expected)
    {
        using var game = AtTitle();
        game.Core.name_str_set(game.App, 0);
        game.Core.HelpImageSet(game.App, 0);
        var color = new Color(0, 0, 0);
        var text = game.Core.GetHelpTextData(game.App, line, out var sprite, ref color, out var place, out var alignment);
        Assert.Equal(expected, $"{text} {place} {alignment} {gameSystem.ColorChgHexadecimal(color):X6} {sprite?.Name}");
    }

    [Fact]
    public void Play_records_are_read_from_numbers_of_all_widths()
    {
        using var game = AtTitle();
        var (core, app) = (game.Core, game.App);
        gameSystem.sint_set(app, app.scr_hensu, Hensu.Steps, 1_234_567);
        app.scr_hensu[Hensu.MostHits] = 42;
        gameSystem.sint_set2(app, app.scr_hensu, Hensu.MostDamage, Hensu.MostDamage + 1, Hensu.MostDamage + 2, 98_765_432_100);
        Assert.Equal(["1234567", "0", "0", "0", "42", "0", "98765432100", "0", "0", "0"], core.GetJyouhouNum(app));
        Assert.Equal(core.GetJouhouMax(app), core.GetJyouhouName(app).Count);
    }
}
