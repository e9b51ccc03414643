using GameLib = gameSystem.GameLib;

namespace Valtena.Game.Tests;

/// <summary>What a fighter of a test is like. Area: 0 to 8 of its side, three to a row, the front row first; -1 for the next free one.</summary>
sealed record FighterValues(int Hp = 1000, int Agility = 50, int Attack = 100, int Defence = 50, int Magic = 120, int MagicDefence = 60, int Gp = 100, int Level = 10, int Area = -1);

/// <summary>
/// A battle on a small map, without a window. The party has no gear and no skills unless the test gives some before Begin. Its
/// members do what Orders says; without it they attack.
/// </summary>
sealed class BattleStage : IDisposable
{
    /// <summary>The first enemy's place in the battle.</summary>
    public const int Enemy = GameLib.BattleSide;

    readonly FieldStage map;

    /// <summary>A party of so many. Those behind the third only watch.</summary>
    public BattleStage(int members = Hensu.PartySlots)
    {
        map = new FieldStage(["....................", "....................", "....................", "...................."], starts: false);
        map.Game.GoToTitle();
        SkillStage.FillBare(Core, members);
        map.Enter();
        map.Add(5, 2);
        Core.battleScreens = new Screens(this);
    }

    public GameDriver Game => map.Game;

    public gameSystem Core => map.Core;

    public GameLib App => map.App;

    public short[] Vars => App.scr_hensu;

    /// <summary>What a member does when its turn comes.</summary>
    public Func<int, BattleOrder>? Orders { get; set; }

    // What can be read

    public int Phase => App.btl_pha;

    public bool IsOver => App.gamPha != Pha.Battle;

    /// <summary>Whose turn it is.</summary>
    public int Actor => Core.GetActQueHeadChara(App);

    /// <summary>Who waits to act, the next one first.</summary>
    public int[] Queue => [.. App.BtlActionQueDataList.Select(static entry => entry.CharaIdx)];

    public int Hp(int fighter) => App.btl_chr_hp[fighter];

    /// <summary>Begins a battle against a group of the game, up to its first frame.</summary>
    public void Begin(int group)
    {
        Enter(group);
        Game.StepUntil(() => App.gamPha == Pha.Battle, 120);
    }

    /// <summary>Begins a battle of fighters who are just so. Enemies are of one kind, or of several by turns.</summary>
    public void Begin(FighterValues[] party, FighterValues[] enemies, params ReadOnlySpan<int> kinds)
    {
        const int FixedGroup = 150;
        var group = GDATA.GDAT.monster_group_tbl[FixedGroup];
        var before = (short[])group.Clone();
        try
        {
            group.AsSpan().Fill(-1);
            for (var i = 0; i < enemies.Length; i++)
                group[i] = (short)(kinds.Length == 0 ? 0 : kinds[i % kinds.Length]);
            Enter(FixedGroup);
            Game.StepUntil(() => App.gamPha == Pha.BattleScreen, 120);
            if (Enemy - App.btl_ply_kara_num is var fighters && party.Length > fighters)
                throw new ArgumentException($"{fighters} members fight, not {party.Length}", nameof(party));
        }
        finally
        {
            before.CopyTo(group, 0);
        }
        for (var i = 0; i < party.Length; i++)
            Put(i, party[i], i);
        for (var i = 0; i < enemies.Length; i++)
            Put(Enemy + i, enemies[i], i);
        App.btl_ply_max = Enemy;
        App.btl_ply_kara_num = App.btl_ply_death = App.btl_chr_death = (short)(Enemy - party.Length);
        App.btl_chr_max = (short)(Enemy + enemies.Length);
        App.btl_emy_max = App.btl_emy_all_max = (short)enemies.Length;
        Game.StepUntil(() => App.gamPha == Pha.Battle, 120);
    }

    public void Step(int frames = 1) => Game.Step(frames);

    /// <summary>Runs until something is so, or fails with the phase in which the battle stays.</summary>
    public int StepUntil(Func<bool> isSo, int most = 3600)
    {
        for (var frames = 0; frames <= most; frames++)
        {
            if (isSo())
                return frames;
            Step();
        }
        throw new TimeoutException($"Not within {most} frames. Battle phase {Phase}, step {App.btlPhaEndChk}, fighter {Actor}, game phase {App.gamPha}");
    }

    /// <summary>The same for a player who sees the battle's screens: he reads what is explained to him on the way.</summary>
    public void ReadLessons(Func<bool> isSo, Hand hand = Hand.Keys)
        => StepUntil(() =>
        {
            if (RoREZ.Driver.IsDialogRunning)
                ReadPage(hand);
            return !RoREZ.Driver.IsDialogRunning && isSo();
        });

    void ReadPage(Hand hand)
    {
        if (hand == Hand.Mouse)
            Game.Click(568, 320);
        else
            Game.Press(hand, Valtena.Engine.Key.Enter);
        Step(10);
    }

    public void Dispose() => map.Dispose();

    void Enter(int group)
    {
        Vars[Hensu.MonsterGroup] = (short)group;
        App.gamPha = Pha.BattleEntry;
    }

    void Put(int fighter, FighterValues values, int place)
    {
        const int Row = 3;
        var area = values.Area < 0 ? place : values.Area;
        App.btl_chr_hp[fighter] = App.btl_chr_hp_write[fighter] = App.btl_chr_hp_max[fighter] = values.Hp;
        App.btl_chr_sp[fighter] = App.btl_chr_sp_write[fighter] = App.btl_chr_sp_max[fighter] = values.Gp;
        App.btl_chr_agl[fighter] = App.btl_now_chr_agl[fighter] = (short)values.Agility;
        (App.btl_chr_atk[fighter], App.btl_chr_def[fighter]) = ((short)values.Attack, (short)values.Defence);
        (App.btl_chr_int[fighter], App.btl_chr_mdef[fighter]) = ((short)values.Magic, (short)values.MagicDefence);
        foreach (var (now, kept) in ((short[], short[])[])[
            (App.btl_chr_atk, App.btl_chr_atk_keep), (App.btl_chr_def, App.btl_chr_def_keep), (App.btl_chr_int, App.btl_chr_int_keep),
            (App.btl_chr_mdef, App.btl_chr_mdef_keep), (App.btl_chr_agl, App.btl_chr_agl_keep)])
            kept[fighter] = now[fighter]; // whoever comes back has them again
        App.btl_chr_lv[fighter] = (short)values.Level;
        App.btl_chr_pos[fighter] = (short)(area / Row);
        if (fighter < Enemy)
        {
            var character = Core.GetCharaID(App, fighter);
            (Vars[Hensu.Row + character], Vars[Hensu.Column + character]) = ((short)(area / Row), (short)(area % Row));
            App.btl_chr_area[fighter] = (short)area;
            return;
        }
        App.btl_chr_area[fighter] = App.mon_set_area_tbl[fighter - Enemy] = (short)(Enemy + area);
        Core.BtlEmyAreaDataDelete(App, fighter); // where the group had it
        App.area_emy_idx_tbl[area] = (sbyte)fighter;
    }

    sealed class Screens(BattleStage stage) : PlainBattleScreens
    {
        protected override BattleOrder Choose(GameLib app, int fighter) => stage.Orders?.Invoke(fighter) ?? base.Choose(app, fighter);
    }
}
