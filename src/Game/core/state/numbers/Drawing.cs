// Numbers that whoever draws needs.

/// <summary>Size of the core's screen in units. Places count from the upper left corner of 1136 × 640 in its middle.</summary>
public static class VirtualScreen
{
    public const int Width = 1136;
    public const int Widest = 1386; // in a window that is wider than 16:9
    public const int Height = 640;
    public const int MiddleX = Width / 2;
    public const int MiddleY = Height / 2;
    public const int Margin = 5; // drawn beyond its sides, against gaps
}

/// <summary>The layers of the picture, from below. The screens lie between 3 and 4.</summary>
public static class Layer
{
    public const int Map = 1;
    public const int Effects = 4; // the first above the screens
    public const int SoftKeys = 9;
    public const int Top = 10;
    public const int Last = 11;
}

/// <summary>Colours (0xRRGGBB) that everybody uses.</summary>
public static class Rgb
{
    public const int Black = 0;
    public const int White = 0xFFFFFF;
}

/// <summary>How dark (0 to 255) the picture gets behind something.</summary>
public static class Veil
{
    public const int OfQuestion = 165; // answers can be read, and one still sees where one is
    public const int OfAnswers = 100; // below the answers in a scene: whoever asks stays in the light
}

/// <summary>Bits of a text's type (dtype).</summary>
public static class TextFlg
{
    public const int Centred = 1;
    public const int Bold = 2;
    public const int Outlined = 4;
    public const int Shadowed = 8;
    public const int Hidden = 16;
}

/// <summary>Bits of a window's style (window_draw).</summary>
public static class WindowStyle
{
    public const int Choice = 0x20;
    public const int Band = 0x80;
    public const int Message = 0x100;
    public const int Panel = 0x200;
    public const int Frameless = 0x3800; // any of these bits
    public const int Thin = 0x4000;
    public const int Key = 0x8000;
    public const int Ornate = 0x10000;
    public const int Entry = 0x20000;
    public const int LitEntry = 0x40000; // under the cursor
    public const int WidePanel = 0x80000;
    public const int Bar = 0x100000;
    public const int Lit = 0x800000;
    public const int Hidden = 0x1000000;
    public const int WithoutPieces = 0x1F; // any of these bits: nothing is drawn
}

/// <summary>What of a window is drawn (backDraw).</summary>
public static class WindowPart
{
    public const int Frame = 0;
    public const int GroundAndFrame = 1;
    public const int DenseGroundAndFrame = 2;
    public const int Ground = 3;
    public const int Shadow = 4;
}

/// <summary>Flags of a sprite (SprReqSub).</summary>
public static class SpriteFlg
{
    public const int Adds = 4096; // adds its light to what lies below
    public const int Dark = 8192;
}

/// <summary>How transparent a pattern is drawn (alpha_flg).</summary>
public static class PatternAlpha
{
    public const int Half = 1;
    public const int Adds = 2;
    public const int Requested = 5; // as draw_req_alpha says
}

/// <summary>Sets of digits that numbers are drawn from (img_no).</summary>
public static class DigitSet
{
    public const int Middle = 0;
    public const int Small = 1;
    public const int Large = 2;
    public const int Middle2 = 3;
    public const int LL = 5;
    public const int Counter = 7;
    public const int LLT = 8;
    public const int Big = 9;
}
