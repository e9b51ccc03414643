using System.Reflection;

/// <summary>How many places of a saved game a number takes, when it is more than one.</summary>
/// <param name="from">For tables whose first places are somebody else's.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TakesAttribute(int places, int from = 0) : Attribute
{
    public int Places => places;

    public int From => from;
}

/// <summary>An amount, or a number that stands in another one's places on purpose.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TakesNothingAttribute : Attribute;

/// <summary>The story's scripts may set it by a name of their own (content/scripts/names.txt).</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ForStoryAttribute : Attribute;

/// <summary>Bits of scripts (Hensu.ScriptBits) that mean something to the game.</summary>
public static class ScriptBit
{
    public const int MarksCellsAnyway = 20; // small maps go on being drawn during events
    public const int WorldMapIsShut = 107; // for now, the menu says
    public const int Never = 143; // no script sets it: for people who are never there
}

/// <summary>Who uses which saved variable (Hensu), flag (Flg) and byte of the system record (SysByte): all uses stand in those three lists.</summary>
public static class SavedNumbers
{
    public sealed record Use(string Name, int First, int Places, bool IsForStory)
    {
        public bool Has(int number) => number >= First && number < First + Places;
    }

    /// <summary>The uses in one of the lists.</summary>
    public static IEnumerable<Use> Of(Type list)
        => from field in list.GetFields(BindingFlags.Public | BindingFlags.Static)
           where !field.IsDefined(typeof(TakesNothingAttribute))
           let takes = field.GetCustomAttribute<TakesAttribute>()
           select new Use(field.Name, (int)field.GetRawConstantValue()! + (takes?.From ?? 0), takes?.Places ?? 1, field.IsDefined(typeof(ForStoryAttribute)));

    // What the whole story's names can stand for

    /// <summary>Why nothing can be remembered under a number; null when it can.</summary>
    public static string? WhyNoBit(int number) => number switch
    {
        ScriptBit.MarksCellsAnyway or ScriptBit.WorldMapIsShut or ScriptBit.Never => $"bit {number} means something to the game itself",
        > ScriptBit.Never => $"there is no bit {number}: the whole story has those up to {ScriptBit.Never - 1}, and each place its own",
        _ => null,
    };

    /// <summary>Why scripts cannot have a name for a variable; null when they can.</summary>
    public static string? WhyNoNumber(int number)
    {
        const int FirstClosed = 430;
        if (Of(typeof(Hensu)).FirstOrDefault(use => use.Has(number)) is { } use)
            return use.IsForStory ? null : $"number {number} belongs to the game itself ({use.Name})";
        return number < FirstClosed ? null : $"there is no number {number} for scripts: the whole story has those below {FirstClosed}, and each place its own";
    }
}
