/// <summary>
/// What an enemy announces can always be answered, and by one turn: its next one comes as soon as every living member has had his, however slow or
/// quick they are. Nobody has a second one before it, so who guards once is guarding when the blow falls.
/// </summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Which turn of the battle each fighter began last, counted by turnsBegun.</summary>
        internal readonly int[] lastTurn = new int[Battlers];

        internal int turnsBegun;

        /// <summary>What a fighter's counter lacks, since his turn came too soon, or has too much, since he was held back. It is settled after his next turn.</summary>
        internal readonly int[] owedTime = new int[Battlers];
    }

    /// <summary>The lowest counter of somebody who waits.</summary>
    const int NotYet = 1;

    /// <summary>Holds back who has to wait, calls whom everybody has answered, and tells how low each counter may run.</summary>
    static void LeaveTimeToAnswer(GameLib app, Span<int> least)
    {
        var order = FightersInOrder(app);
        foreach (var fighter in order)
        {
            ref var counter = ref app.btl_act_que_time_cnt[fighter];
            if (IsHeldBack(app, fighter, order))
                (least[fighter], counter) = (NotYet, HoldBack(app, fighter, counter));
            else if (counter > 0 && IsAnswered(app, fighter, order))
                (app.owedTime[fighter], counter) = (Math.Min(app.owedTime[fighter] + counter, app.btlChrAverageSpd * TurnLength), 0);
        }
    }

    /// <summary>A member gets back the time that he waits.</summary>
    static int HoldBack(GameLib app, int fighter, int counter)
    {
        if (counter < NotYet && fighter < app.btl_ply_max)
            app.owedTime[fighter] += counter - NotYet;
        return Math.Max(counter, NotYet);
    }

    /// <summary>An enemy that somebody has still to answer, or who has answered one.</summary>
    /// <param name="waiting">Those of whom it is not known that they act before.</param>
    static bool IsHeldBack(GameLib app, int fighter, ReadOnlySpan<short> waiting)
    {
        var isMember = fighter < FightersOfParty(app);
        if (!isMember && !CallsForTurn(app, fighter))
            return false;
        foreach (var other in waiting)
            if (isMember ? CallsForTurn(app, other) && app.lastTurn[fighter] > app.lastTurn[other] : other < FightersOfParty(app) && IsToAnswer(app, fighter, other))
                return true;
        return false;
    }

    static bool IsAnswered(GameLib app, int fighter, ReadOnlySpan<short> waiting) => CallsForTurn(app, fighter) && !IsHeldBack(app, fighter, waiting);

    /// <summary>Its next turn does what it has announced in its last one. Who is stopped has none.</summary>
    static bool CallsForTurn(GameLib app, int fighter) => app.lastTurn[fighter] > 0 && AnnouncesBlow(app, fighter) && app.btl_chr_agl[fighter] > 0;

    /// <summary>The member has had no turn since the enemy's last one, and will have one.</summary>
    static bool IsToAnswer(GameLib app, int enemy, int member)
        => app.btl_chr_hp[member] > 0 && app.btl_chr_agl[member] > 0 && app.lastTurn[member] < app.lastTurn[enemy];
}
