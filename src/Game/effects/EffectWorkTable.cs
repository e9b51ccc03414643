using GDATA;
using Valtena.Game.Data;

/// <summary>An effect and the frames before it.</summary>
public readonly record struct EffectAnimeLinkData(int efeID, int wait);

/// <summary>What a skill or an item shows, and when its hits are seen.</summary>
/// <param name="Links">Its effects.</param>
/// <param name="WiderLinks">Those instead of them when it reaches further than usual; null when they are the same.</param>
public sealed record SkillWorkData(EffectAnimeLinkData[] Links, gameSystem.HitWaits Hits, EffectAnimeLinkData[]? WiderLinks)
{
    const string None = "-";

    /// <summary>
    /// Reads a row: effects ("12 80+20": the second one 20 frames later), hits ("30+8": at 30, 38, 46 ..; "30 41": at these frames), an effect for
    /// each hit of a skill that strikes by chance ("15-4": 4 frames before it), and effects for a wider reach. What is "-" or left out is none.
    /// </summary>
    public static SkillWorkData Read(TableRow row)
    {
        var links = ReadLinks(row, Next()) ?? [];
        var hits = Next() is { } times ? ReadHits(row, times) : gameSystem.HitWaits.None;
        if (Next() is { } random && row.Numbers(random, '-') is [var effect, .. var before])
            hits = hits with { randomFlag = true, randomEfeID = effect, randomEfeWait = before is [var frames, ..] ? frames : 0 };
        return new(links, hits, ReadLinks(row, Next()));

        string? Next() => row.AtEnd || row.Next<string>() is var text && text == None ? null : text;
    }

    static EffectAnimeLinkData[]? ReadLinks(TableRow row, string? text)
        => text == null ? null : [.. text.Split(' ').Select(link => row.Numbers(link, '+') is [var effect, .. var wait] ? new EffectAnimeLinkData(effect, wait is [var frames, ..] ? frames : 0) : default)];

    static gameSystem.HitWaits ReadHits(TableRow row, string text)
    {
        const int ByList = 1, ByStep = 2;
        return text.Contains('+') ? new(ByStep, row.Numbers(text, '+')) : new(ByList, row.Numbers(text, ' '));
    }
}

/// <summary>Which effects belong to skills and items.</summary>
public static class EffectWorkTable
{
    public static SkillWorkData? OfSkill(int skill) => (uint)skill < (uint)GDAT.skill_effects.Length ? GDAT.skill_effects[skill] : null;

    public static SkillWorkData? OfItem(int item) => (uint)item < (uint)GDAT.item_effects.Length ? GDAT.item_effects[item] : null;

    /// <summary>The skills, then the items.</summary>
    public static SkillWorkData? GetSkillData(int index) => index < GDAT.skill_effects.Length ? OfSkill(index) : OfItem(index - GDAT.skill_effects.Length);
}
