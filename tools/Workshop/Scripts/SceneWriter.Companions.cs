using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>Companions act themselves from "comes forward" or "stands at" until "follows", at the latest until the text ends.</summary>
public sealed partial class SceneWriter
{
    /// <summary>What the leader looks like: アルト, or whom the player has put in front.</summary>
    const string IsArto = "%c(CSET=0)%", IsWhoeverLeads = "%c(CSET=9)%", FadeIn = "fade in";

    /// <summary>Who of the text that is being written has come forward.</summary>
    readonly HashSet<StandIns.Companion> forward = [];

    readonly StandIns standIns;

    /// <summary>Whom a name means, now and as long as nobody has come forward.</summary>
    readonly Dictionary<string, int> people, usual;

    /// <summary>Others may have come forward in a text that has been played, or that plays this one.</summary>
    bool mayBeForward;

    /// <summary>The text by which all of them follow again.</summary>
    int? gathering;

    [GeneratedRegex(@"^(?<who>\S+) (?:comes forward (?<way>up|down|left|right)|(?<follows>follows)|(?<stands>stands at) \S+|\S.*)$")]
    private static partial Regex Act();

    void BeginText(bool isPart)
    {
        foreach (var companion in forward.ToArray())
            Forget(companion);
        mayBeForward = isPart;
    }

    /// <summary>Sees to it that somebody is there before he does something. True when that was all.</summary>
    bool WriteEntrance(StoryLine line)
    {
        if (IsSaid(line.Text))
            return false;
        if (line.Text.Split(" over ") is [_, .., var below] && standIns.Find(below) is { } shown)
            CheckPresence(shown, line.Number);
        if (Act().Match(line.Text) is not { Success: true } act || standIns.Find(act.Groups["who"].Value) is not { } companion)
            return false;
        var isHimself = forward.Contains(companion);
        var hasPerson = usual[companion.Name] != companion.Slot;
        if (line.Text.EndsWith(" comes forward", StringComparison.Ordinal))
        {
            job.Problem(line.Number, $"to which side? \"{companion.Name} comes forward right\"");
            return true;
        }
        if (act.Groups["way"] is { Success: true } way)
        {
            Add(new("%z(1)%")); // those who follow gather behind the leader
            BringForward(companion);
            Add(new($"%m{companion.Slot}(MC=0,J)%"));
            Add(new($"%m{companion.Slot}(AL100,AS0)%"));
            Add(new($"%m{companion.Slot}(S6,N{char.ToUpperInvariant(way.Value[0])})%"));
            return true;
        }
        if (act.Groups["stands"].Success && !isHimself && !hasPerson)
        {
            Add(new("%z(0)%", IsAtOnce: true)); // nobody has to see the others gather
            BringForward(companion);
            foreach (var page in Pages(line))
                Add(page);
            Add(new($"%m{companion.Slot}(AL100,AS0)%"));
            return true;
        }
        CheckPresence(line);
        return false;
    }

    /// <summary>Who follows again in lines right below each other goes at the same time. Answers how many lines that were.</summary>
    int WriteFollowing(IReadOnlyList<StoryLine> lines, int first)
    {
        var gone = new List<StandIns.Companion>();
        while (first + gone.Count < lines.Count && WhoFollows(lines[first + gone.Count]) is { } companion)
            gone.Add(companion);
        if (gone.Count > 0)
        {
            var isLight = lines.Take(first).LastOrDefault(static line => IsLight(line.Text))?.Text.StartsWith(FadeIn, StringComparison.Ordinal) != false;
            if (isLight && standIns.All.Count > gone.Count)
                WriteWayBack(gone);
            WriteReturn(gone);
            if (!isLight)
                Add(new("%z(0)%", IsAtOnce: true)); // nobody sees how they gather
        }
        return gone.Count;
    }

    /// <summary>While others still act nobody follows, so who does not act any more goes to the leader.</summary>
    void WriteWayBack(List<StandIns.Companion> gone)
    {
        var end = NextLabel(0);
        Add(new($"%j({string.Join('&', standIns.All.Except(gone).Select(static companion => $"FEQ={companion.Flag},0"))}:{end}:0)%"));
        Add(new(string.Concat(gone.Select(static one => one.GoesBack))));
        Label(end);
    }

    static bool IsLight(string line) => line == "in the dark" || line.StartsWith("fade ", StringComparison.Ordinal);

    StandIns.Companion? WhoFollows(StoryLine line)
        => !IsSaid(line.Text) && Act().Match(line.Text) is { Success: true } act && act.Groups["follows"].Success && standIns.Find(act.Groups["who"].Value) is { } companion
            && (forward.Contains(companion) || usual[companion.Name] == companion.Slot) ? companion : null;

    /// <summary>Tells of companions who act while they only follow.</summary>
    void CheckPresence(StoryLine line)
    {
        if (Act().Match(line.Text) is { Success: true } act && standIns.Find(act.Groups["who"].Value) is { } companion && !line.Text.Contains(" learns ", StringComparison.Ordinal))
            CheckPresence(companion, line.Number);
    }

    void CheckPresence(StandIns.Companion companion, int line)
    {
        if (!mayBeForward && usual[companion.Name] == companion.Slot && !forward.Contains(companion))
            job.Problem(line, StandIns.OnlyFollows(companion.Name));
    }

    /// <summary>Lines that are left out at times: only who was there before and still is counts as forward behind them.</summary>
    void WriteBranch(IReadOnlyList<StoryLine> lines, int depth, int? choice)
    {
        StandIns.Companion[] before = [.. forward];
        WriteLines(lines, depth, choice);
        if (forward.SetEquals(before))
            return;
        mayBeForward = true;
        foreach (var companion in forward.Except(before).ToArray())
            Forget(companion);
    }

    void Forget(StandIns.Companion companion)
    {
        forward.Remove(companion);
        people[companion.Name] = usual[companion.Name];
    }

    void BringForward(StandIns.Companion companion)
    {
        forward.Add(companion);
        people[companion.Name] = companion.Slot;
        Add(new($"%F({Flg.FairyMayLeave},0)%", IsAtOnce: true));
        Add(new(IsArto, IsAtOnce: true));
        Add(new($"%F({companion.Flag},1)%", IsAtOnce: true));
        Add(new("%m(w2)%"));
    }

    /// <summary>They are gone. After the last one the others follow as ever.</summary>
    void WriteReturn(IReadOnlyCollection<StandIns.Companion> gone)
    {
        SendAway(gone);
        var end = NextLabel(0);
        if (standIns.All.Count > gone.Count)
            Add(new($"%j({NobodyIsForward}:0:{end})%"));
        Add(new(IsWhoeverLeads, IsAtOnce: true));
        Add(new($"%F({Flg.FairyMayLeave},1)%", IsAtOnce: true));
        Label(end);
    }

    /// <summary>They are not there any more, so the end of the text does not gather them.</summary>
    void SendAway(IReadOnlyCollection<StandIns.Companion> gone)
    {
        foreach (var companion in gone)
        {
            Add(new($"%F({companion.Flag},0)%", IsAtOnce: true));
            Forget(companion);
        }
    }

    string NobodyIsForward => string.Join('&', standIns.All.Select(static companion => $"FEQ={companion.Flag},0"));

    /// <summary>Whoever is still forward at the end of a text follows by himself.</summary>
    bool EndsWithGathering()
    {
        if (gathering is not { } label || (forward.Count == 0 && !mayBeForward))
            return false;
        GoTo(label);
        Flush();
        return true;
    }

    /// <summary>The text that others end with.</summary>
    public void WriteGathering()
    {
        if (gathering is not { } label)
            return;
        BeginText(isPart: false);
        gathering = null;
        Label(label);
        var end = NextLabel(0);
        var someAre = NextLabel(0);
        Add(new($"%j({NobodyIsForward}:{end}:{someAre})%"));
        Label(someAre);
        WriteReturn(standIns.All);
        Label(end);
        EndText();
    }
}
