using Valtena.Engine;

/// <summary>What a new player has yet to find out, as bits (Flg.FirstWords).</summary>
static class FirstWord
{
    public const int Walk = 1, Talk = 2, Menu = 4, Run = 8, WorldMap = 16, Shoes = 32, Buttons = 64, All = Walk | Talk | Menu | Run | WorldMap | Shoes | Buttons;
}

/// <summary>
/// The first words of a new game tell the keys that one needs, as soon as they are good for something. Each stands there until its key was used,
/// also after a load.
/// </summary>
public partial class gameSystem
{
    static readonly int[] firstWords = [FirstWord.Walk, FirstWord.Talk, FirstWord.Menu, FirstWord.Run, FirstWord.Buttons, FirstWord.WorldMap, FirstWord.Shoes];

    /// <summary>How far each word is there, in percent: it comes and goes softly, and the others close up.</summary>
    readonly int[] firstWordsShown = new int[firstWords.Length];

    static void HasUsedKey(GameLib app, int word) => app.scr_flg[Flg.FirstWords] &= (sbyte)~word;

    /// <summary>Three have room: the next one comes when another one is known.</summary>
    int WordsToTell(GameLib app)
    {
        const int Room = 3;
        var (told, count) = (0, 0);
        foreach (var word in firstWords)
            if ((app.scr_flg[Flg.FirstWords] & word) != 0 && IsOfUse(app, word) && count++ < Room)
                told |= word;
        return told;
    }

    bool IsOfUse(GameLib app, int word) => app.menu_open_flg ? word == FirstWord.Run : word switch
    {
        FirstWord.WorldMap => app.scr_flg[Flg.WorldMap] != 0,
        FirstWord.Shoes => TansakuItemMaxGet(app) > 0,
        FirstWord.Buttons => !Runtime.Current.Input.IsFingerLeading, // a finger runs with them
        _ => true,
    };

    void DrawFirstWords(GameLib app)
    {
        const int Step = 5;
        if (app.scr_hensu[Hensu.MenuOpen] != 0)
            HasUsedKey(app, FirstWord.Menu);
        if (app.scr_hensu[Hensu.DashShoes] != 0)
            HasUsedKey(app, FirstWord.Run);
        if (app.menu_open_flg)
            HasUsedKey(app, FirstWord.Buttons);
        if (app.gmenu_open_flg)
            HasUsedKey(app, FirstWord.Shoes);
        var isFree = app.gamPha == Pha.Field && Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0 && app.scr_hensu[Hensu.MenuOpen] == 0 && !app.gmenu_open_flg
            && !IsFieldMenuMoving(app) && app.rireki_disp_flg == 0;
        if (!isFree)
        {
            Array.Clear(firstWordsShown); // a talk or a menu needs the room at once
            return;
        }
        var told = WordsToTell(app);
        for (var i = 0; i < firstWords.Length; i++)
            firstWordsShown[i] = Math.Clamp(firstWordsShown[i] + ((told & firstWords[i]) != 0 ? Step : -Step), 0, 100);
        if (firstWordsShown.Max() is > 0 and var shown)
            DrawPlateOfWords(app, told, shown);
    }

    void DrawPlateOfWords(GameLib app, int told, int shown)
    {
        const int Height = 42, Margin = 18, Gap = 28, AboveEdge = 22, BelowPad = 8, Font = 20, UsualFont = 18, Dark = 166;
        setFont(0, Font);
        var width = 2 * Margin - Gap;
        for (var i = 0; i < firstWords.Length; i++)
            width += (WidthOfWord(firstWords[i]) + Gap) * firstWordsShown[i] / shown;
        int x = VirtualScreen.MiddleX - width / 2, y = VirtualScreen.Height + screen_ofy - (Runtime.Current.Input.IsFingerLeading && IsPadShown(app) ? BelowPad : AboveEdge) - Height;
        fillRectRGB(x, y, width, Height, Dark * shown / 100 << 24, 0, 0);
        x += Margin;
        for (var i = 0; i < firstWords.Length; i++)
        {
            if (firstWordsShown[i] == 100 || (told & firstWords[i]) != 0)
                DrawWord(app, firstWords[i], x, y, firstWordsShown[i]);
            x += (WidthOfWord(firstWords[i]) + Gap) * firstWordsShown[i] / shown;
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

    string DeedOf(int word) => word switch
    {
        FirstWord.Walk => "歩く",
        FirstWord.Talk => "話す・調べる",
        FirstWord.Menu => "メニュー",
        FirstWord.Run => Runtime.Current.Input.IsFingerLeading && !gameLibWork.menu_open_flg ? "走る・セーブ" : "走る",
        FirstWord.Buttons => "セーブなど",
        FirstWord.WorldMap => "世界地図",
        _ => "靴を履きかえる",
    };

    string KeyFor(int word)
    {
        if (gameLibWork.menu_open_flg)
            return "靴のボタン"; // it is grey until he runs
        if (Runtime.Current.Input.IsFingerLeading)
            return IsLedByTaps(gameLibWork)
                ? word switch { FirstWord.Menu => "右下のボタン", FirstWord.Run or FirstWord.WorldMap => "右下の矢印", FirstWord.Shoes => "右上の靴", _ => "タップ" }
                : word switch { FirstWord.Walk => "方向キー", FirstWord.Talk => "決定ボタン", FirstWord.Run or FirstWord.WorldMap => "右端の矢印", FirstWord.Shoes => "右上の靴", _ => "右端のボタン" };
        var hasPad = Runtime.Current.Input.HasPad;
        return word switch
        {
            FirstWord.Walk => hasPad ? "スティック・矢印キー" : "クリック・矢印キー",
            FirstWord.Talk => hasPad ? $"{PadAssignment.NameOf(PadButton.South)}・Ｅｎｔｅｒ" : "クリック・Ｅｎｔｅｒ",
            FirstWord.Menu => hasPad ? $"{PadAssignment.NameOf(PadButton.West)}・Ｖ" : "Ｖ",
            FirstWord.Run => hasPad ? $"{PadAssignment.NameOf(PadButton.RightTrigger)}・Ｓｈｉｆｔ" : "Ｓｈｉｆｔ",
            FirstWord.Buttons => hasPad ? $"{PadAssignment.NameOf(PadButton.North)}・Ｃ" : "Ｃ",
            FirstWord.WorldMap => hasPad ? $"{PadAssignment.NameOf(PadButton.Start)}・Ｔａｂ" : "Ｔａｂ",
            _ => hasPad ? $"{PadAssignment.NameOf(PadButton.RightShoulder)}・Ｅ" : "Ｅ",
        };
    }
}
