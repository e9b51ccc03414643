using Valtena.Game.Data.Checks;

namespace RoREZ.Examples;

public static partial class ExampleParty
{
    /// <summary>The party has won, and the result has come to a step.</summary>
    public static void Win(gameSystem core, int step)
    {
        const int OwnSkills = 6, Fighters = 3;
        var app = core.gameLibWork;
        app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots).CopyTo(app.HenPlayer_back);
        app.scr_hensu.AsSpan(Hensu.Formation, Hensu.PartySlots).CopyTo(app.HenTairetu_back);
        Keep(core, Fighters);
        (app.btl_get_gold, app.btl_get_gold_bonus) = (9_999_999, 9_999_999);
        (app.btl_get_exp, app.btl_get_exp_bonus, app.btl_get_skill_point) = (512, 51, 12);
        (app.selPha, app.ResultSkillWinMove, app.isExCostUp) = (step, 0, step == ResultStep.NewSkills);
        app.losses.AddRange(["コロドリが、ＥＸＰとＧＯＬＤを持って逃げた", "ドールのバッテリーを吸われた", "食べられたＧＰは、もどらない"]);
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            (core.get_skill_cnt[chr], core.get_skill_max[chr], core.get_skill_list[chr][0]) = (0, 1, GDATA.GDAT.skl_start_tbl[OwnSkills + chr]);
    }

    /// <summary>The party has got things of many kinds.</summary>
    public static void Find(gameSystem core, int things)
    {
        var app = core.gameLibWork;
        app.get_item_cnt = 0;
        for (var item = 0; app.get_item_cnt < things; item += 9)
            if (!ItemTextChecks.IsSpare(item))
                (app.getItem[app.get_item_cnt], app.getItemCount[app.get_item_cnt++]) = ((short)item, 99);
        core.DropItemPack(app);
        core.CountRewardCategories(app);
    }
}
