namespace Valtena.Game.Tests;

/// <summary>Members who decide for themselves.</summary>
public class AutoBattleTests
{
    const int Enemy = BattleStage.Enemy, Custom = 4, Never = 3, Often = 0, Kinds = 6;
    const int Attack = 0, Magic = 3, MagicSupport = 4, Item = 5;

    /// <summary>Three members with 1000 HP and 200 GP. The first one, who can do everything, is only willing to do one kind of thing.</summary>
    /// <param name="hp1">HP of the second one; <paramref name="hp2"/> those of the third.</param>
    /// <param name="choice">The skill or item, and whom it is for.</param>
    [Theory]
    [InlineData(Attack, 1000, 1000, 0, 200, 0, Enemy)]
    [InlineData(Magic, 1000, 1000, 0, 200, 14, Enemy)] // six hits make it the strongest
    [InlineData(MagicSupport, 500, 1000, 0, 200, 18, 1)] // restores half
    [InlineData(MagicSupport, 1000, 300, 0, 200, 21, 2)]
    [InlineData(MagicSupport, 300, 400, 0, 200, 34, 1)] // everybody
    [InlineData(MagicSupport, 1000, 0, 0, 200, 23, 2)]
    [InlineData(MagicSupport, 1000, 1000, BtlStat.Sleep, 200, 16, 1)]
    [InlineData(MagicSupport, 1000, 1000, 0, 200, 1, 0)] // nobody needs help: more attack
    [InlineData(Item, 400, 1000, 0, 200, 1, 1)]
    [InlineData(Item, 1000, 1000, BtlStat.Darkness, 200, 9, 1)]
    [InlineData(Item, 1000, 1000, 0, 20, 5, 1)]
    [InlineData(Item, 1000, 0, 0, 200, 13, 2)]
    public void Help_goes_to_whoever_needs_it(int kind, int hp1, int hp2, int ailment, int gp1, int choice, int target)
    {
        using var stage = WithSkillsAndItems(3);
        var (core, app) = (stage.Core, stage.App);
        AllowOnly(stage, 0, kind);
        stage.Begin([new(Agility: 90, Gp: 200), new(Gp: 200), new(Gp: 200)], [new(Agility: 10)]);
        stage.StepUntil(() => app.btl_pha == BtlPha.Command);
        (app.btl_chr_hp[1], app.btl_chr_hp[2]) = (app.btl_chr_hp_write[1], app.btl_chr_hp_write[2]) = (hp1, hp2);
        app.btl_chr_stat[1] |= ailment;
        app.btl_chr_sp[1] = app.btl_chr_sp_write[1] = gp1;

        gameSystem.set_seed(app, 0, 2);
        core.auto_brain_set(app, 0);

        var chosen = kind == Item ? app.main_koudou_data[0, 3] : kind == Attack ? 0 : app.btl_chr_skill[0];
        Assert.Equal((choice, target), (chosen, kind == Item ? app.selUse : app.Attack_Target));
    }

    /// <summary>Also where all of them would rather support each other: nobody else is there to strike.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_kind_of_tactics_wins_a_battle(int tactics)
    {
        using var stage = WithSkillsAndItems(3);
        stage.Orders = static _ => new(BtlChoice.Auto);
        for (var chr = 0; chr < 3; chr++)
            stage.Core.SetCharaSakusenType(stage.App, chr, tactics);
        stage.Begin([new(), new(), new()], [new(Hp: 2000), new(Hp: 2000)]);
        stage.StepUntil(() => stage.Phase == BtlPha.Victory, 6000);
    }

    /// <summary>One strikes, the other has items for those who need them. His doll acts all the same.</summary>
    [Fact]
    public void Whoever_is_not_needed_stands_by()
    {
        using var stage = WithSkillsAndItems(2);
        stage.Orders = static _ => new(BtlChoice.Auto);
        AllowOnly(stage, 0, Item);
        AllowOnly(stage, 1, Attack);
        stage.Begin([new(), new()], [new(Hp: 9000, Attack: 1)]);
        stage.StepUntil(() => stage.Phase == BtlPha.Victory, 30_000);
    }

    /// <summary>Its members may only cast magic, and have no GP for it.</summary>
    [Fact]
    public void A_party_that_can_do_nothing_else_attacks()
    {
        using var stage = WithSkillsAndItems(2);
        stage.Orders = static _ => new(BtlChoice.Auto);
        AllowOnly(stage, 0, Magic);
        AllowOnly(stage, 1, Magic);
        stage.Begin([new(Gp: 0), new(Gp: 0)], [new(Attack: 1)]);
        stage.StepUntil(() => stage.Phase == BtlPha.Victory, 30_000);
    }

    /// <summary>As it is used first, and after the first blow that an enemy had announced. In the next fight nobody says it again.</summary>
    [Fact]
    public void Who_uses_it_hears_once_that_nobody_guards()
    {
        const int Quarrel = 277, Begins = 190, IsHit = 196, Turns = 14;
        using var stage = new BattleStage(2);
        var app = stage.App;
        Assert.Equal([Begins, IsHit], Remarks());
        Assert.Empty(Remarks());

        List<int> Remarks()
        {
            var said = new List<int>();
            stage.Begin(Quarrel);
            app.btl_auto_flg_keep = true;
            stage.StepUntil(() =>
            {
                app.btl_chr_hp_max.CopyTo(app.btl_chr_hp, 0);
                app.btl_chr_hp_max.CopyTo(app.btl_chr_hp_write, 0);
                foreach (var line in (ReadOnlySpan<int>)[Begins, IsHit])
                    if (!said.Contains(line) && app.btl_msg_log_tbl == stage.Core.get_pname_chg(app, GDATA.GDAT.btl_msg_tbl[line]))
                        said.Add(line);
                return app.btl_all_trun >= Turns;
            }, 9000);
            return said;
        }
    }

    /// <summary>A member's tactics know only one kind of thing to do.</summary>
    static void AllowOnly(BattleStage stage, int member, int kind)
    {
        stage.Core.SetCharaSakusenType(stage.App, member, Custom);
        for (var i = 0; i < Kinds; i++)
            stage.Core.SetCharaSakusenIdxValue(stage.App, member, i, i == kind ? Often : Never);
    }

    static BattleStage WithSkillsAndItems(int members)
    {
        const int Highest = 98, Pieces = 9;
        var stage = new BattleStage(members);
        var (core, app) = (stage.Core, stage.App);
        for (var chr = 0; chr < members; chr++)
        {
            for (var skill = 0; skill < SkillNumbers.Passives; skill++)
                core.SetCharaSkillFlag(app, chr, skill, true);
            for (var own = 0; own < 7; own++)
                core.SetCharaSkillFlag(app, chr, SkillNumbers.OwnSkills + 7 * chr + own, true);
        }
        stage.Vars.AsSpan(Hensu.ElementRank, 4 * 8).Fill(Highest);
        for (var item = 0; item < ItemNumbers.Weapons; item++)
            core.AddItem(app, item, Pieces);
        return stage;
    }
}
