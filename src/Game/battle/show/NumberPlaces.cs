using System.Numerics;
using Valtena.Engine;

/// <summary>
/// Room over the fighters: what appears there covers no number, word or arrow that is still being read, and stands nearer to whom it belongs
/// to than to anybody else.
/// </summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>
        /// By slot of a number: what it fills at rest, how high it still hops, how far it stands from where it would be alone, and whether
        /// a later one has its place.
        /// </summary>
        internal readonly (Rect Rests, float Hops, Vector2 Aside, bool HasMadeRoom)[] placesOfNumbers = new (Rect, float, Vector2, bool)[500];
    }

    /// <summary>Frames after which a number no longer hops high, and after which it was read.</summary>
    const int HighHopEnds = 20, NumberIsRead = 14;

    /// <summary>Above it the strip of turns lies.</summary>
    const int HighestNumber = 40;

    /// <summary>Places beside somebody's first number, in widths and heights: the next ones first.</summary>
    static ReadOnlySpan<sbyte> PlacesBeside => [0, 0, 0, -1, 1, 0, -1, 0, 0, -2, 1, -1, -1, -1, 0, 1, 1, 1, -1, 1, 1, -2, -1, -2, 0, -3, 1, -3, -1, -3, 0, 2, 1, 2, -1, 2, 2, 0, -2, 0];

    /// <summary>Finds out, as a number appears, how far it has to stand aside; answers the same as long as it is there.</summary>
    /// <param name="own">What it fills at its place.</param>
    /// <param name="hops">How high it goes above that.</param>
    Vector2 StepAside(GameLib app, int slot, Rect own, float hops)
    {
        ref var place = ref app.placesOfNumbers[slot];
        if (app.req_dam_tbl[slot][DamColumn.FramesShown] != 0)
            return place.Aside;
        var free = FreePlace(app, own, hops, app.req_dam_tbl[slot][DamColumn.Target]);
        place = (free, hops, new Vector2(free.X - own.X, free.Y - own.Y), false);
        return place.Aside;
    }

    /// <summary>The place itself when it is free and nobody else's, or when there is no other; else the best one near.</summary>
    /// <param name="target">Whose number it is; -1 for a word.</param>
    Rect FreePlace(GameLib app, Rect own, float hops, int target)
    {
        const int Far = 35;
        if (IsFree(app, own, hops) && Strays(app, own, target) <= 0)
            return own;
        var first = FirstNumberOf(app, target) ?? (target < 0 ? own : own with { X = HeadOfNumbers(app, target).X - own.Width / 2 });
        var best = PlaceBeside(app, first, own, hops, target, out var price);
        return price > Far && TakePlaceOfRead(app, own, hops, target) is { } taken ? taken : best;
    }

    /// <summary>The best place around somebody's first number: near it, not near others, and where nothing is hopped through.</summary>
    Rect PlaceBeside(GameLib app, Rect first, Rect own, float hops, int target, out float least)
    {
        const int Gap = 2, Lower = 8, Step = 8, HopsThrough = 30;
        (var best, least) = (own, float.MaxValue);
        for (var i = 0; i < PlacesBeside.Length; i += 2)
        {
            int across = PlacesBeside[i], down = PlacesBeside[i + 1];
            var place = own with { X = first.X + across * (own.Width + Gap), Y = first.Y + down * (own.Height + Gap) + Math.Abs(across) * Lower };
            var price = (Math.Abs(place.X - first.X) + Math.Abs(place.Y - first.Y)) / Step + Math.Max(Strays(app, place, target), 0);
            if (price < least && place.Y - hops >= HighestNumber && IsFree(app, place, 0) && (IsFree(app, place, hops) || (price += HopsThrough) < least))
                (best, least) = (place, price);
        }
        return best;
    }

    /// <summary>How much nearer a place is to somebody else than to whom it belongs to. One above the other is still near.</summary>
    float Strays(GameLib app, Rect place, int target)
    {
        if (target < 0)
            return 0;
        var own = WayTo(target);
        var least = own;
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
            if (fighter != target && app.btl_chr_hp[fighter] > 0 && app.btl_chr_area[fighter] >= 0)
                least = Math.Min(least, WayTo(fighter));
        return own - least;

        float WayTo(int fighter) => HeadOfNumbers(app, fighter) is var (x, y) ? Math.Abs(place.Center.X - x) + Math.Abs(place.Center.Y - KeepBelowStrip(y)) / 2 : 0;
    }

    /// <summary>Where so many hit somebody that there is no room, the next number stands for one that was read.</summary>
    Rect? TakePlaceOfRead(GameLib app, Rect own, float hops, int target)
    {
        for (var slot = 0; slot < app.dam_req_idx_max; slot++)
        {
            ref var place = ref app.placesOfNumbers[slot];
            if (!IsShown(app, slot) || app.req_dam_tbl[slot][DamColumn.Target] != target || app.req_dam_tbl[slot][DamColumn.FramesShown] < NumberIsRead || place.Rests.IsEmpty)
                continue;
            place.HasMadeRoom = true;
            var rests = own with { X = place.Rests.Center.X - own.Width / 2, Y = place.Rests.Y };
            if (IsFree(app, rests, hops))
                return rests;
            place.HasMadeRoom = false;
        }
        return null;
    }

    static Rect? FirstNumberOf(GameLib app, int target)
    {
        for (var slot = 0; slot < app.dam_req_idx_max; slot++)
            if (IsShown(app, slot) && app.req_dam_tbl[slot][DamColumn.Target] == target && !app.placesOfNumbers[slot].Rests.IsEmpty)
                return app.placesOfNumbers[slot].Rests;
        return null;
    }

    static bool IsShown(GameLib app, int slot)
        => !app.placesOfNumbers[slot].HasMadeRoom && app.req_dam_tbl[slot] is var row && row[DamColumn.Target] != -1 && row[DamColumn.FramesLeft] != -1 && row[DamColumn.FramesShown] > 0;

    bool IsFree(GameLib app, Rect place, float hops)
    {
        const int Lowest = 524, ButtonsBegin = 245, ButtonsLast = 420;
        place = With(place, hops);
        if (place.X < -screen_ofx || place.Right > screen_width - screen_ofx || place.Y < HighestNumber || place.Bottom > Lowest
            || place.X < ButtonsEnd - screen_ofx && place.Y < ButtonsLast && place.Bottom > ButtonsBegin)
            return false;
        if ((app.btl_msg_log_time != 0 || app.btl_msg_log_time2 != 0) && !PlaceOfMessage(app).Cut(place).IsEmpty)
            return false;
        for (var slot = 0; slot < app.dam_req_idx_max; slot++)
            if (IsShown(app, slot) && app.placesOfNumbers[slot] is var other
                && !With(other.Rests, app.req_dam_tbl[slot][DamColumn.FramesShown] < HighHopEnds ? other.Hops : 0).Cut(place).IsEmpty)
                return false;
        foreach (ref var word in words.AsSpan())
            if (word.Pattern != 0 && !PlaceOfWord(app, word.Pattern, word.X, word.Top).Cut(place).IsEmpty)
                return false;
        return true;

        static Rect With(Rect rests, float hops) => rests with { Y = rests.Y - hops, Height = rests.Height + hops };
    }

    /// <summary>The name of a skill and what else the battle says: it lies over all numbers.</summary>
    Rect PlaceOfMessage(GameLib app)
    {
        const int Width = 380, Top = 84, OneLine = 44, TwoLines = 68;
        return new((screen_width - Width) / 2 - screen_ofx, Top, Width, app.btl_msg_log_time != 0 && app.btl_msg_log_time2 != 0 ? TwoLines : OneLine);
    }

    Rect PlaceOfWord(GameLib app, int pattern, int x, int top)
    {
        float width = get_ptn_width(app, pattern), height = get_ptn_height(app, pattern);
        return new(KeepOnScreen(x, 0, (int)width / 2) - width / 2, top, width, height);
    }
}
