using GDATA;

/// <summary>Rules that hold in the fights against some groups of enemies only. The table fight_rules says where.</summary>
public enum FightRule
{
    /// <summary>Who loses it goes on: the story does.</summary>
    MayBeLost,

    /// <summary>It ends without spoils and without the screen that shows them.</summary>
    NoResult,

    /// <summary>Who has lost it cannot buy his way back into it.</summary>
    NoRevival,

    /// <summary>Skills that fell at one blow fell nobody.</summary>
    NobodyFaints,

    /// <summary>Enemies bring back their fallen, who therefore keep their places.</summary>
    FallenReturn,

    /// <summary>Enemies have no flat shadows.</summary>
    NoShadows,

    /// <summary>They never strike first.</summary>
    NoSurprise,

    /// <summary>None of them runs away.</summary>
    NobodyFlees,

    /// <summary>It is won when the boxes among them are open, too.</summary>
    BoxesCount,

    /// <summary>What a box held is shown until the player has seen it.</summary>
    BoxesWait,

    /// <summary>Whoever lures them has one fight instead of three, and pays for it.</summary>
    LuredForStones,

    /// <summary>The party tries things out, and may end it at any time.</summary>
    Training,

    /// <summary>The enemy keeps its HP, and the fight ends after some turns.</summary>
    NeverFalls,

    /// <summary>A box alone: it hardly feels blows, leaves nothing but what it holds, and no rank of the arena makes it stronger.</summary>
    BoxAlone,
}

/// <summary>Whether a rule holds in the fight against a group, or in the one under way.</summary>
public static class FightRules
{
    /// <summary>Bits of the rules, by group.</summary>
    static readonly int[] rulesOfGroup = Read();

    public static bool Has(int group, FightRule rule) => (uint)group < (uint)rulesOfGroup.Length && (rulesOfGroup[group] & 1 << (int)rule) != 0;

    public static bool Has(gameSystem.GameLib app, FightRule rule) => Has(app.scr_hensu[Hensu.MonsterGroup], rule);

    static int[] Read()
    {
        var rules = new int[GDAT.fight_rules.Max(static row => row.Last) + 1];
        foreach (var row in GDAT.fight_rules)
            foreach (var rule in row.Rules)
                for (var group = row.First; group <= row.Last; group++)
                    rules[group] |= 1 << (int)rule;
        return rules;
    }
}
