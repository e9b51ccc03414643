using Valtena.Engine;

/// <summary>
/// Things that belong to the map's picture and only answer whoever looks at them, such as shelves and signs. Those in sight share a few
/// places among the characters, so a map can have hundreds of them. Their talks know them by numbers of their own.
/// </summary>
public static class MereThing
{
    /// <summary>The number of the first one, and how many a map can have: keys of talks have room for no more.</summary>
    public const int First = 300, Most = 600;

    /// <summary>In the table of people a special record of this kind is such a thing, an ordinary one a place for any of them.</summary>
    public const int Kind = 15;

    /// <summary>What counts as in sight: the cells of the widest view, and those round it.</summary>
    public const int ViewWidth = 25, ViewHeight = 12, Around = 2;

    /// <summary>In place of a person's record.</summary>
    public const int IsPlace = -1;
}

public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Where the script describes each mere thing of the map; 0 while it is not there.</summary>
        public readonly int[] mereThings = new int[MereThing.Most];

        public int mereThingCnt;

        /// <summary>The mere thing that has a character's place, counted from 1; -1: the place is free, 0: it is not for things.</summary>
        public readonly short[] thingAtPlace = new short[MapCharacters];
    }

    /// <summary>After the table of people was read: which places are for things. Those of the map before are gone.</summary>
    static void FindPlacesOfThings(GameLib app)
    {
        for (var i = 0; i < app.thingAtPlace.Length; i++)
            if (i >= app.makFlgCnt || app.makFlgIdx[i] != MereThing.IsPlace)
                app.thingAtPlace[i] = 0;
            else if (app.thingAtPlace[i] <= 0 || (app.gchr_flg[i] & ChrFlg.InUse) == 0)
                app.thingAtPlace[i] = -1;
    }

    /// <summary>Gives a place to each thing that has come into sight; who has one keeps it until another needs it.</summary>
    void PutThingsInSight(GameLib app)
    {
        if (app.mereThingCnt == 0)
            return;
        Span<bool> hasPlace = stackalloc bool[MereThing.Most];
        for (var i = 0; i < app.eveChrCnt; i++)
        {
            if (app.thingAtPlace[i] is not (> 0 and var thing))
                continue;
            if (app.mereThings[thing - 1] != 0)
                hasPlace[thing - 1] = true;
            else
                (app.gchr_flg[i], app.thingAtPlace[i]) = (0, -1);
        }
        for (var thing = 0; thing < app.mereThingCnt; thing++)
        {
            if (hasPlace[thing] || !IsThingInSight(app, thing))
                continue;
            if (FreePlace(app) is not (>= 0 and var place))
            {
                Log.Once($"{ScriptTitle(app)}: more things are in sight than there are places");
                return;
            }
            (app.gchr_flg[place], app.gchr_fuk[place], app.gchr_talk_flg[place]) = (0, -1, -1);
            MakePerson(app, place, app.mereThings[thing]);
            app.thingAtPlace[place] = (short)(thing + 1);
        }
    }

    int FreePlace(GameLib app)
    {
        if (Array.IndexOf(app.thingAtPlace, (short)-1) is >= 0 and var free)
            return free;
        for (var i = 0; i < app.eveChrCnt; i++)
            if (app.thingAtPlace[i] > 0 && !IsNeeded(i) && !IsThingInSight(app, app.thingAtPlace[i] - 1))
                return i;
        return -1;

        // The leader is on his way there, or reads what it says.
        bool IsNeeded(int place) => place == app.ply_next_talk_id || place == app.gchr_talk_id || (place == app.eve_chr_num && app.scr_flg[Flg.EventRunning] != 0);
    }

    bool IsThingInSight(GameLib app, int thing)
    {
        if (app.mereThings[thing] is not (> 0 and var record))
            return false;
        const int Around = MereThing.Around * GameLib.CellSize;
        var (left, top, width, height) = BoxOfPerson(app, record);
        for (var view = 0; view <= app.scr_hensu[Hensu.ViewLast]; view++)
            if (left + width > app.v2_scr_x[view] - Around && left < app.v2_scr_x[view] + app.v2_scr_put_dot_size_x[view] + Around
                && top + height > app.v2_scr_y[view] - Around && top < app.v2_scr_y[view] + app.v2_scr_put_dot_size_y[view] + Around)
                return true;
        return false;
    }

    /// <summary>The number by which talks know a character.</summary>
    static int NumberInTalks(GameLib app, int num) => num < app.thingAtPlace.Length && app.thingAtPlace[num] is > 0 and var thing ? MereThing.First + thing - 1 : num;

    /// <summary>The other way round; -1 for a thing out of sight.</summary>
    static int CharacterInTalks(GameLib app, int number)
        => number < MereThing.First ? number : Array.IndexOf(app.thingAtPlace, (short)(number - MereThing.First + 1));
}
