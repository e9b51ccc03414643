using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>The head of a screen, texts by their path, the shadow behind a window, and small help with buttons and colours.</summary>
public static class UtilityUI
{
    const string PATH_TITLE_TEXT = "title/TEXT1", PATH_TITLE_SUB_TEXT = "title/TEXT2", PATH_TITLE_ICON = "title_icon",
        PATH_TITLE_ICON_PASS = "menu_icon/", PATH_BACK_SHADOW = "Shadow", PATH_BACK_SHADOW2 = "shadow";

    public static UiText GetTitleTextObj(UiMapper mapper) => mapper.Get<UiText>(PATH_TITLE_TEXT);

    /// <summary>Long ones stand closer, to leave the picture its place.</summary>
    public static void SetTitleText(UiMapper mapper, string setText)
    {
        const int Roomy = 7;
        var title = GetTitleTextObj(mapper);
        title.Text = setText;
        if (setText.Length > Roomy)
            title.CharacterSpacing = 0;
    }

    public static void SetTitleSubText(UiMapper mapper, string setText)
    {
        var text = mapper.Get<UiText>(PATH_TITLE_SUB_TEXT);
        text.Text = setText;
        text.Object.Active = true;
    }

    public static void SetTitleIcon(UiMapper mapper, Sprite? setSprite) => SetTitleIcon(mapper, setSprite, PATH_TITLE_ICON);

    /// <summary>Sets one of several pictures beside the title.</summary>
    public static void SetTitleIcon(UiMapper mapper, Sprite? setSprite, string iconPass)
        => UiPattern.Show(mapper.Get<UiImage>(PATH_TITLE_ICON_PASS + iconPass), setSprite);

    public static void SetTitleIconName(UiMapper mapper, Sprite? setSprite, string name) => SetTitleIcon(mapper, setSprite, name);

    /// <summary>Does nothing when the template has no such text.</summary>
    public static void SetText(UiMapper mapper, string path, string text)
    {
        if (mapper.TryFind<UiText>(path) is { } found)
            found.Text = text;
    }

    /// <summary>Darkens the screen behind a window and has a tap beside the window call back.</summary>
    public static void TapBackShadowInit(UiMapper mapper, Action action)
    {
        var shadow = mapper.TryFind(PATH_BACK_SHADOW) ?? mapper.Get(PATH_BACK_SHADOW2);
        Driver.SetRectTransformWindow(shadow);
        shadow.Active = true;
        Driver.SetBorderOutTapArea(shadow, action);
    }

    /// <summary>The button moves under the finger even while it is greyed.</summary>
    public static void SetPushAnimeOn(UiButtonPart button) => SetPushAnime(button, true);

    public static void SetPushAnimeOff(UiButtonPart button) => SetPushAnime(button, false);

    static void SetPushAnime(UiButtonPart button, bool on)
    {
        if (button.Object.Get<ButtonAnimePushMove>() is { } anime)
            (anime.isKyouseiAnime, anime.isStopAnime) = (on, !on);
    }

    /// <summary>From 0xRRGGBB and 0 to 255.</summary>
    public static Color Int2Color(int rgb, int a) => Color.FromRgb(rgb, a / 255f);

    public static Color GetHalfRGB(Color col) => new(col.R / 2, col.G / 2, col.B / 2, col.A);
}
