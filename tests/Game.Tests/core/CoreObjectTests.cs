using Valtena.Engine;

using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class CoreObjectTests
{
    readonly gameSystem core = new(); // without an engine running: it needs neither window nor resources

    [Fact]
    public void Pictures_of_the_pad_show_the_direction_of_their_keys()
    {
        (string Name, long Key)[] directions = [("_up", 0x1), ("_down", 0x8), ("_right", 0x40), ("_left", 0x80)];
        for (var i = 0; i < core.padKeyTbl.Length; i++)
        {
            var picture = core.texture_tbl[core.key_img_tbl[i]];
            Assert.Equal(core.padKeyTbl[i], directions.Where(direction => picture.Contains(direction.Name)).Sum(direction => direction.Key));
        }
    }

    [Fact]
    public void Cleared_quests_and_met_monsters_are_counted()
    {
        var app = core.gameLibWork;
        const int First = Hensu.SubQuests, Behind = First + Hensu.SubQuestCount;
        (app.scr_hensu[First], app.scr_hensu[First + 1], app.scr_hensu[Behind - 1], app.scr_hensu[Behind]) = (99, 98, 100, 99);
        Assert.Equal(2, core.get_quest_clear_num());

        foreach (var monster in new[] { 0, 7, 9 })
            byte_bit_set(app, app.scr_flg, Flg.Bestiary, Flg.BestiaryLength, 2 * monster, 1);
        Assert.Equal(2, CountKnownMonsters(app, [-1, 7, 8, -1, 9]));
    }

    [Fact]
    public void Staying_in_a_battle_leads_back_to_the_phase_that_asked()
    {
        var app = core.gameLibWork;
        (app.btl_pha, app.ret_btl_pha_idx, app.ret_btl_pha[0], app.ret_btl_pha[1], app.selSys) = (49, 2, 1, 2, 3);
        core.EscapeDeclined(app);
        Assert.Equal((2, 1, 0), (app.btl_pha, app.ret_btl_pha_idx, app.selSys));
    }

    [Fact]
    public void A_reset_brings_the_class_back_to_its_start()
    {
        (ads_bgm_no, japan, sys_key_proc[3], gameWork.gameMode) = (7, false, 2, 4);
        sys_button_key[2, 5] = 9;
        var buffer = sys_button_key;
        sys_button_key = new long[1, 1];
        Statics.ResetAll();
        Assert.Equal((-2, true, 0, 0), (ads_bgm_no, japan, sys_key_proc[3], gameWork.gameMode));
        Assert.Same(buffer, sys_button_key);
        Assert.Equal(0, sys_button_key[2, 5]);
    }

    [Fact]
    public void A_picture_jumps_or_glides_to_where_it_is_sent()
    {
        using var engine = new Runtime(new NullBackend(), new ResourceStore(""), new PlayerFiles(""));
        var picture = new ImgCtrl();
        picture.MoveCalc();
        Assert.Equal((100, -1), (picture.alp, picture.rgb));

        picture.Req("saving", new Pos2Int(10, 20), null, 50, 0x102030, 0, "linear");
        Assert.Equal((10, 100, 0x7F102030), (picture.pos.x, picture.sca.y, picture.GetRGBA()));

        picture.Req("saving", new Pos2Int(110, 20), new Pos2Int(200, 100), 100, 0x102030, 0.5f, "linear");
        var places = new List<int>();
        for (var frame = 1; frame <= 31; frame++)
        {
            engine.RunFrame();
            picture.MoveCalc();
            if (frame is 15 or 31)
                places.AddRange([picture.pos.x, picture.sca.x, picture.alp]);
        }
        Assert.Equal([60, 150, 75, 110, 200, 100], places);

        var carrier = picture.gobj!;
        picture.Exit();
        picture.Exit();
        engine.RunFrame();
        Assert.False(carrier.Exists());
    }
}
