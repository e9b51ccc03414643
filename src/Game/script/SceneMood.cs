using System.Numerics;
using GDATA;

/// <summary>Times of the day and other light that scripts ask for.</summary>
public static class MoodLight
{
    public const int Day = 0, Dusk = 1, Night = 2, Dawn = 3, Darkness = 4;

    /// <summary>Rows of a map's list of events from here on are no events: light that the map has while their conditions hold.</summary>
    public const int FirstRow = 22000;

    /// <summary>These stand among them, but are no light: the map has no music then, nobody has a shadow, its picture has a look, others live where enemies do.</summary>
    public const int Silence = 100, NoShadows = 101, FirstPicture = 200, FirstEnemies = 300, MostEnemies = 100;
}

/// <summary>
/// The light over the map and the ground's shaking while a scene plays. Both end with it, and with the map. Light that stays is part
/// of the map's script.
/// </summary>
public partial class gameSystem
{
    const int MostMoodPools = 4;

    /// <summary>How much of each colour is left. Lamps keep their place as it is. The evening adds red, else it turns the sea into mud.</summary>
    static readonly Vector3[] moodLights = [Vector3.One, new(1.24f, 0.86f, 0.84f), new(0.4f, 0.46f, 0.78f), new(0.94f, 0.8f, 0.86f), new(0.16f, 0.15f, 0.24f)];

    /// <summary>Light that a scene has put somewhere: around a character, or at a place of the map.</summary>
    readonly record struct MoodPool(int Character, int X, int Y);

    readonly List<MoodPool> moodPools = new(MostMoodPools);

    /// <summary>What the scene has asked for; -1: nothing.</summary>
    int sceneLight = -1;

    Vector3 moodNow = Vector3.One;
    int moodMap = -1, moodTime, shakeFrames, shakeStrength;
    (int X, int Y) shaken;

    /// <summary>Windows are dark then, and the moon shines in.</summary>
    bool isNightOnMap;

    bool IsMoodOn => moodNow != Vector3.One;

    /// <summary>LIGHT=kind; POOL=character or -1, column, row; SHAKE=frames (-1: until the scene ends), strength; PICTURE=look, 1: it stays; MIST=how thick.</summary>
    bool RunMoodCommand(GameLib app, int time)
    {
        int first = Value(app, 0), second = Value(app, 1);
        EnterMoodMap(app);
        switch (app.msg_cmd_str, time)
        {
            case ("LIGHT", EachFrame):
                sceneLight = Math.Clamp(first, 0, moodLights.Length - 1);
                moodPools.Clear();
                return true;
            case ("POOL", Once):
                if (moodPools.Count < MostMoodPools)
                    moodPools.Add(new(first, second * GameLib.CellSize, Value(app, 2) * GameLib.CellSize));
                return true;
            case ("SHAKE", Once):
                (shakeFrames, shakeStrength) = (first, Math.Clamp(second, 1, 3));
                return true;
            case ("PICTURE", Once):
                ChangePicture(app, first, second != 0);
                return true;
            case ("MIST", Once):
                app.scr_flg[Flg.WhiteFog] = (sbyte)first;
                SetWhiteFog(app, 60);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Brings the light nearer to what it should be. It is there at once where nobody has seen it change.</summary>
    void StepMood(GameLib app)
    {
        const float Change = 1 / 90f, PartInRooms = 0.35f;
        EnterMoodMap(app);
        if (!IsEventOn(app))
            EndMood();
        var isUnseen = app.sysTim - moodTime is < 0 or > 1;
        moodTime = app.sysTim;
        var light = LightNow(app);
        isNightOnMap = light is MoodLight.Night or MoodLight.Darkness;
        var goal = light is MoodLight.Darkness || app.scr_stop_idx == 0 ? moodLights[light] : Vector3.Lerp(Vector3.One, moodLights[light], PartInRooms);
        var way = goal - moodNow;
        moodNow = isUnseen || way.Length() <= Change ? goal : moodNow + way / way.Length() * Change;
    }

    /// <summary>Light ends with its map. A scene can ask for its own before anything has been seen there.</summary>
    void EnterMoodMap(GameLib app)
    {
        if (moodMap == app.scr_hensu[Hensu.Map])
            return;
        EndMood();
        (moodMap, moodTime) = (app.scr_hensu[Hensu.Map], -1);
    }

    static bool IsEventOn(GameLib app) => app.scr_flg[Flg.EventRunning] != 0 || app.scr_hensu[Hensu.EventKind] != 0;

    void EndMood()
    {
        (sceneLight, shakeFrames) = (-1, 0);
        moodPools.Clear();
    }

    /// <summary>What a scene has asked for, else what the map has at this time of the story.</summary>
    int LightNow(GameLib app) => sceneLight >= 0 && moodMap == app.scr_hensu[Hensu.Map] ? sceneLight : LightOfMap(app);

    int LightOfMap(GameLib app) => Math.Clamp(MoodOfMap(app, MoodLight.Day, MoodLight.Silence), MoodLight.Day, moodLights.Length - 1);

    /// <summary>Whether the map has no music at this time of the story.</summary>
    bool IsMapSilent(GameLib app) => MoodOfMap(app, MoodLight.Silence, 1) == 0;

    /// <summary>Whether nobody has a shadow on the map at this time of the story.</summary>
    bool IsMapWithoutShadows(GameLib app) => MoodOfMap(app, MoodLight.NoShadows, 1) == 0;

    /// <summary>The first of a kind that the map has at this time of the story, counted from the kind's first one; -1 without any.</summary>
    int MoodOfMap(GameLib app, int first, int count)
    {
        if (eve_field_map_tbl is { } rows && app.scr_hensu[Hensu.Map] == mapOfEvents)
            foreach (var row in rows)
                if (row.Length > 0 && row[0] - MoodLight.FirstRow - first is >= 0 and var found && found < count && IsDue(app, row))
                    return found;
        return -1;
    }

    /// <summary>Adds the scene's own lights to those of the map.</summary>
    int FindMoodPools(GameLib app, Span<LightPool> into)
    {
        const int Radius = 300, Half = GameLib.CellSize / 2;
        var count = 0;
        foreach (var pool in moodPools)
            if (count < into.Length)
                into[count++] = IsCharacter(pool.Character)
                    ? new LightPool(app.gchr_x[pool.Character] + Half, app.gchr_y[pool.Character] + Half, Radius, 1.3f, sightLight)
                    : new LightPool(pool.X + Half, pool.Y + Half, Radius, 1.3f, sightLight);
        return count;
    }

    /// <summary>The view is a little out of its place while the ground shakes, for one picture.</summary>
    void BeginShakenPicture(GameLib app)
    {
        if (shakeFrames == 0)
            return;
        if (shakeFrames > 0)
            shakeFrames--;
        var row = GDAT.shake_pos_tbl[app.sysTim / 2 % GDAT.shake_pos_tbl.Length];
        shaken = (row[0] * shakeStrength, row[1] * shakeStrength);
        (app.scr_x, app.scr_y) = (app.scr_x + shaken.X, app.scr_y + shaken.Y);
    }

    void EndShakenPicture(GameLib app)
    {
        (app.scr_x, app.scr_y) = (app.scr_x - shaken.X, app.scr_y - shaken.Y);
        shaken = (0, 0);
    }
}
