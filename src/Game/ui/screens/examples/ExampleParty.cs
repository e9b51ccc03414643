using GDATA;
using ITEMSTR;
using Valtena.Game.Data.Checks;

namespace RoREZ.Examples;

/// <summary>
/// A game that has gone on for a while: six members with levels, gear and skills, some of everything that can be owned, and
/// nothing of the menus locked. Whoever looks at a screen, or tests one, begins with it.
/// </summary>
public static partial class ExampleParty
{
    const int Gold = 1_234_560, GuildCoins = 4_321, PlayHours = 42;

    public static void Fill(gameSystem core)
    {
        var app = core.gameLibWork;
        core.game_data_init(app);
        gameSystem.sint_set(app, app.scr_hensu, Hensu.Gold, Gold);
        gameSystem.sint_set(app, app.scr_hensu, Hensu.GuildCoins, GuildCoins);
        gameSystem.sint_set2(app, app.scr_hensu, Hensu.PlayTime, PlayHours * 3_600_000L);
        app.scr_hensu[Hensu.PlayHours] = PlayHours;
        (app.scr_hensu[Hensu.MapName], app.scr_hensu[Hensu.Map]) = (3, 3);
        foreach (var condition in GDAT.storyHensuChkTbl)
            if (condition[0] >= 0)
                app.scr_hensu[condition[0]] = Math.Max(app.scr_hensu[condition[0]], condition[1]);
        FillBag(app);
        for (var member = 0; member < Hensu.Members; member++)
            FillMember(core, app, member);
    }

    /// <summary>All ten, with everybody in his place.</summary>
    public static void LearnFormations(gameSystem core)
    {
        core.JinkeiDataInit(core.gameLibWork);
        for (var formation = 0; formation < GDAT.jinkei_narabi_tbl.Length; formation++)
            core.SetJinkeiMaster(core.gameLibWork, formation);
    }

    /// <summary>After the story, all cups are open.</summary>
    public static void WinArena(gameSystem core)
    {
        const int Matches = 8;
        core.gameLibWork.scr_hensu[Hensu.Clears] = 1;
        core.gameLibWork.scr_flg.AsSpan(Flg.ArenaOpen, Matches).Fill(1);
    }

    /// <summary>Between 1 and 99 of every item that has a name.</summary>
    static void FillBag(gameSystem.GameLib app)
    {
        for (var item = 0; item < ISTR.item_nam_tbl.Length; item++)
            if (!ItemTextChecks.IsSpare(item))
                app.scr_flg[(item < Flg.FirstOfSecondItems ? Flg.Items : Flg.ItemsFrom414) + item] = (sbyte)(1 + item * 7 % 99);
    }

    static void FillMember(gameSystem core, gameSystem.GameLib app, int member)
    {
        var values = app.scr_hensu;
        var start = GDAT.init_ply_data[member];
        values[Hensu.Party + member] = values[Hensu.Formation + member] = (short)member;
        values[Hensu.Column + member] = (short)(member % 3);
        values[Hensu.Row + member] = GDAT.defaultTairetu[member];
        core.name_data_set(app, GDAT.chr_name_tbl[member], member);

        var level = 45 - 4 * member;
        values[Hensu.Level + member] = (short)(level - 1);
        gameSystem.sint_set(app, values, Hensu.Experience + 2 * member, 100 * level);
        values[Hensu.MaxHp + member] = (short)(60 * level + 100 * member);
        values[Hensu.MaxMp + member] = (short)(8 * level + 10 * member);
        values[Hensu.Hp + member] = (short)(values[Hensu.MaxHp + member] * (10 - member) / 10);
        values[Hensu.Mp + member] = (short)(values[Hensu.MaxMp + member] * (5 + member) / 10);
        values[Hensu.SkillGauge + member] = (short)(20 * member);

        (values[Hensu.Weapon + member], values[Hensu.Armour + member], values[Hensu.Accessory + member]) = (start[4], start[5], start[7]);
        values[Hensu.Helm + member] = values[Hensu.Accessory2 + member] = values[Hensu.Accessory3 + member] = -1;
        // The magic of one element group and the member's own skills.
        foreach (var list in (ReadOnlySpan<int>)[member % 4, 6 + member])
            for (var skill = 0; skill < GDAT.skl_max_tbl[list]; skill++)
                gameSystem.sint_bit_set(app, values, Hensu.Skills + Hensu.SkillsLength * member, Hensu.SkillsLength, GDAT.skl_start_tbl[list] + skill + 1, 1);
    }
}
