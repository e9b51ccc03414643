using Valtena.Engine;

/// <summary>
/// What is lit of the soft keys, by the rule in DEVELOPERS.md. The mouse lights one by moving there. Until then, as when something opens below a
/// resting mouse, that is lit on which the cursor belongs.
/// </summary>
public partial class gameSystem
{
    /// <summary>How strongly a picture shines besides its own colour, in percent.</summary>
    const int Shine = 30;

    int pointedKey = -1;

    (int X, int Y) pointedFrom;

    /// <summary>The mouse has pressed the back key, and has not left it yet: what came then has the light, and Enter means that.</summary>
    bool isBackDone;

    void FindPointedKey()
    {
        var input = Runtime.Current.Input;
        var place = PlaceOnScreen(input.MousePlace);
        var hasMoved = place != pointedFrom;
        pointedFrom = place;
        var isScreenAbove = gameLibWork.fieldDialogFlg == 1 && RoREZ.Bridge.Instance.IsActive;
        var key = input.IsMouseLeading && !isScreenAbove
            ? touch_posi_key_chk((int)((place.X - touch_offwidth) / canvas_scale), (int)((place.Y - touch_offheight) / canvas_scale))
            : -1;
        if (key == TouchKey.Back && RoREZ.Bridge.Instance.IsActive ? input.WasReleased(MouseButton.Left) : hasMoved)
            isBackDone = key == TouchKey.Back && RoREZ.Bridge.Instance.IsActive;
        if (key != pointedKey || isBackDone)
            pointedKey = hasMoved && !isBackDone ? key : -1;
        Runtime.Current.Backend.SetHand(input.IsMouseLeading && key == -1 && AnswersClickAt(gameLibWork, place.X, place.Y));
    }

    /// <summary>A click would press this key.</summary>
    internal bool IsPointedAt(int key) => key != TouchKey.None && key == pointedKey && !WouldBeTooMany(gameLibWork, key);

    /// <summary>Nobody sees the cursor of keys after a finger. The mouse takes it along.</summary>
    static bool IsCursorSeen => !Runtime.Current.Input.IsFingerLeading;

    /// <summary>The first key after a finger brings the cursor back, and means nothing else. What runs before SettleLead asks for IsCursorSeen instead: there the finger still leads.</summary>
    static bool OnlyShowsCursor => Runtime.Current.Input is { LedBefore: Device.Finger } input && input.LeadingSince == Runtime.Current.Clock.Frame;

    /// <summary>What the mouse is on, else that on which the cursor stands: Enter gives it.</summary>
    bool IsLit(GameLib app, int key, bool hasCursor)
        => IsPointedAt(key) || (hasCursor && IsCursorSeen && (pointedKey < 0 || !IsPointedAt(pointedKey)));

    /// <summary>What a window looks like that is a key.</summary>
    int StyleOfKey(int style, int key) => IsPointedAt(key) ? style | WindowStyle.Lit : style;

    /// <summary>Once more as light, over a pattern that is a key.</summary>
    void ShineIfPointedAt(GameLib app, int key, int ptn, int x, int y, int zoom, int alpha, int rgb, int turn = 0)
    {
        if (IsPointedAt(key))
            draw_ptn_sub2(app, ptn, x, y, zoom, zoom, SpriteFlg.Adds, alpha * Shine / 100, rgb, 0, 0, 0, 0, turn);
    }
}
