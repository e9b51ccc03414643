using static Valtena.Game.Tests.ScriptBytes;

namespace Valtena.Game.Tests;

/// <summary>People, tables and events of a map's script.</summary>
public class ScriptPeopleTests
{
    const int People = 20, Talks = 21, Idle = 1, Cell = 2, NewBits = 3, BitsOff = 222, Record = 0xFF, EndOfTable = 0xFE;

    /// <summary>Two leaders, somebody who is there while bit 5 is off, and one who always is. Every event sets the story's bits anew.</summary>
    static ScriptBytes Village(params int[] talks)
        => new ScriptBytes().At(0).Do(ScriptOp.PositionOf, L(Cell), L(People)).Do(ScriptOp.SetVariable, Hensu.EventScan, L(Cell))
            .Do(ScriptOp.PositionOf, L(Cell), L(Talks)).Do(ScriptOp.SetVariable, Hensu.CharacterEvents, L(Cell))
            .Do(ScriptOp.ScanPeople, L(People)).Do(ScriptOp.SetVariable, Hensu.EventState, 0)
            .At(Idle).Do(ScriptOp.EndSlice).Do(ScriptOp.JumpVariable, 228, Hensu.EventKind, 0, L(Idle))
            .Do(ScriptOp.SetVariable, Hensu.ScriptBits, L(NewBits))
            .Do(ScriptOp.SetVariable, Hensu.EventKind, 0).Do(ScriptOp.SetFlag, Flg.EventRunning, 0).Do(ScriptOp.Jump, L(Idle))
            .Cell(Cell).Cell(NewBits).At(People).Person(1, 1).Person(1, 1).Person(5, 1, BitsOff, 5).Person(6, 3).Raw(EndOfTable).At(Talks).Raw(talks).Raw(EndOfTable);

    static FieldStage Enter(ScriptBytes script)
    {
        var stage = new FieldStage(["........", "........", "........", "........"]);
        script.Load(stage.Core);
        stage.Game.Step(3);
        return stage;
    }

    [Fact]
    public void A_talk_lets_somebody_else_vanish_and_the_next_one_brings_him_back_to_his_own_place()
    {
        using var stage = Enter(Village(Record, EventKind.Message));
        var (core, app) = (stage.Core, stage.App);
        Assert.Equal((4, 5 * 60, 60), (app.makFlgCnt, app.gchr_x[2], app.gchr_y[2]));
        (app.gchr_x[2], app.gchr_x[3], app.gchr_object_x[3]) = (240, 180, 180);

        Talk(bits: 1 << 5);
        Assert.Equal((0, 180), (app.gchr_flg[2], app.gchr_x[3])); // who stays is left where he went

        Talk(bits: 0);
        Assert.Equal((1, 5 * 60), (app.gchr_flg[2] & ChrFlg.InUse, app.gchr_x[2]));

        void Talk(int bits)
        {
            core.set_scr_work(app, app.scr_label[NewBits], bits);
            Assert.True(core.Scr_event_go_chk_sub(app, 3, 0));
            stage.Game.Step(2);
        }
    }

    [Fact]
    public void A_person_begins_the_talk_whose_conditions_hold()
    {
        const int IsCharacter = 237, Parameters = 236, FlagIs = 241;
        using var stage = Enter(Village(
            Record, EventKind.Message, IsCharacter, 2, FlagIs, 100, 1, Parameters, 7, 8,
            Record, EventKind.Message, IsCharacter, 2, 3));
        var (core, app) = (stage.Core, stage.App);
        Assert.True(core.Scr_event_go_chk_sub(app, 2, 0));
        Assert.Equal((EventKind.Message, 1, 0), (app.scr_hensu[Hensu.EventKind], app.scr_flg[Flg.EventRunning], app.makParCnt));
        Assert.False(core.Scr_event_go_chk_sub(app, 3, 0)); // one event at a time
        stage.Game.Step(2);
        app.scr_flg[100] = 1;
        Assert.True(core.Scr_event_go_chk_sub(app, 2, 0));
        Assert.Equal((2, 7, 8, 7008), (app.makParCnt, app.makParDat[0], app.makParDat[1], core.GetEventMessageKey(app, 0)));
    }

    [Fact]
    public void A_broken_table_starts_nothing_and_the_leader_walks_on()
    {
        using var stage = Enter(Village(Record, EventKind.Message, 100, 100));
        Assert.False(stage.Core.Scr_event_go_chk_sub(stage.App, 2, 0));
        Assert.Equal(0, stage.Core.Scr_lock_chk(stage.App));
    }

    [Fact]
    public void A_scan_goes_on_behind_the_last_record_that_fitted()
    {
        using var stage = Enter(Village(Record, 15, Record, 16, 240, 3, 99, Record, 17, 241, 3, 99));
        var (core, app) = (stage.Core, stage.App);
        app.scr_hensu[Hensu.EventScanNext] = app.scr_hensu[Hensu.CharacterEvents];
        int Next() => core.scr_action_chk(app, 0, 2, 2) is var at and not -1 ? core.get_byte_code(app, at + 1) : -1;
        Assert.Equal([15, 16, -1], [Next(), Next(), Next()]);
        app.scr_hensu[Hensu.EventScanNext] = app.scr_hensu[Hensu.CharacterEvents];
        app.scr_hensu[Hensu.EventPartner] = 5; // asked for somebody else: only records that name him
        Assert.Equal(-1, Next());
    }

    [Fact]
    public void A_way_out_is_there_while_its_conditions_hold_and_boxes_stand_behind_the_people()
    {
        const int Special = 224, Shifted = 50;
        var script = new ScriptBytes().At(0).Do(ScriptOp.PositionOf, L(Cell), L(People)).Do(ScriptOp.SetVariable, Hensu.EventScan, L(Cell))
            .Do(ScriptOp.ScanPeople, L(People)).At(Idle).Do(ScriptOp.EndSlice).Do(ScriptOp.Jump, L(Idle)).Cell(Cell)
            .At(People).Person(1, 1).Person(1, 1)
            .Raw(Special, 0, 2, 0xD0, 3, 0, 1, 0, Shifted + 2, 1, 7, 0, 8, 0, 44, 256 - 49, 31, 0, 0, 0).Raw(BitsOff, 5).Raw(EndOfTable);
        using var stage = Enter(script);
        var (core, app) = (stage.Core, stage.App);
        Assert.Equal((1, 210, 60, 120, 60), (app.worp_flg[0], app.worp_x[0], app.worp_y[0], app.worp_atr_size_x[0], app.worp_atr_size_y[0]));
        Assert.Equal((3, 7 * 60 + 30, 8 * 60, 44), (app.worp_para_cnt[0], app.worp_para[0][0], app.worp_para[0][1], app.worp_para[0][2]));

        var boxes = GDATA.GDAT.treasure_boxes.Count(box => box[0] == app.scr_hensu[Hensu.Map]);
        Assert.Equal((2, 2 + boxes), (app.tboxIdx, app.eveChrCnt));

        core.HenBitOn(app, 5);
        core.MapChrUpdateChkFlgON(app);
        stage.Game.Step(2);
        Assert.Equal((0, 2 + boxes), (app.worp_flg[0], app.eveChrCnt)); // boxes are made once
    }

    [Fact]
    public void Who_shakes_his_head_again_does_it_as_before()
    {
        using var stage = new FieldStage(["....", "...."]);
        var (core, app, who) = (stage.Core, stage.App, stage.Add(1, 1));
        Assert.Equal([0, 30], Shake());
        Assert.Equal([0, 30], Shake());

        int[] Shake()
        {
            (app.gchr_kubifuri_cnt[who], app.gchr_kubifuri_wait[who]) = (4, 10);
            var seen = new SortedSet<int>();
            while (app.gchr_kubifuri_cnt[who] > 0)
            {
                core.gchr_kubifuri_ctrl(app, who);
                seen.Add(app.gchr_ptn_cnt[who]);
            }
            return [.. seen];
        }
    }

    [Fact]
    public void Who_looks_around_while_he_speaks_is_seen_to_do_so()
    {
        using var stage = new FieldStage(["....", "...."]);
        stage.Add(0, 1);
        var (core, app, who) = (stage.Core, stage.App, stage.Add(1, 1, image: 29));
        var towardsLeader = Seen(Direction.Left, talk: Direction.Down, looks: 0);
        Assert.Equal(Seen(Direction.Down, talk: -1, looks: 0), towardsLeader);
        Assert.Equal(Seen(Direction.Left, talk: -1, looks: 0), Seen(Direction.Left, talk: Direction.Down, looks: 1));
        Assert.NotEqual(towardsLeader, Seen(Direction.Left, talk: Direction.Down, looks: 1));

        string Seen(int facing, int talk, int looks)
        {
            (app.gchr_muki[who], app.gchr_talk_flg[who], app.gchr_furu_cnt[who], app.gchr_furu_wait[who]) = ((sbyte)facing, (sbyte)talk, (sbyte)looks, 100);
            stage.Game.Step();
            var (layer, people) = (core.LayerRequests(1), core.shared_data.all_img[core.chr_ptn_idx_tbl[29].img]);
            return string.Join('\n', Enumerable.Range(0, layer.Count).Where(one => layer.Requests[one].Texture == people).Select(one => layer.Cut(one, 4096, 4096)));
        }
    }
}
