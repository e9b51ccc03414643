using System.Runtime.InteropServices;
using System.Text;

namespace Valtena.Game.Tests;

/// <summary>Slots are summed up and loaded only when they are whole; a damaged one harms nothing and is kept.</summary>
public class SaveSlotsTests
{
    [Fact]
    public void A_whole_slot_is_summed_up_and_loaded()
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);
        WriteSlot(stage, 1, static (flags, variables) =>
        {
            variables[Hensu.Map] = 3;
            variables[Hensu.PlayHours] = 12;
            variables[Hensu.PlaySeconds] = 3598;
            variables[Hensu.Clears] = 1;
            variables[Hensu.Formation] = 2;
            variables[Hensu.Formation + 1] = variables[Hensu.Formation + 2] = -1;
            variables[Hensu.ShopRunning] = variables[39] = 1;
            variables[Hensu.Level + 2] = 9;
            variables[Hensu.MaxHp + 2] = -1; // 65,535
            variables[Hensu.MaxHpAdded + 2] = 2;
            (flags[Flg.Quests], flags[Flg.Difficulty], flags[Flg.NoLog]) = (QuestState.Done, 2, 3);
            (flags[Flg.Quests + QuestNumber.FirstSub], flags[Flg.Quests + QuestNumber.FirstSub + 1]) = (QuestState.Done, QuestState.Rewarded);
            SetName(flags, 0, "アルト", 9);
            SetName(flags, 1, "レイナ", 127); // longer than there is room
            flags[Flg.Names + 2 * Flg.NameLength] = -1;
        });

        app.sav_tmp_dat_name[1][2] = "ミナ";
        core.save_item_make(app);

        var row = app.sav_tmp_dat[1];
        Assert.Equal([3, 12, 59 * 256 + 58], [row[0], row[2], row[3]]);
        var told = core.GetSaveLoadInfo(app, true, 0)[1];
        Assert.Equal((12, 59, 58), (told.data_h, told.data_m, told.data_s));
        Assert.Equal([2, -1, -1], row[113..116]);
        Assert.Equal([9, 0, 0], row[16..19]);
        Assert.Equal(65537, row[97] << 16 | (ushort)row[48]);
        Assert.Equal("アルト", app.sav_tmp_dat_name[1][0]);
        Assert.StartsWith("レイナ", app.sav_tmp_dat_name[1][1]);
        Assert.Equal("ミナ", app.sav_tmp_dat_name[1][2]);
        Assert.Equal("データ．  2", app.menu_one_page_data[1]);
        Assert.Equal([0, 40, 1, 0], [app.sav_tmp_dat[0][0], app.sav_tmp_dat[0][1], app.sav_tmp_dat[0][121], app.sav_tmp_dat[0][122]]);

        app.sys_save[SysByte.DailySwitches + 1] = 1;
        core.AddTicket(app, 5); // in another game
        (app.battle_flg, app.quest_clear_num, app.scr_keep_msg[0]) = (true, 30, "だれかが言った");
        Assert.True(core.game_load(app, 1));
        Assert.Equal((5, false, ""), (core.item_get(app, ItemNumbers.Tickets), app.battle_flg, app.scr_keep_msg[0]));
        Assert.Equal((1, 1), (app.quest_clear_num, app.quest_clear_num2)); // what is done for somebody counts once he has paid
        Assert.Equal([3, 0, 0, 0], [app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.ShopRunning], app.scr_hensu[39], app.scr_flg[Flg.NoLog]]);
        Assert.Equal((1, 2), (app.scr_flg[Flg.DailySwitches + 1], app.sys_save[SysByte.Difficulty])); // the options tell this game's difficulty
        Assert.Equal(Pha.MapLoad, app.gamPha);
    }

    [Theory]
    [InlineData(SaveBody.Length / 2)]
    [InlineData(0)]
    [InlineData(-1)] // a folder of that name
    public void A_damaged_slot_is_empty_and_kept_and_the_game_goes_on(int length)
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);
        var folder = stage.Runtime.Files.Folder;
        if (length < 0)
            Directory.CreateDirectory(Path.Combine(folder, "savedata2"));
        else
            stage.Runtime.Files.Write("savedata2", Enumerable.Repeat((byte)1, length).ToArray());
        app.scr_hensu[Hensu.Gold] = 500;
        app.gamPha = Pha.Title;

        Assert.False(core.game_load(app, 0));
        core.save_item_make(app);

        Assert.Equal([500, Pha.Title, 0], [app.scr_hensu[Hensu.Gold], app.gamPha, app.sav_tmp_dat[0][0]]);
        Assert.Single(Directory.GetFileSystemEntries(folder, "savedata2.damaged-*"));
    }

    /// <summary>Of the right length, and still nothing that the game could go on with.</summary>
    [Fact]
    public void Garbage_in_a_slot_is_never_loaded_and_is_kept()
    {
        using var stage = new RenderStage();
        var (core, files, random) = (stage.Core, stage.Runtime.Files, new Random(14));
        var body = new byte[SaveBody.Length];
        for (var i = 0; i < 150; i++)
        {
            var slot = i % 3 == 0 ? gameSystem.AutoSaveSlot : i % SaveSlot.Count;
            random.NextBytes(body);
            files.Write(gameSystem.RecordName(slot + gameSystem.FirstSlotRecord), body);
            Assert.False(core.game_load(stage.App, slot));
        }
        Assert.Equal(150, Directory.GetFiles(files.Folder, "*.damaged-*").Length);
    }

    [Theory]
    [InlineData(Hensu.Party + 5, 8)]
    [InlineData(Hensu.Formation, -2)]
    [InlineData(Hensu.Level + 5, -1)]
    [InlineData(Hensu.Level, 99)]
    [InlineData(Hensu.Map, 40)]
    public void One_value_that_the_rules_cannot_use_is_enough(int variable, short value)
    {
        using var stage = new RenderStage();
        WriteSlot(stage, 0, (_, variables) => (variables[Hensu.Gold], variables[variable]) = (1, value));
        Assert.False(stage.Core.game_load(stage.App, 0));
        Assert.Single(Directory.GetFiles(stage.Runtime.Files.Folder, "*.damaged-*"));
    }

    [Fact]
    public void Zeros_are_no_saved_game()
    {
        using var stage = new RenderStage();
        WriteSlot(stage, 0, static (_, _) => { });
        WriteSlot(stage, gameSystem.AutoSaveSlot, static (_, _) => { });
        stage.Core.save_item_make(stage.App);
        Assert.Equal((0, false, false), (stage.App.sav_tmp_dat[0][0], stage.Core.quick_save_chk(stage.App), stage.Core.game_load(stage.App, 0)));
    }

    static void WriteSlot(RenderStage stage, int slot, Action<sbyte[], short[]> fill)
    {
        var (flags, variables, body) = (new sbyte[gameSystem.GameLib.FlagByteCount], new short[gameSystem.GameLib.VariableCount], new sbyte[SaveBody.Length]);
        fill(flags, variables);
        SaveBody.Pack(flags, variables, body);
        stage.Runtime.Files.Write($"savedata{slot + 2}", MemoryMarshal.AsBytes(body.AsSpan()));
    }

    static void SetName(sbyte[] flags, int character, string name, sbyte length)
    {
        var place = Flg.Names + Flg.NameLength * character;
        flags[place] = length;
        Encoding.UTF8.GetBytes(name).CopyTo(MemoryMarshal.AsBytes(flags.AsSpan(place + 1)));
    }
}
