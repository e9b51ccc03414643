using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>The second half of a double click does not count when it meets something that only the first half has opened.</summary>
public struct SecondClick<T> where T : notnull
{
    const int Frames = 30;
    const float Near = 24;

    T? first;
    Vector2 place;
    long frame;
    bool hasClicked;

    /// <summary>Asked with every press, and with what lies there.</summary>
    public bool MayPress(T? thing, Vector2 place, long frame)
    {
        if (hasClicked && frame - this.frame <= Frames && Vector2.Distance(place, this.place) <= Near && !EqualityComparer<T>.Default.Equals(thing, first))
            return false;
        (first, this.place, this.frame, hasClicked) = (thing, place, frame, true);
        return true;
    }
}
