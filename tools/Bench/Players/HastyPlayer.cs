using GDATA;

namespace Valtena.Bench;

/// <summary>
/// Who plays a great fight for the first time: heeds every second time whom to send in, reads two of three warnings, guesses half of the
/// later acts' riddles, heals late, often strikes although something better is at hand, and now and then does nothing that helps.
/// </summary>
sealed class HastyPlayer(int seed)
{
    const int Late = 33;

    readonly Random luck = new(seed);

    static gameSystem.GameLib App => BattleHall.App;

    public BattleOrder Choose(int fighter)
    {
        if (luck.Next(8) == 0)
            return new(BtlChoice.Guard); // out of time, or the wrong button
        var isRiddle = Answers.IsRiddle(App.scr_hensu[Hensu.MonsterGroup]);
        var reads = isRiddle ? luck.Next(2) > 0 : luck.Next(3) > 0;
        var wish = (reads ? Answers.For(fighter) : null) ?? Answers.OfHaste(fighter);
        var order = new Tactics(fighter, isBoss: true, reads, isRiddle ? wish : null).Choose();
        if (order.Choice == BtlChoice.Guard || reads && Listening.Enemies.Any(static enemy => gameSystem.AnnouncesBlow(App, enemy)))
            return order;
        var isHelp = order.Choice == BtlChoice.Item || order.Choice == BtlChoice.Magic && GDAT.skill_data_tbl[order.Number][SkillColumn.Kind] == SkillKind.Heals;
        return isHelp ? IsLate() ? order : new(BtlChoice.Attack) : luck.Next(2) == 0 ? new(BtlChoice.Attack) : order;
    }

    /// <summary>Somebody has fallen, or is about to; or there is no GP left.</summary>
    static bool IsLate()
        => Enumerable.Range(0, Journey.Party.Length).Any(static member => 100 * App.btl_chr_hp[member] < Late * App.btl_chr_hp_max[member] || 10 * App.btl_chr_sp[member] < App.btl_chr_sp_max[member]);

    /// <summary>How many of so many fights a party wins at the first try, from the game as it stands now.</summary>
    public static double Wins(BattleHall hall, int group, int battles)
    {
        const int MostFrames = 60_000;
        var (game, won) = (BattleHall.Copy(), 0);
        for (var seed = 1; seed <= battles; seed++)
        {
            var (player, isWon) = (new HastyPlayer(seed), false);
            hall.Reset(seed, game);
            if (seed % 2 == 0)
                Journey.SendIn(Answers.Fighters(group));
            (hall.Orders, hall.Watch) = (player.Choose, () => isWon |= App.gamPha == Pha.Battle && App.btl_pha == BtlPha.Victory);
            hall.Fight(group, MostFrames);
            won += isWon ? 1 : 0;
        }
        return (double)won / battles;
    }
}
