using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>Runs a game in real time: 60 frames a second, whatever the display does.</summary>
public static class GameLoop
{
    /// <summary>Returns when the game wants to end, or after a number of drawn pictures.</summary>
    public static void Run(Runtime runtime, long pictures = long.MaxValue)
    {
        runtime.Clock.OfPlayer = runtime.Clock.RealSinceStart;
        var pace = new FramePace(SDL_GetTicksNS());
        while (!runtime.WantsToQuit && pictures > 0)
        {
            var draw = pace.Begin(SDL_GetTicksNS()) && !runtime.Input.IsMinimised;
            runtime.RunFrame(draw);
            if (draw)
                pictures--;
            var now = SDL_GetTicksNS();
            if (now < pace.Next)
                SDL_DelayPrecise(pace.Next - now);
        }
    }
}

/// <summary>
/// Says when a frame is due and whether there is time to show it. Times are in nanoseconds. A late machine leaves out
/// pictures, never frames, unless it stood still for long: nobody wants to see that time rush by.
/// </summary>
struct FramePace(ulong start)
{
    public const ulong Step = 16_666_667;
    const ulong LongStop = 15 * Step;
    const int MostHidden = 8;

    /// <summary>Many displays show 59.94 pictures a second. The game would leave out a picture every 17 seconds if it did not yield to them a little.</summary>
    const ulong MostYielded = Step / 500, ShareOfLateness = 64;

    int hidden;

    /// <summary>When the next frame is due.</summary>
    public ulong Next { get; private set; } = start;

    /// <summary>A frame begins now. True when it should be drawn.</summary>
    public bool Begin(ulong now)
    {
        var late = now > Next ? now - Next : 0;
        if (late >= LongStop)
        {
            Next = now;
            late = 0;
        }
        Next += Step + Math.Min(late / ShareOfLateness, MostYielded);
        if (late >= Step && hidden < MostHidden)
        {
            hidden++;
            return false;
        }
        hidden = 0;
        return true;
    }
}
