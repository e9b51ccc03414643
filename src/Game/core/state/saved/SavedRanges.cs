using GDATA;
using QUESTDATA;
using Valtena.Engine;

/// <summary>
/// Numbers of a saved game with which no game could go on when a disk or a tool has changed them: what they can be, and what stands
/// in their place otherwise. A good save is none the worse for it. "./bench DamagedSaves" finds what is missing here.
/// </summary>
static class SavedRanges
{
    /// <param name="Count">So many numbers from the first one on.</param>
    readonly record struct Range(int First, int Least, int Most, int Otherwise, int Count = 1)
    {
        public bool Allows(int value) => value >= Least && value <= Most;
    }

    const int LastPlace = gameSystem.GameLib.MapSize * gameSystem.GameLib.CellSize - 1;

    static readonly Range[] variables =
    [
        new(Hensu.Place, 0, 0, Otherwise: 0),
        new(Hensu.Leader, -1, SaveSlot.Characters - 1, Otherwise: 0),
        new(Hensu.ViewedCharacter, 0, 1, Otherwise: 0),
        new(Hensu.ViewLast, 0, 1, Otherwise: 0),
        new(Hensu.ViewCharacters, 0, gameSystem.GameLib.MapCharacters - 1, Otherwise: 0, 2),
        new(Hensu.CurrentQuest, -1, QDAT.quest_name_tbl.Length - 1, Otherwise: -1),
        new(Hensu.Music, -1, 99, Otherwise: -1),
        new(Hensu.Bloom, 0, GDAT.bloomDataTbl.Length, Otherwise: 0),
        new(Hensu.SpecialCharacters, 0, 20, Otherwise: 0),
        new(Hensu.SpecialNumber, 0, gameSystem.GameLib.MapCharacters - 1, Otherwise: 0, 20),
        new(Hensu.FormationPlaces, 0, GDAT.btl_chr_pos_dat_sub.Length - 1, Otherwise: 0, 10 * Hensu.PartySlots),
        .. new[] { Hensu.Weapon, Hensu.Armour, Hensu.Helm, Hensu.Accessory, Hensu.Accessory2, Hensu.Accessory3, Hensu.Gem, Hensu.Gem2 }.Select(static gear => Item(gear, SaveSlot.Characters)),
        Item(Hensu.DollParts, 6 * 6),
        new(Hensu.Party, -1, Hensu.PartySlots - 1, Otherwise: -1, Hensu.PartySlots),
        new(Hensu.Formation, -1, Hensu.PartySlots - 1, Otherwise: -1, Hensu.PartySlots),
        new(Hensu.CustomTactics, 0, 3, Otherwise: 0, 6 * 6),
        new(Hensu.Row, -1, 2, Otherwise: 0, SaveSlot.Characters),
        new(Hensu.Column, -1, 2, Otherwise: 0, SaveSlot.Characters),
        new(Hensu.LeaderX, 0, LastPlace, Otherwise: 0),
        new(Hensu.LeaderY, 0, LastPlace, Otherwise: 0),
        new(Hensu.PairReturnX, 0, LastPlace, Otherwise: 0, 2),
        new(Hensu.PairReturnY, 0, LastPlace, Otherwise: 0, 2),
        new(Hensu.ElementRank, 0, GDAT.ply_next_skill_lv.Length - 1, Otherwise: 0, 8 * 6),
    ];

    static readonly Range[] flags =
    [
        new(Flg.Difficulty, 0, 3, Otherwise: 1),
        new(Flg.Vehicle, 0, 4, Otherwise: 0),
    ];

    static Range Item(int first, int count) => new(first, -1, GDAT.item_price_tbl.Length - 1, Otherwise: -1, count);

    /// <summary>Puts right what cannot be.</summary>
    /// <param name="name">Of the record, for the log.</param>
    public static void Mend(string name, sbyte[] slotFlags, short[] slotVariables)
    {
        foreach (var range in variables)
            for (var number = range.First; number < range.First + range.Count; number++)
                if (!range.Allows(slotVariables[number]))
                    slotVariables[number] = (short)Tell(name, "variable", number, slotVariables[number], range.Otherwise);
        foreach (var range in flags)
            for (var number = range.First; number < range.First + range.Count; number++)
                if (!range.Allows(slotFlags[number]))
                    slotFlags[number] = (sbyte)Tell(name, "flag", number, slotFlags[number], range.Otherwise);
        if (!slotVariables.AsSpan(Hensu.Party, Hensu.PartySlots).ContainsAnyExcept((short)-1))
        {
            Log.Once($"{name}: nobody is in the party; the first character joins it");
            slotVariables[Hensu.Party] = slotVariables[Hensu.Formation] = 0;
        }
    }

    static int Tell(string name, string kind, int number, int value, int otherwise)
    {
        Log.Once($"{name}: {kind} {number} is {value}, which cannot be; it becomes {otherwise}");
        return otherwise;
    }
}
