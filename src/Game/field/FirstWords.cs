using Valtena.Engine;

/// <summary>What a new player has yet to find out, as bits (Flg.FirstWords).</summary>
static class FirstWord
{
    public const int Walk = 1, Talk = 2, Menu = 4, Run = 8, All = Walk | Talk | Menu | Run;
}

/// <summary>The first words of a new game tell the keys that one needs. Each stands there until its key was used, also after a load.</summary>
public partial class gameSystem
{
    static readonly int[] firstWords = [FirstWord.Walk, FirstWord.Talk, FirstWord.Menu, FirstWord.Run];

    /// <summary>How far each word is there, in percent: it comes and goes softly, and the others close up.</summary>
    readonly int[] firstWordsShown = new int[firstWords.Length];

    static void HasUsedKey(GameLib app, int word) => app.scr_flg[Flg.FirstWords] &= (sbyte)~word;

    /// <summary>Three have room: how to run comes when another one is known.</summary>
    static bool IsToTell(GameLib app, int word)
        => (app.scr_flg[Flg.FirstWords] & word) != 0 && (word != FirstWord.Run || app.scr_flg[Flg.FirstWords] != FirstWord.All);

    void DrawFirstWords(GameLib app)
    {
        const int Step = 5;
        if (app.scr_hensu[Hensu.MenuOpen] != 0)
            HasUsedKey(app, FirstWord.Menu);
        if (app.menu_open_flg && firstWordsShown[^1] > 0)
            HasUsedKey(app, FirstWord.Run);
        var isFree = app.gamPha == Pha.Field && Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0 && app.scr_hensu[Hensu.MenuOpen] == 0 && !IsMenuOpen(app)
            && app.rireki_disp_flg == 0;
        if (!isFree)
        {
            Array.Clear(firstWordsShown); // a talk or a menu needs the room at once
            return;
        }
        for (var i = 0; i < firstWords.Length; i++)
            firstWordsShown[i] = Math.Clamp(firstWordsShown[i] + (IsToTell(app, firstWords[i]) ? Step : -Step), 0, 100);
        if (firstWordsShown.Max() is > 0 and var shown)
            DrawPlateOfWords(app, shown);
    }

    void DrawPlateOfWords(GameLib app, int shown)
    {
        const int Height = 42, Margin = 18, Gap = 28, AboveEdge = 22, Font = 20, UsualFont = 18, Dark = 166;
        setFont(0, Font);
        var width = 2 * Margin - Gap;
        for (var i = 0; i < firstWords.Length; i++)
            width += (WidthOfWord(firstWords[i]) + Gap) * firstWordsShown[i] / 100;
        int x = VirtualScreen.MiddleX - width / 2, y = VirtualScreen.Height + screen_ofy - AboveEdge - Height;
        fillRectRGB(x, y, width, Height, Dark * shown / 100 << 24, 0, 0);
        x += Margin;
        for (var i = 0; i < firstWords.Length; i++)
        {
            if (firstWordsShown[i] == 100 || IsToTell(app, firstWords[i]))
                DrawWord(app, firstWords[i], x, y, firstWordsShown[i]);
            x += (WidthOfWord(firstWords[i]) + Gap) * firstWordsShown[i] / 100;
        }
        setFont(0, UsualFont);
    }

    const int BesideKey = 8;

    int WidthOfWord(int word) => WidthOfKey(KeyFor(word)) + BesideKey + str_getWidth(DeedOf(word));

    /// <summary>The key, and what it does.</summary>
    void DrawWord(GameLib app, int word, int x, int y, int shown)
    {
        const int Top = 7, Height = 28, TextTop = 10;
        var key = KeyFor(word);
        DrawKey(app, key, x, y + Top, Height, shown * 255 / 100);
        drawString_sub(app, DeedOf(word), x + WidthOfKey(key) + BesideKey, y + TextTop, 0);
    }

    static string DeedOf(int word) => word switch { FirstWord.Walk => "歩く", FirstWord.Talk => "話す・調べる", FirstWord.Menu => "メニュー", _ => "走る・セーブ" };

    string KeyFor(int word)
    {
        if (GKey.GKEY.fingersInUse)
            return IsLedByTaps(gameLibWork)
                ? word switch { FirstWord.Menu => "右下のボタン", FirstWord.Run => "右下の矢印", _ => "タップ" }
                : word switch { FirstWord.Walk => "方向キー", FirstWord.Talk => "決定ボタン", _ => "右端のボタン" };
        var hasPad = Runtime.Current.Input.HasPad;
        return word switch
        {
            FirstWord.Walk => hasPad ? "スティック・矢印キー" : "クリック・矢印キー",
            FirstWord.Talk => hasPad ? $"{PadAssignment.NameOf(PadButton.South)}・Ｅｎｔｅｒ" : "クリック・Ｅｎｔｅｒ",
            FirstWord.Menu => hasPad ? $"{PadAssignment.NameOf(PadButton.West)}・Ｖ" : "Ｖ",
            _ => hasPad ? $"{PadAssignment.NameOf(PadButton.North)}・Ｃ" : "Ｃ",
        };
    }
}
