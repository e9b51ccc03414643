/// <summary>Who has acted in a scene stays where it left him. Once his turn in the line has come, he runs after the others.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Where a scene has let go of members.</summary>
        internal readonly (short X, short Y, sbyte Facing)?[] letGo = new (short, short, sbyte)?[Hensu.Members];

        /// <summary>Who of the line has yet to reach his place in it.</summary>
        internal readonly bool[] fairy_astray = new bool[6];
    }

    /// <summary>The person who has acted for a member is about to disappear.</summary>
    void LetGo(GameLib app, int member)
    {
        const int FirstLook = 2;
        for (var i = 1; i < app.eveChrCnt; i++)
            if (app.gchr_image_num[i] == member + FirstLook && app.gchr_alpha[i] > 0 && gchr_chk_life(app, i))
                app.letGo[member] = (app.gchr_x[i], app.gchr_y[i], app.gchr_muki[i]);
    }

    /// <summary>All follow. Whom a scene has just let go stands where he was; who is out of sight is with the leader.</summary>
    void FollowAgain(GameLib app)
    {
        const int InSight = 10 * GameLib.CellSize, Hero = 0;
        var places = app.letGo.ToArray();
        var hasStoodInFront = places[Hero] == null;
        places[Hero] ??= places.ElementAtOrDefault(app.scr_hensu[Hensu.Leader]); // whoever else leads goes on from where he has stood in the scene
        fairy_init(app);
        for (var i = 0; i < app.fairy_narabi.Length; i++)
        {
            if (app.fairy_narabi[i] < 0 || places[app.fairy_narabi[i]] is not { } place
                || Math.Abs(place.X - app.fairy_x[i]) > InSight || Math.Abs(place.Y - app.fairy_y[i]) > InSight)
                continue;
            app.fairy_astray[i] = (place.X, place.Y) != (app.fairy_x[i], app.fairy_y[i]);
            (app.fairy_x[i], app.fairy_y[i]) = (place.X, place.Y);
            app.fairy_disp_muki[i] = place.Facing;
            if (app.fairy_narabi[i] == Hero && hasStoodInFront)
                ChangePlaces(app, i);
        }
    }

    /// <summary>A scene has led the leader on alone. Whoever is seen runs after him; the others have come along unseen.</summary>
    void CatchUp(GameLib app)
    {
        for (var i = 0; i < app.fairy_narabi.Length; i++)
            if (app.fairy_narabi[i] >= 0 && !IsUnseen(app, i))
                app.letGo[app.fairy_narabi[i]] = (app.fairy_x[i], app.fairy_y[i], app.fairy_disp_muki[i]);
        FollowAgain(app);
    }

    /// <summary>A frame's way towards his place in the line, twice as fast as one walks, and faster from afar.</summary>
    static void RunAfter(GameLib app, int num, int x, int y)
    {
        const int Run = GameLib.CellSize / 5, Share = 10, Walk = Run / 2;
        int left = x - app.fairy_x[num], down = y - app.fairy_y[num];
        var far = Math.Max(Math.Abs(left), Math.Abs(down));
        var step = Math.Max(Run, far / Share);
        if (far <= step + Walk) // his place may come towards him, and he would run past it
        {
            (app.fairy_x[num], app.fairy_y[num], app.fairy_astray[num]) = ((short)x, (short)y, false);
            return;
        }
        app.fairy_x[num] += (short)(left * step / far);
        app.fairy_y[num] += (short)(down * step / far);
        var facing = Math.Abs(left) >= Math.Abs(down) ? left > 0 ? Direction.Right : Direction.Left : down > 0 ? Direction.Down : Direction.Up;
        app.fairy_disp_muki[num] = (sbyte)facing;
    }
}
