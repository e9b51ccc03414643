namespace RoREZ.Info;

/// <summary>The room where ice thaws: it fills within twelve hours, whether or not the game runs.</summary>
public sealed class Hatake
{
    public const float MAX_KEIKA_JIKAN = 12;
    public const int KASOKU_HOUR = -5, ICE_OBJ_MAX = 6;

    /// <summary>Pieces an hour; hours since it began to fill; pieces that are ready; of how many; how full it is.</summary>
    public float GetSyuusyuuryoku() => 3; // later: by the room's grade
    public float GetKeikaJikan() => 0; // later: by the clock
    public int GetSyuusyuuItemValue() => 0; // later: by both
    public (int Ready, int Max) GetSyuusyuuItemValueAll() => (0, 36); // later: by both
    public int GetSyuusyuuryouPercentage() => 0; // later: by the clock
    public TimeSpan GetNokoriJikan() => TimeSpan.Zero; // later: by the clock

    /// <summary>Hands over what is ready and begins anew.</summary>
    public void KaitouStart() { } // later: hands it over
    public int GetItemPackCount() => InfoCore.app.getItem_pack_cnt;
    public int GetItemCateCategoryCount() => 0; // later: the kinds of what was received

    public int GetKasokuTicketCount() => 0;
    public bool IsAllowedToKasokuTicket() => false; // later: by the clock
    public void KasokuTicketUse() { } // later: five hours pass

    // Clocks that were turned
    public bool IsTimeInjustice() => false; // later: the player has not been told yet
    public int GetTimeInjusticeCount() => 0; // later: from the system record
    public void SetTimeInjustice() { } // later: tells it and closes the room for a while
    public void KaitouTimeKeep() { } // later: notes the time
    public void SetHatakeTime() { } // later: begins to fill now

    /// <summary>The room draws from random numbers of its own, so that loading a game changes nothing.</summary>
    public void GetItemSet() { } // later: draws
    public void SetHatakeNode() { } // later: goes on with its numbers
    public void HatakeNodeSave() { } // later: keeps them

    /// <summary>For a new game.</summary>
    public void HatakeDataInit() { } // later: begins to fill
}
