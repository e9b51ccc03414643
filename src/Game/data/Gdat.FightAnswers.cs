using Valtena.Game.Data;

namespace GDATA;

/// <summary>
/// What somebody does in a great fight who has understood it, while no pose asks for something. Only ./bench and the players of the tests
/// want to know it.
/// </summary>
public enum FightAnswer
{
    /// <summary>What he does everywhere: whoever heeds the poses needs nothing else.</summary>
    Usual,

    /// <summary>Strikes plainly, without magic and EX skills.</summary>
    Plainly,

    /// <summary>Strikes plainly until the enemy stands open, and strengthens the party meanwhile.</summary>
    PlainlyUntilOpen,

    /// <summary>Sees to it that the enemy is in darkness.</summary>
    Darkness,

    /// <summary>Sees to it that the enemy has a virus.</summary>
    Virus,

    /// <summary>Fells one after the other.</summary>
    OneByOne,

    /// <summary>Fells all at the same time.</summary>
    AllAtOnce,

    /// <summary>Fells those first who help the one with most HP.</summary>
    HelpersFirst,

    /// <summary>Does the contrary of what is said: waits when the enemy poses, and strikes when it stands open.</summary>
    Contrary,
}

/// <summary>What helps in great fights.</summary>
public static partial class GDAT
{
    /// <summary>Who is sent in for it, and who by those who have not understood it. Nobody: whoever is in front.</summary>
    public static readonly (int Group, FightAnswer Answer, int[] Fighters, int[] WrongFighters)[] fight_answers = Table.Records(.., static row
        => (row.Next<int>(), row.Next<FightAnswer>(), ReadFighters(row), ReadFighters(row)));

    static int[] ReadFighters(TableRow row) => !row.AtEnd && row.Next<string>() is not "-" and var fighters ? row.Numbers(fighters, ',') : [];
}
