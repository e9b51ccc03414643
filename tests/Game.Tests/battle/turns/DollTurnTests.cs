using GDATA;
using static DollSystem.DollCtrl;

namespace Valtena.Game.Tests;

/// <summary>Dolls act beside their owners; others are called to fight.</summary>
public class DollTurnTests
{
    const int Enemy = BattleStage.Enemy, BeforeOwner = 347, OnceMore = 377, Repair = 314, Strengthen = 315;

    /// <summary>Who acts: the members by their places, d for the doll of the first one.</summary>
    [Theory]
    [InlineData(100, -1, "0d1", 90)]
    [InlineData(0, -1, "01", 0)]
    [InlineData(100, OnceMore, "0dd1", 90)] // that costs nothing
    [InlineData(100, BeforeOwner, "d01", 90)]
    public void Dolls_act_within_their_owners_turns(int battery, int chip, string order, int batteryLeft)
    {
        using var stage = WithDoll(battery, Equip.Parts00, chip);
        stage.Begin([new(Agility: 90), new(Agility: 60)], [new(Hp: 90_000, Agility: 20)]);
        var (seen, isActing) = ("", false);
        stage.StepUntil(() =>
        {
            var wasActing = isActing;
            isActing = stage.Phase is BtlPha.Action && stage.Actor < Enemy;
            if (isActing && !wasActing)
                seen += stage.Core.IsDollAction(stage.App) ? "d" : $"{stage.Actor}";
            return seen.Length == order.Length;
        });
        Assert.Equal((order, batteryLeft), (seen, GetBattery(0)));
    }

    [Fact]
    public void A_doll_that_repairs_helps_its_friends_even_when_its_owner_strikes()
    {
        using var stage = WithDoll(100, Equip.Skill, Repair);
        stage.Begin([new(Agility: 90), new(Agility: 60)], [new(Hp: 90_000, Agility: 20)]);
        for (var fighter = 0; fighter < 2; fighter++)
            stage.App.btl_chr_hp[fighter] = stage.App.btl_chr_hp_write[fighter] = 500;
        stage.StepUntil(() => stage.Hp(0) + stage.Hp(1) > 1000);
        Assert.InRange(stage.Hp(Enemy), 1, 89_999);
    }

    /// <summary>Its owner has just helped the first member: healing goes there as well, other help to anyone.</summary>
    [Theory]
    [InlineData(Repair, 1)]
    [InlineData(Strengthen, 2)]
    public void A_doll_helps_any_friend(int chip, int helped)
    {
        using var stage = WithDoll(100, Equip.Skill, chip);
        stage.Begin([new(Agility: 90), new(Agility: 60)], [new(Hp: 90_000, Agility: 20)]);
        stage.StepUntil(() => stage.Actor == 0);
        SetTargetRan(false);
        SetKeepArea(stage.App.btl_chr_area[0]);
        Assert.Equal(helped, Enumerable.Range(0, 40).Select(_ =>
        {
            stage.Core.DollSkillSet(stage.App);
            return stage.App.btl_chr_skill_tag[0];
        }).Distinct().Count());
    }

    /// <summary>It comes with 60 percent of its caller's HP, to the area that was chosen, and takes part in the fight.</summary>
    [Fact]
    public void A_called_fighter_fights_beside_the_party()
    {
        const int Calls = 226, Skill = 1, Area = 8, Doll = 2;
        var row = GDAT.skill_data_tbl[Skill];
        var before = (short[])row.Clone();
        try
        {
            (row[SkillColumn.Effect], row[SkillColumn.Value], row[SkillColumn.Extra]) = (Calls, Doll, 0);
            using var stage = WithDoll(0, Equip.Parts00, -1);
            var (app, orders) = (stage.App, 0);
            stage.Vars[Hensu.DollStage] = 0;
            stage.Orders = _ => orders++ == 0 ? new(BtlChoice.Magic, Skill, Area) : new(stage.Hp(Enemy) < 3000 ? BtlChoice.Attack : BtlChoice.Guard);
            stage.Begin([new(Agility: 90), new(Agility: 60)], [new(Hp: 3000, Agility: 20)]);
            stage.StepUntil(() => stage.Core.BtlHitogataCountGet(app, Doll) == 1);
            var called = stage.Core.BtlHitogataHaichiChk(app, Doll);
            Assert.Equal((600, Area, called), (stage.Hp(called), app.btl_chr_area[called], stage.Core.BtlAreaChrGet(app, Area)));
            stage.StepUntil(() => stage.Hp(Enemy) < 3000);
            Assert.Equal(called, stage.Actor);
            stage.StepUntil(() => stage.Phase == BtlPha.Victory, 20_000);
        }
        finally
        {
            before.CopyTo(row, 0);
        }
    }

    /// <summary>Two members; only the first one's doll is awake.</summary>
    static BattleStage WithDoll(int battery, Equip place, int part)
    {
        var stage = new BattleStage(2);
        DataInit();
        stage.Vars[Hensu.Features] = 1;
        SetBattery(0, 10 * battery);
        SetBattery(1, 0);
        stage.Vars[Hensu.DollParts + (int)place] = (short)part;
        return stage;
    }

    /// <summary>Without closing the program in between.</summary>
    [Fact]
    public void A_new_game_has_none_of_the_last_ones_dolls()
    {
        const int Golden = 401;
        using var stage = new BattleStage(1);
        stage.Core.item_set(stage.App, Golden, 1, 0);
        SetEquip(0, (int)Equip.Skin, Golden);
        stage.Begin([new()], [new()]);
        var before = Drawn();
        stage.App.gamPha = Pha.TitleSetUp;
        stage.StepUntil(() => stage.App.gamPha == Pha.Title);
        stage.Core.game_data_init(stage.App);
        SkillStage.FillBare(stage.Core, 1);
        stage.Begin([new()], [new()]);
        Assert.Equal(("doll-gold", "doll-alto"), (before, Drawn()));

        static string Drawn() => ((FighterAnimator)GSYS.obj_animator[ModelSlot.Dolls]!).Drawing;
    }
}
