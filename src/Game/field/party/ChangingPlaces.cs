/// <summary>In scenes アルト stands in front, whoever leads. Where one sees it the two change places on foot, and not at once.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Who of the line changes places with the leader, how far he stands from him, and how many frames they still need.</summary>
        internal (int Num, int X, int Y, int Frames, int Left) change;
    }

    /// <summary>The leader himself, where others are counted by their places in the line.</summary>
    const int InFront = -1;

    /// <summary>Somebody is seen in front. Where the others follow, the leader has that one's place in the line meanwhile.</summary>
    void ShowInFront(GameLib app, int member)
    {
        app.image_ptn[1] = (short)get_ply_ptn(app, member);
        if (app.scr_flg[Flg.FairyMayLeave] == 0)
            return;
        short[] before = [.. app.fairy_narabi];
        fairy_narabi_reset(app);
        if (Array.IndexOf(app.fairy_narabi, (short)member) is >= 0 and var place)
            app.fairy_narabi[place] = app.scr_hensu[Hensu.Leader];
        if (before.AsSpan().CommonPrefixLength(app.fairy_narabi) is var changed && changed < before.Length)
            ChangePlaces(app, changed);
    }

    /// <summary>The leader and one of the line stand in each other's places from now on. One sees how they walk there.</summary>
    static void ChangePlaces(GameLib app, int num)
    {
        const int Run = GameLib.CellSize / 8, Longest = 24;
        int x = app.fairy_x[num] - app.gchr_x[app.plyIdx], y = app.fairy_y[num] - app.gchr_y[app.plyIdx];
        var frames = Math.Min(Math.Max(Math.Abs(x), Math.Abs(y)) / Run, Longest);
        app.change = (num, x, y, frames, frames);
    }

    /// <summary>How far from his place somebody is seen who changes it.</summary>
    static (int X, int Y) OnTheWay(GameLib app, int num)
    {
        var (other, x, y, frames, left) = app.change;
        return left == 0 || (num != InFront && num != other) ? default : num == InFront ? (x * left / frames, y * left / frames) : (-x * left / frames, -y * left / frames);
    }

    /// <summary>Who is on his way looks there.</summary>
    static int? FacingOnTheWay(GameLib app, int num) => OnTheWay(app, num) switch
    {
        (0, 0) => null,
        var (x, y) when Math.Abs(x) >= Math.Abs(y) => x > 0 ? Direction.Left : Direction.Right,
        var (_, y) => y > 0 ? Direction.Up : Direction.Down,
    };
}
