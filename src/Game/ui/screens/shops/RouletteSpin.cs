using GDATA;

namespace RoREZ.Menu11_ShopRoulette;

/// <summary>
/// The arrow of the roulette on its way to a prize that is known already. It runs some laps, gets slower from place to place, and creeps
/// until it points exactly at the prize.
/// </summary>
public sealed class RouletteSpin
{
    /// <summary>Around the wheel, clockwise from the left.</summary>
    public const int Places = 8;

    const int StartSpeed = 20, LastSpeed = 1, Laps = 5, FullTurn = 360;

    /// <summary>Frames before the first spin of a visit.</summary>
    const int StartWait = 10;

    /// <summary>Places passed since it began to slow down, after which it loses a degree a frame; behind the last one it does so at every place.</summary>
    static readonly int[] speDownTiming = [4, 8, 11, 14, 17, 19, 21, 23, 25];

    int waited, speed, passed, slowsFrom;

    /// <summary>Clockwise, in degrees.</summary>
    public int Angle { get; private set; }

    /// <summary>At which it points.</summary>
    public int Place { get; private set; }

    public int Target { get; private set; }

    public bool IsOver => speed == 0;

    /// <param name="isEarly">It slows down one place sooner: two spins to one prize need not be alike.</param>
    public void Begin(int target, bool isEarly)
    {
        (Target, speed, passed) = (target, StartSpeed, 0);
        var opposite = (target + Places / 2 - (isEarly ? 1 : 0)) % Places;
        slowsFrom = Laps * Places + (opposite - Place + Places) % Places;
    }

    /// <summary>One frame. Answers whether the arrow has come to another place.</summary>
    public bool Step()
    {
        if (waited < StartWait)
        {
            waited++;
            return false;
        }
        Angle = (Angle + speed) % FullTurn;
        var before = Place;
        Place = PlaceAt(Angle);
        if (Place != before)
            SlowDown();
        if (speed == LastSpeed && Angle == StopAngle(Target))
            speed = 0;
        return Place != before;
    }

    void SlowDown()
    {
        var slow = ++passed - slowsFrom;
        if (slow > speDownTiming[^1] || Array.IndexOf(speDownTiming, slow) >= 0)
            speed = Math.Max(speed - 1, LastSpeed);
    }

    /// <summary>At once.</summary>
    public void End() => (speed, Place, Angle) = (0, Target, StopAngle(Target));

    // A row for each place: where the arrow stops, and from where to where it points at it

    static int StopAngle(int place) => GDAT.rlt_stop_arrow_tbl[3 * place];

    static int PlaceAt(int angle)
    {
        for (var place = 0; place < Places; place++)
        {
            int first = GDAT.rlt_stop_arrow_tbl[3 * place + 1], last = GDAT.rlt_stop_arrow_tbl[3 * place + 2];
            if (first < 0 ? angle >= first + FullTurn || angle <= last : angle >= first && angle <= last)
                return place;
        }
        return 0;
    }
}
