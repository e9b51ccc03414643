using RoREZ.Examples;

namespace Valtena.Game.Tests;

/// <summary>A party in its order, 0 first, without gear, skills, passive skills or key items; alone or in a fight against one enemy.</summary>
sealed class SkillStage : IDisposable
{
    /// <summary>The only enemy's place in the battle.</summary>
    public const int Enemy = 9;

    readonly GameDriver game = new();

    public SkillStage(int members = Hensu.PartySlots)
    {
        FillBare(Core, members);
        Members = members;
    }

    /// <summary>Such a party, for a game that has none yet.</summary>
    public static void FillBare(gameSystem core, int members = Hensu.PartySlots)
    {
        var (app, variables) = (core.gameLibWork, core.gameLibWork.scr_hensu);
        ExampleParty.Fill(core);
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
        {
            for (var slot = 0; slot <= GearSlot.Last; slot++)
                variables[core.GetSoubiIdxHensu(app, chr, slot, 0)] = -1;
            if (chr >= members)
                variables[Hensu.Party + chr] = variables[Hensu.Formation + chr] = -1;
        }
        variables.AsSpan(Hensu.Skills, Hensu.SkillsLength * Hensu.PartySlots).Clear();
        for (var item = ItemNumbers.KeyItems; item < ItemNumbers.Tickets; item++)
            core.item_set(app, item, 0, 0);
        core.item_set(app, 520, 0, 0);
    }

    int Members { get; }

    public gameSystem Core => game.Core;

    public gameSystem.GameLib App => game.App;

    public short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    public void BeginBattle(int formation = 0)
    {
        (App.battle_flg, App.btl_ply_max, App.btl_chr_max, App.btl_jinkei_type) = (true, Enemy, Enemy + 1, (short)formation);
        App.btl_ply_kara_num = (short)(Enemy - Members);
        for (var fighter = 0; fighter < Members; fighter++)
            (App.btl_chr_hp[fighter], App.btl_chr_hp_max[fighter], App.btl_now_chr_agl[fighter]) = (100, 555, 50);
        (App.btl_chr_hp[Enemy], App.btl_now_chr_agl[Enemy]) = (100, 49);
    }

    /// <summary>A character learns passive skills and sets them.</summary>
    public void SetPassives(int chr, params ReadOnlySpan<int> skills)
    {
        foreach (var skill in skills)
        {
            Core.SetCharaSkillFlag(App, chr, skill, true);
            Core.SetExSkill(App, chr, skill, true);
        }
    }
}
