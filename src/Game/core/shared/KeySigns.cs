using Valtena.Engine;

/// <summary>Keys as one sees them on a keyboard or a pad. Screens have <see cref="RoREZ.KeySign"/>.</summary>
public partial class gameSystem
{
    const int KeyMargin = 8;

    int WidthOfKey(string key) => str_getWidth(key) + 2 * KeyMargin;

    void DrawKey(GameLib app, string key, int x, int y, int height, int alpha = 255)
    {
        const int TextTop = 3, Face = 0x3A5A9C, Edge = 0x9CC4F0;
        var width = WidthOfKey(key);
        fillRectRGB(x, y, width, height, alpha << 24 | Edge, 0, 0);
        fillRectRGB(x + 1, y + 1, width - 2, height - 3, alpha << 24 | Face, 0, 0);
        __setColor(app, Rgb.White, alpha);
        drawString_sub(app, key, x + KeyMargin, y + TextTop, 0);
    }

    /// <summary>What does the same as a button of the pad on what the player has in his hands; null for the mouse and fingers.</summary>
    public string? KeyInHand(PadButton button)
        => !IsKeyPad(gameLibWork) ? null : Runtime.Current.Input.IsPadUsedLast ? PadAssignment.NameOf(button) : button switch
        {
            PadButton.West => "Ｖ",
            PadButton.North => "Ｃ",
            PadButton.Start => "Ｔａｂ",
            PadButton.LeftTrigger => "Ｐ",
            PadButton.LeftShoulder => "Ｑ",
            PadButton.RightShoulder => "Ｅ",
            _ => null,
        };

    /// <summary>At the corner of a button: which key or button of the pad does the same.</summary>
    void DrawKeySign(GameLib app, PadButton button, int x, int y)
    {
        const int Height = 20, Font = 14, UsualFont = 18, Beside = 2, Above = 8;
        if (KeyInHand(button) is not { } key)
            return;
        setFont(0, Font);
        DrawKey(app, key, x - Beside, y - Above, Height);
        setFont(0, UsualFont);
    }
}
