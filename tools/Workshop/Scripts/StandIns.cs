namespace Valtena.Workshop.Scripts;

/// <summary>
/// Companions follow the leader as mere pictures. Who acts in a scene needs a person on the map, and each map has one for every
/// companion who does something in its script. He is there while his flag is set, and nobody sees him at first.
/// </summary>
public sealed class StandIns
{
    public sealed record Companion(string Name, int Member, int Slot)
    {
        const int FirstLook = 2;

        public int Flag => Flg.StandsForward + Member;

        public int Look => FirstLook + Member;

        /// <summary>To the leader, a little faster than one walks.</summary>
        public string GoesBack => $"%m{Slot}(S10,MC=0)%";
    }

    public static string OnlyFollows(string name) => $"{name} only follows here, and cannot act; first write \"{name} comes forward right\"";

    readonly Dictionary<string, Companion> companions = [];

    public static readonly StandIns None = new();

    StandIns()
    {
    }

    /// <param name="persons">Who has a person of his own needs another one only to come forward.</param>
    /// <param name="firstSlot">The number of the first of them on the map.</param>
    public StandIns(StoryNames names, IEnumerable<StoryLine> script, IReadOnlyCollection<string> persons, int firstSlot)
    {
        foreach (var (name, comesForward) in Actors(script).OrderBy(static one => one.Name, StringComparer.Ordinal))
            if (!companions.ContainsKey(name) && (comesForward || !persons.Contains(name)) && names.Known("speaker", name) is > 0 and < Hensu.Members and var member)
                companions[name] = new(name, member, firstSlot + companions.Count);
    }

    /// <summary>The first word of all lines that could be directions.</summary>
    static IEnumerable<(string Name, bool ComesForward)> Actors(IEnumerable<StoryLine> lines)
    {
        foreach (var line in lines)
        {
            if (line.Text.Split(' ') is [var who, { Length: > 0 } does, ..] && does != "learns" && does[0] is not ('(' or ':') && !who.EndsWith(':'))
                yield return (who, line.Text.Contains(" comes forward ", StringComparison.Ordinal));
            foreach (var below in Actors(line.Below))
                yield return below;
        }
    }

    public IReadOnlyCollection<Companion> All => companions.Values;

    public Companion? Find(string name) => companions.GetValueOrDefault(name);
}
