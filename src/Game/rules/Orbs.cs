/// <summary>Five orbs become one of the next grade, which has the next number.</summary>
public partial class gameSystem
{
    public const int OrbsForNext = 5;

    /// <summary>As many as there are orbs for, worn ones too, and room.</summary>
    public int GetOrbsToMake(GameLib app, int orb) => Math.Max(Math.Min(GetItemHaveNum(app, orb, true) / OrbsForNext, GetItemEmpty(app, orb + 1)), 0);

    /// <summary>The party gives orbs from its slots where the bag has too few. Without enough of them nothing happens.</summary>
    public void MakeOrbs(GameLib app, int orb, int count)
    {
        if (count < 1 || count > GetOrbsToMake(app, orb))
            return;
        var missing = count * OrbsForNext - GetItemHaveNum(app, orb, false);
        for (var place = 0; place < Hensu.PartySlots && missing > 0; place++)
            if (GetCharaID(app, place) is var chr && IsPlayable(chr))
                missing -= TakeOffOrbs(app, chr, orb, missing);
        item_sub(app, orb, count * OrbsForNext);
        AddItem(app, orb + 1, count);
    }

    int TakeOffOrbs(GameLib app, int chr, int orb, int most)
    {
        var taken = 0;
        for (var slot = GearSlot.Accessory2; slot <= GearSlot.Last && taken < most; slot++)
            if (ItemInSlot(app, chr, slot, 0) == orb)
            {
                item_soubi(app, slot, NothingWorn, chr, -1, 0, 0);
                taken++;
            }
        if (taken > 0)
            CharaResetHPMP(app, chr);
        return taken;
    }
}
