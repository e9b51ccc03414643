namespace RoREZ.Examples;

/// <summary>What may have happened in the example game before a screen opens.</summary>
public static partial class ExampleParty
{
    /// <summary>The others have left the party.</summary>
    public static void Keep(gameSystem core, int members)
    {
        foreach (var list in (ReadOnlySpan<int>)[Hensu.Party, Hensu.Formation])
            core.gameLibWork.scr_hensu.AsSpan(list + members, Hensu.PartySlots - members).Fill(-1);
    }

    /// <summary>Three members have met three enemies. The numbers are those of a blow.</summary>
    public static void Fight(gameSystem core)
    {
        const int Enemy = gameSystem.GameLib.BattleSide, Fighters = 3;
        Keep(core, Fighters);
        var app = core.gameLibWork;
        short[] order = [0, Enemy, 1, Enemy + 1, 2, Enemy + 2];
        order.CopyTo(app.btl_act_que_tbl, 0);
        (app.btl_ply_max, app.btl_chr_max, app.btl_chr_death) = (Enemy, Enemy + Fighters, Enemy - Fighters);
        (app.btlChrAverageSpd, app.ActMovMax, app.TurnActChrIdx) = (50, gameSystem.StripLength, 0);
        for (var place = 0; place < order.Length; place++)
            (app.btl_chr_hp[order[place]], app.btl_act_que_time_cnt[order[place]]) = (100, 400 * place);
        for (var enemy = 0; enemy < Fighters; enemy++)
            (app.btl_emy_no[enemy], app.btl_emy_zoku[enemy]) = ((short)enemy, (sbyte)(enemy + 1));
        (app.BtlMessage[0], app.BtlMessageColor[0], app.BtlMessageDisp[0]) = ("サンダーショット", 0xFFC22F, true);
        (app.BtlMessage[1], app.BtlMessageColor[1], app.BtlMessageDisp[1]) = ("モリノコ", 0xFFFFFF, true);
        (app.BtlMessageIcon, app.skl_combo_draw_num, app.btlTotalDamage) = (1, 12, 12345);
    }

    /// <summary>The first member has learned some and set what fits.</summary>
    public static void SetExtraSkills(gameSystem core)
    {
        var skills = new Info.Skill();
        for (var skill = SkillNumbers.Passives; skill < SkillNumbers.OwnSkills; skill += 2)
        {
            core.SetCharaSkillFlag(core.gameLibWork, 0, skill, true);
            if (skills.GetSelectExSkillTotalCost(0) + skills.GetMP(skill, 0, true) <= skills.GetUseExSkillCost(0))
                core.SetExSkill(core.gameLibWork, 0, skill, true);
        }
    }

    public static void VisitArmsShop(gameSystem core)
    {
        core.gameLibWork.scr_hensu[Hensu.ShopKind] = 1;
        core.shop_req(core.gameLibWork, 1, 0, 0, 0, 0, false);
    }

    /// <summary>Somebody has said something, so often.</summary>
    public static void Talk(gameSystem core, int pages)
    {
        var app = core.gameLibWork;
        for (var page = 0; page < pages; page++)
        {
            app.name_win_chg = (short)(page % 2);
            string[] lines = [core.get_chr_name(app, page % 2), "草原のまんなかで寝てる人、はじめて見たわ。だいじょうぶ？", "･･･風の音。草のにおい。"];
            lines.CopyTo(app.save_now_scr_msg, 0);
            core.msg_rireki_set(app);
        }
    }

    /// <summary>There is a saved game, in the middle of a story.</summary>
    public static void Save(gameSystem core, int slot)
    {
        core.gameLibWork.scr_flg[Flg.Quests + 3] = 1;
        core.game_save(core.gameLibWork, core.now_get_game_time(core.gameLibWork), slot);
    }

    /// <summary>The party has been everywhere.</summary>
    public static void Travel(gameSystem core)
    {
        var app = core.gameLibWork;
        for (var place = 0; place < core.map_pos_tbl.Length; place++)
            core.MapBitSet(app, place);
        (app.scr_hensu[Hensu.NextDestination], app.scr_hensu[Hensu.WorldX], app.scr_hensu[Hensu.WorldY]) = (8, 83 * gameSystem.GameLib.CellSize, 133 * gameSystem.GameLib.CellSize);
        app.scr_hensu[Hensu.LateIsland] = 5; // with devorar
    }
}
