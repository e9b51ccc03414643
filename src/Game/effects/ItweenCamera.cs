using System.Numerics;
using Valtena.Engine;

/// <summary>The battle's camera: its angle of view, the zoom of a hit, and ways along which it goes.</summary>
public partial class ItweenCamera : Component
{
    const float UsualView = 16, ViewAtHit = 16.5f, HitSeconds = 0.5f;

    static readonly Func<float, float> fast = Easing.ByName("easeOutCirc"), soft = Easing.ByName("easeInOutSine");

    readonly List<Vector3> way = [];
    float sinceHit = HitSeconds, onWay, waySeconds;
    bool isSwaying, isPaused;

    /// <summary>What moves.</summary>
    public SceneObject? cameraPosObj;

    /// <summary>The way of the sway, and the seconds that it takes in one direction.</summary>
    public List<Vector3> movPos = [];
    public float time = 1;

    /// <summary>The angle of view in degrees.</summary>
    public float field_of_view = UsualView;

    public float GetFieldOfView() => field_of_view;

    /// <summary>A short zoom when a blow lands: a little wider at once, then back.</summary>
    public void HitMove()
    {
        isPaused = true;
        (sinceHit, field_of_view) = (0, ViewAtHit);
    }

    /// <summary>Goes along some places once, quickly at first.</summary>
    public void ActMove(List<Vector3> reqVec, float aTime) => Go(reqVec, aTime, false);

    /// <summary>It has arrived.</summary>
    public bool actMoveCompleteGet() => way.Count == 0;

    /// <summary>Sways to and fro along its way until it is told to end.</summary>
    public void SetMove() => Go(movPos, time, true);

    void Go(List<Vector3> places, float seconds, bool sways)
    {
        way.Clear();
        isPaused = false;
        if (cameraPosObj.OrNull() == null || places.Count == 0 || seconds <= 0)
            return;
        way.Add(cameraPosObj!.Transform.LocalPosition);
        way.AddRange(places);
        (onWay, waySeconds, isSwaying) = (0, seconds, sways);
    }

    public void PauseMove() => isPaused = true;
    public void ResumeMove() => isPaused = false;

    /// <summary>Ends all movements where they are.</summary>
    public void EndMove()
    {
        way.Clear();
        isPaused = false;
        if (sinceHit < HitSeconds)
            (sinceHit, field_of_view) = (HitSeconds, UsualView);
    }

    protected override void OnFrame()
    {
        var seconds = (float)Runtime.Current.Clock.GameSeconds;
        if (sinceHit < HitSeconds)
        {
            sinceHit = MathF.Min(sinceHit + seconds, HitSeconds);
            field_of_view = ViewAtHit + (UsualView - ViewAtHit) * fast(sinceHit / HitSeconds);
            isPaused &= sinceHit < HitSeconds;
        }
        if (way.Count == 0 || isPaused)
            return;
        onWay += seconds / waySeconds;
        if (!isSwaying && onWay >= 1)
        {
            cameraPosObj?.Transform.LocalPosition = way[^1];
            way.Clear();
            return;
        }
        var part = isSwaying ? soft(onWay % 2 is var round && round > 1 ? 2 - round : round) : fast(onWay);
        cameraPosObj?.Transform.LocalPosition = Along(part);
    }

    /// <summary>A place on the smooth line through all of its places. Between two alone it is straight.</summary>
    Vector3 Along(float part)
    {
        var last = way.Count - 1;
        var place = Math.Clamp(part * last, 0, last);
        var from = Math.Min((int)place, last - 1);
        var t = place - from;
        Vector3 a = way[from], b = way[from + 1];
        Vector3 before = from > 0 ? way[from - 1] : 2 * a - b, after = from + 2 <= last ? way[from + 2] : 2 * b - a;
        return 0.5f * (2 * a + (b - before) * t + (2 * before - 5 * a + 4 * b - after) * (t * t) + (3 * a - before - 3 * b + after) * (t * t * t));
    }
}
