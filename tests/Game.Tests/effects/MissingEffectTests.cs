using GDATA;

namespace Valtena.Game.Tests;

/// <summary>Skills and items whose effect somebody has taken away, or not made yet.</summary>
public class MissingEffectTests
{
    const int Missing = 2999, Enemy = BattleStage.Enemy;

    /// <summary>The blow comes at once, and the turn ends no later after it than when everything is seen.</summary>
    [Theory]
    [InlineData(BtlChoice.Magic, 0)]
    [InlineData(BtlChoice.SpSkill, 81)] // two blows, the first of which would land after 50 frames
    [InlineData(BtlChoice.Item, 16)]
    public void Nobody_waits_for_what_is_not_there(int choice, int number)
    {
        const int AtOnce = 3;
        var shown = choice == BtlChoice.Item ? GDAT.item_effects : GDAT.skill_effects;
        var before = shown[number];
        var (_, usualEnd, isUsuallyDark) = Act(choice, number);
        try
        {
            shown[number] = before with { Links = [new(Missing, 0)] };
            var (blow, end, isDark) = Act(choice, number);
            Assert.InRange(blow, 0, AtOnce);
            Assert.InRange(end, 0, usualEnd);
            Assert.Equal((true, choice != BtlChoice.Item), (isUsuallyDark, isDark));
        }
        finally
        {
            shown[number] = before;
        }
    }

    /// <summary>Frames until somebody's blow, and from it to the end of the turn; whether the stage was dark then.</summary>
    static (int Blow, int End, bool IsDark) Act(int choice, int number)
    {
        using var stage = new BattleStage(1);
        var app = stage.App;
        stage.Core.item_set(app, number, 9, 0);
        stage.Vars[Hensu.Charge] = 9;
        stage.Orders = _ => new(choice, number, Enemy);
        stage.Begin([new(Agility: 90, Gp: 500)], [new(Hp: 90_000, Agility: 1)]);
        stage.StepUntil(() => app.btl_pha is BtlPha.Action or BtlPha.ActionWait && app.btl_com_dat != BtlCommand.Attack);
        var blow = stage.StepUntil(() => app.btl_chr_hp_write[Enemy] < 90_000);
        var isDark = app.skl_effect_on;
        return (blow, stage.StepUntil(() => app.btl_pha == BtlPha.Commit), isDark);
    }
}
