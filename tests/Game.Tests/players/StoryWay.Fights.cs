using RoREZ;
using RoREZ.Config;
using Valtena.Bench;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>He fights as a player with some sense does, and who has lost tries again.</summary>
sealed partial class StoryWay
{
    const int FirstBoss = 150, Retries = 20;

    /// <summary>What the member under command is to do, and how often he has tried to say so.</summary>
    BattleOrder order;
    int turn = -1, tries;

    /// <summary>From the way into a fight to the way back.</summary>
    bool IsFighting => App.gamPha is Pha.BattleEntry or Pha.BattleRetry or Pha.BattlePictures or Pha.BattleData or Pha.BattlePartyModels or Pha.BattleParty or Pha.BattleEnemies
        or Pha.BattleScreen or Pha.Battle or Pha.BattleResult or Pha.BattleEnd or Pha.BattleReturn or Pha.GameOverSetUp or Pha.GameOver;

    BattleOrder ChooseFor(int fighter)
    {
        if (!losesGreatFight || !IsGreatFight)
            return new Tactics(fighter, IsGreatFight, wish: IsGreatFight ? Answers.For(fighter) : null).Choose();
        App.btl_chr_hp[fighter] = App.btl_chr_hp_write[fighter] = 1;
        return new(BtlChoice.Guard);
    }

    void CountDefeat()
    {
        Defeats++;
        Assert.True(Defeats % Retries != 0, $"Nobody wins against group {Group}. {Where}");
    }

    /// <summary>Looks at the fight and presses the key that leads on, or waits a moment.</summary>
    void FightOn()
    {
        if (Driver.IsDialogRunning)
            PressInFight(Key.Enter); // something is explained
        else if (MenuHands.IsAwake(EPrefab.Btl03_GameOver))
            TryAgain();
        else if (App.gamPha == Pha.BattleResult || App.gamPha == Pha.Battle && App.btl_pha is BtlPha.Victory or BtlPha.ResultStart or BtlPha.Result)
            PressInFight(Key.Enter);
        else if (App.gamPha == Pha.Battle && App.btl_pha == BtlPha.Command && MenuHands.IsAwake(EPrefab.Btl00_TOP) && !App.isBtlCommandMove)
            Command();
        else if (App.gamPha == Pha.Battle && App.btl_pha is BtlPha.Skills or BtlPha.Items && (MenuHands.IsAwake(EPrefab.Menu02_skill) || MenuHands.IsAwake(EPrefab.Menu01_item)))
            PickFromList();
        else if (App.gamPha == Pha.Battle && App.btl_pha is BtlPha.ChooseEnemy or BtlPha.ChooseFriend && App.tap_key_select)
            Aim();
        else
            Game.Step();
    }

    void PressInFight(Key key)
    {
        Game.Press(key);
        Game.Step(4);
    }

    /// <summary>In the next great fight everybody is nearly down and only guards, until it is lost; then he leaves it and stands on the map again.</summary>
    public void LoseNextGreatFight() => losesGreatFight = true;

    bool losesGreatFight;

    int Group => App.scr_hensu[Hensu.MonsterGroup];

    /// <summary>Rare enemies that one meets on the way have high numbers, too.</summary>
    bool IsGreatFight => Group >= FirstBoss && !GDATA.GDAT.map_monster_group_tbl.Any(groups => groups.Contains((short)Group));

    /// <summary>The same fight once more.</summary>
    void TryAgain()
    {
        const int UntilWaysAreThere = 70;
        CountDefeat();
        Game.Step(UntilWaysAreThere);
        if (losesGreatFight && IsGreatFight)
        {
            losesGreatFight = false;
            foreach (var key in (ReadOnlySpan<Key>)[Key.X, Key.Left, Key.Enter]) // the last way, and yes
            {
                Game.Press(key);
                Game.Step(20);
            }
            Game.StepUntil(() => App.gamPha == Pha.Field);
            return;
        }
        if (OnlyClicks)
        {
            foreach (var text in (string[])[Game.Core.GetGameOverButtonText(App)[1], "はい"])
            {
                Game.Click(text);
                Game.Step(20);
            }
            return;
        }
        foreach (var key in (ReadOnlySpan<Key>)[Key.Down, Key.Enter, Key.Left, Key.Enter]) // not for a stone, and yes
        {
            Game.Press(key);
            Game.Step(20);
        }
        Game.StepUntil(() => !MenuHands.IsAwake(EPrefab.Btl03_GameOver));
    }

    void Command()
    {
        const int Fastest = 3, MostTries = 3, Buttons = 10;
        if (Game.Core.ply_speed < Fastest)
        {
            PressInFight(Key.Q);
            return;
        }
        if (turn != App.btl_all_trun)
            (turn, tries) = (App.btl_all_trun, 0);
        Assert.True(tries++ < MostTries, $"{order} can't be carried out. {Where}\n{Game.Text}");
        order = ChooseFor(Game.Core.GetActQueHeadChara(App));
        var button = order.Choice switch
        {
            BtlChoice.Magic => BtlButton.Magic,
            BtlChoice.Item => BtlButton.Item,
            BtlChoice.SpSkill => BtlButton.SpSkill,
            BtlChoice.Guard => BtlButton.Guard,
            _ => BtlButton.Attack,
        };
        for (var presses = 0; App.BtlComCur != button; presses++)
        {
            Assert.True(presses < Buttons, $"No key leads to the button for {order}. {Where}\n{Game.Text}");
            PressInFight(Key.Down);
        }
        PressInFight(Key.Enter);
    }

    void PickFromList()
    {
        const int List = 1, Tabs = 8, MostRows = 60;
        Game.Step(10);
        for (var tab = 0; tab < Tabs; tab++)
        {
            if (InputFocus.Instance!.GetIsTabMode(List))
                PressInFight(Key.Right);
            var first = Marked();
            var isEmpty = InputFocus.Instance.GetIsTabMode(List); // down would lead past the next tab
            for (var row = 0; !isEmpty && row < MostRows && (row == 0 || Marked() != first); row++)
            {
                if (Marked() == order.Number)
                {
                    PressInFight(Key.Enter);
                    return;
                }
                PressInFight(Key.Down);
            }
            PressInFight(Key.E);
            Game.Step(10);
        }
        Assert.Fail($"The list has nothing for {order}. {Where}\n{Game.Text}");

        static int Marked() => Bridge.Instance.GetView(List) switch { Menu02_skill_View skills => skills.SelectSkillId, Menu01_item_View items => items.SelectItemId, _ => -1 };
    }

    /// <summary>Leads the cursor to whom he means, where he means somebody.</summary>
    void Aim()
    {
        const int Row = 3, MostPresses = 8;
        for (var presses = 0; order.Area >= 0 && presses < MostPresses && !IsAimedAt(order.Area); presses++)
        {
            var (right, down) = (order.Area / Row - App.area_check / Row, order.Area % Row - App.area_check % Row);
            if (App.btl_pha == BtlPha.ChooseEnemy)
                right = -right; // their front row is the right one
            PressInFight(right > 0 ? Key.Right : right < 0 ? Key.Left : down > 0 ? Key.Down : Key.Up);
        }
        PressInFight(Key.Enter);
    }

    bool IsAimedAt(int area)
    {
        foreach (var target in App.btl_tag_set_tbl.AsSpan(0, App.tag_set_idx_max))
            if (target >= 0 && App.btl_chr_area[target] == area)
                return true;
        return false;
    }

    /// <summary>He says at once what everybody does, and nothing is shown: where a test is not about fights.</summary>
    sealed class UnseenFights(StoryWay way) : PlainBattleScreens
    {
        const int SameFightAgain = 1, Leaves = 2;

        BattleOrder order;

        protected override BattleOrder Choose(gameSystem.GameLib app, int fighter) => order = way.ChooseFor(fighter);

        public override void HideCommands(gameSystem.GameLib app)
        {
            if (app.selBtl != BtlChoice.Guard) // that comes in place of what can't be carried out
                Assert.Equal(order.Choice, app.selBtl);
        }

        protected override int ChooseAfterDefeat()
        {
            way.CountDefeat();
            var leaves = way.losesGreatFight && way.IsGreatFight;
            way.losesGreatFight &= !leaves;
            return leaves ? Leaves : SameFightAgain;
        }
    }
}
