/// <summary>What an enemy announces can always be answered: its next turn waits until every living member has had one, however slow the last skills were.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Which turn of the battle each fighter began last, counted by turnsBegun.</summary>
        internal readonly int[] lastTurn = new int[Battlers];

        internal int turnsBegun;
    }

    /// <summary>The lowest counter of an enemy that waits.</summary>
    const int NotYet = 1;

    /// <summary>Holds back who has to wait, and tells how low each counter may run.</summary>
    static void LeaveTimeToAnswer(GameLib app, Span<int> least)
    {
        foreach (var fighter in FightersInOrder(app))
            if (LeavesTimeToAnswer(app, fighter, FightersInOrder(app)))
                app.btl_act_que_time_cnt[fighter] = Math.Max(app.btl_act_que_time_cnt[fighter], least[fighter] = NotYet);
    }

    /// <summary>waiting: those of whom it is not known that they act before.</summary>
    static bool LeavesTimeToAnswer(GameLib app, int fighter, ReadOnlySpan<short> waiting)
    {
        if (!AnnouncesBlow(app, fighter))
            return false;
        foreach (var member in waiting)
            if (member < FightersOfParty(app) && IsToAnswer(app, fighter, member))
                return true;
        return false;
    }

    /// <summary>The member has had no turn since the enemy's last one, and will have one.</summary>
    static bool IsToAnswer(GameLib app, int enemy, int member)
        => app.btl_chr_hp[member] > 0 && app.btl_chr_agl[member] > 0 && app.lastTurn[member] < app.lastTurn[enemy];
}
