using System.Numerics;
using System.Runtime.CompilerServices;
using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>Colours, marked-up texts and places that all screens share.</summary>
public static partial class Layout
{
    public const float DEFAULT_LINE_SPACING = 20;

    static readonly Color gray = new(0.55f, 0.55f, 0.55f), lightGray = new(0.75f, 0.75f, 0.75f), red = new(0.8f, 0, 0), green = new(0, 0.8f, 0);

    /// <summary>Texts and icons of something that cannot be used now are grey.</summary>
    public static Color GetFontColor(bool isGrayDown) => isGrayDown ? gray : Color.White;

    public static Color GetFontGrayColor() => gray;

    /// <summary>Darkens a control's own colour.</summary>
    public static Color GetFontGrayColor(Color color) => new(color.R * 0.85f, color.G * 0.85f, color.B * 0.85f);

    public static Color GetFontColorLight(bool isGrayDown) => isGrayDown ? lightGray : Color.White;

    public static Color GetFontColorR(bool isRedDown) => isRedDown ? red : Color.White;

    /// <summary>What the party cannot pay, does not have or cannot carry more of.</summary>
    public static Color GetFontColorG(bool isLacking) => isLacking ? green : Color.White;

    public static string SetFSizeCode(string str, int fontSize) => $"<size={fontSize}>{str}</size>";

    /// <summary>The colour is a name or #rrggbb.</summary>
    public static string SetFColorCode(string str, string fontColorHexStr) => $"<color={fontColorHexStr}>{str}</color>";

    public static string SetFSizeColorCode(string str, int fontSize, string fontColorHexStr)
        => $"<size={fontSize}><color={fontColorHexStr}>{str}</size></color>";

    /// <summary>Puts an icon of the system sheet behind the text.</summary>
    public static string SetFSpriteCode(string str, int spriteIdx) => $"{str}<sprite={spriteIdx}>";

    [ModuleInitializer]
    internal static void GiveTextsTheirIcons() => UiText.TagSprites = static number =>
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        return UiPattern.GetSprite(UiPattern.Icons, number);
    };

    public static string SetFUnderLineCode(string str) => $"<u>{str}</u>";

    public static bool IsHasNewLine(string str) => str.Contains('\n');

    /// <summary>A number in full-width digits, to stand among Japanese letters.</summary>
    public static string GetStrLargeValue(int value) => Widen(value.ToString());

    /// <summary>The full-width forms of digits and signs.</summary>
    internal static string Widen(string text) => string.Create(text.Length, text, static (wide, text) =>
    {
        for (var i = 0; i < text.Length; i++)
            wide[i] = (char)(text[i] + 0xFEE0);
    });

    /// <summary>Messages of several lines stand in the middle.</summary>
    public static void SetTextCenteringMode(UiText text)
    {
        text.Alignment = TextAlignment.Center;
        text.LineSpacing = DEFAULT_LINE_SPACING;
    }

    public static void CommentAdjust(UiText comment, float y, float space)
    {
        comment.Rect.AnchoredPosition = comment.Rect.AnchoredPosition with { Y = y };
        comment.LineSpacing = space;
        CommentHorizontalOverflow(comment);
    }

    /// <summary>Long lines run over the text's edge.</summary>
    public static void CommentHorizontalOverflow(UiText comment) => comment.Wraps = false;

    /// <summary>Puts a control in the middle of its parent.</summary>
    public static void SetAnchorCenter(UiRect rect) => SetAnchorCenter(rect, rect.Width, rect.Height);

    public static void SetAnchorCenter(UiRect rect, float x, float y)
    {
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.AnchoredPosition = default;
        rect.SizeDelta = new Vector2(x, y);
    }

    /// <summary>Darkens the whole screen behind an object's parts.</summary>
    public static void AddDarkBack(SceneObject obj)
    {
        obj.Add<UiImage>().Color = Bridge.COLOR_HALF_BLACK;
        Driver.SetRectTransformWindow(obj);
    }

    /// <summary>Darkens the whole screen behind everything that lies in a parent.</summary>
    public static void SetDarkBack(SceneObject ParentObj)
    {
        var back = new SceneObject("DarkBack", ParentObj) { Layer = ParentObj.Layer };
        AddDarkBack(back);
        back.SiblingIndex = 0;
    }
}
