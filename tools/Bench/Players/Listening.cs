using GDATA;

namespace Valtena.Bench;

/// <summary>
/// What somebody knows who reads in a fight what enemies say and do: a heavy blow that is announced, a mirror, a barrier, who is weak
/// against what, and whom to fell first.
/// </summary>
sealed class Listening
{
    static gameSystem Core => BattleHall.Core;
    static gameSystem.GameLib App => BattleHall.App;

    /// <summary>HP of twice an ordinary enemy: a queen of bees has more, and calls faster than she falls.</summary>
    static int SoonFelled => 2 * Enemies.Min(static enemy => App.btl_chr_hp_max[enemy]);

    public static IEnumerable<int> Enemies => Enumerable.Range(App.btl_ply_max, App.btl_emy_all_max)
        .Where(static enemy => App.btl_chr_hp[enemy] > 0 && (App.btl_chr_flg2[enemy] & BtlFlg2.Doll) == 0);

    /// <summary>The next turn of an enemy brings the blow that it has just announced: that is the time to guard. Against thieves and sleep that is no help.</summary>
    public bool HeavyBlowComes { get; } = Enemies.Any(static enemy => App.skill_fore_use_flg[enemy - App.btl_ply_max] != 0 && !GuardingIsNoHelp(enemy));

    /// <summary>
    /// Whoever mends, calls, steals or strengthens others is felled first, unless that takes long, then who has the least HP. Who has shut itself in
    /// can wait; -1 for nobody.
    /// </summary>
    public int First { get; } = Enemies.OrderBy(static enemy => (App.btl_chr_flg2[enemy] & BtlFlg2.AttacksDoOne) != 0 ? 2 : Helps(enemy) && App.btl_chr_hp[enemy] < SoonFelled ? 0 : 1).ThenBy(static enemy => App.btl_chr_hp[enemy]).FirstOrDefault(-1);

    /// <summary>Who is about to steal, to put everybody to sleep, or to run away with what it has; -1 for nobody.</summary>
    public int Thief { get; } = Enemies.Where(static enemy => Flees(enemy) || GuardingIsNoHelp(enemy)).OrderBy(static enemy => App.btl_chr_hp[enemy]).FirstOrDefault(-1);

    public bool MagicComesBack => First >= 0 && (App.btl_chr_flg[First] & (BtlFlg.ReflectsJin | BtlFlg.ReflectsAttacks)) == BtlFlg.ReflectsJin;

    /// <summary>The first blow does nothing, or comes back: a small one is enough.</summary>
    public bool FirstBlowIsLost => First >= 0 && ((App.btl_chr_flg3[First] & BtlFlg3.DamageTakenDown) != 0 || (App.btl_chr_flg[First] & BtlFlg.ReflectsAttacks) != 0);

    /// <summary>What a skill does to an enemy by its element.</summary>
    public static int PercentOf(int skill, int user, int enemy)
    {
        const int Weak = 125, Withstands = 75;
        var elements = GDAT.skill_data_tbl[skill][SkillColumn.Elements];
        return Core.IsBtlSkillJakuten(App, user, enemy, elements) ? Weak : Core.IsBtlSkillKeigen(App, enemy, elements, false) ? Withstands : 100;
    }

    static bool GuardingIsNoHelp(int enemy)
        => App.btl_emy_skill[enemy - App.btl_ply_max][4] is var blow && (Steals(blow) || (uint)blow < (uint)GDAT.skill_data_tbl.Length && GDAT.skill_data_tbl[blow][SkillColumn.Kind] == SkillKind.Ailment);

    static bool Steals(int skill)
        => (uint)skill < (uint)GDAT.skill_data_tbl.Length && GDAT.skill_data_tbl[skill] is var row
            && ((row[SkillColumn.Effect], row[SkillColumn.Value]) is (SkillEffect.TakesBattery, > 0) || row[SkillColumn.Effect2] == SkillEffect.TakesBattery
                || (row[SkillColumn.Effect], row[SkillColumn.Value]) is (SkillEffect.Drains, 6));

    static bool Flees(int enemy)
    {
        const int Flight = 53;
        for (var i = 0; Thought.Read(GDAT.btl_emy_thk_tbl[App.btl_emy_thk[enemy - App.btl_ply_max]], i, out var thought); i++)
            if (thought.Action == Flight)
                return true;
        return false;
    }

    static bool Helps(int enemy)
        => Flees(enemy) || Enumerable.Range(0, 5).Select(place => (int)App.btl_emy_skill[enemy - App.btl_ply_max][place])
            .Any(static skill => skill >= SkillNumbers.EnemySkills && skill < GDAT.skill_data_tbl.Length && GDAT.skill_data_tbl[skill] is var row
                && (Steals(skill) || row[SkillColumn.Kind] == SkillKind.Heals || row[SkillColumn.Effect] is SkillEffect.Regenerates or SkillEffect.CallsEnemies
                    || (row[SkillColumn.Range], (int)row[SkillColumn.Effect]) is (SkillRange.Side, SkillEffect.RaisesAttack)));
}
