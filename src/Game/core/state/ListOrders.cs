using GDATA;

/// <summary>What the core's lists ask of their entries and how they sort them.</summary>
public partial class gameSystem
{
    /// <summary>Sub-quests whose goal is reached.</summary>
    public int get_quest_clear_num()
    {
        // Progress of a sub-quest from which on its goal is reached
        const int SubQuestDone = 99;
        var cleared = 0;
        foreach (var progress in gameLibWork.scr_hensu.AsSpan(Hensu.SubQuests, Hensu.SubQuestCount))
            if (progress >= SubQuestDone)
                cleared++;
        return cleared;
    }

    /// <summary>Monsters of a bestiary page that the player has met. Negative entries of the page are gaps.</summary>
    public static int CountKnownMonsters(GameLib app, ReadOnlySpan<short> page)
    {
        var known = 0;
        foreach (var monster in page)
            if (monster >= 0)
                known += byte_bit_get(app, app.scr_flg, Flg.Bestiary, Flg.BestiaryLength, 2 * monster);
        return known;
    }

    /// <summary>Sorts skill numbers upward by a column of their table: 0 of the skill data, or the rank that a tab asks for.</summary>
    public static Comparison<int> SkillOrder(short[][] table, int column) => (a, b) => table[a][column] - table[b][column];

    public static bool IsGatyaEffect(string name) => Array.IndexOf(GDAT.gatya_efe_names, name) >= 0;
}
