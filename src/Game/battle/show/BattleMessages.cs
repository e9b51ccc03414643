/// <summary>Two lines of messages. The battle waits for them, so they end by themselves.</summary>
public partial class gameSystem
{
    /// <summary>Frames for which a message outlasts its line.</summary>
    const int MessageEnd = 10;

    /// <summary>A message of two parts for some frames.</summary>
    public void BtlMessageReq(GameLib app, string text, string sub, int time)
    {
        app.btl_msg_log_tbl = text + sub;
        app.moji_time = time + MessageEnd;
        app.btl_msg_log_time = (short)(time < 1 ? time : time + MessageEnd);
        app.btl_skl_msg_flg = false;
    }

    /// <summary>A text in the second line. Where effects are off it is the only one.</summary>
    public void BtlMessageReq2(GameLib app, string text, int time)
    {
        if (!IsBtlEffectDrawOk(app))
        {
            BtlMessageClear(app);
            BtlMessageReq(app, text, "", time);
            return;
        }
        app.btl_msg_log_tbl2 = text;
        app.moji_time = time + MessageEnd;
        app.btl_msg_log_time2 = (short)(time < 1 ? time : time + MessageEnd);
    }

    /// <summary>Both lines are empty.</summary>
    public void BtlMessageClear(GameLib app)
    {
        app.btl_msg_log_tbl = app.btl_msg_log_tbl2 = "";
        app.btl_msg_log_time = app.btl_msg_log_time2 = 0;
        app.btl_skl_msg_flg = false;
    }

    /// <summary>Counts the lines' frames down.</summary>
    public void BtlMessageCtrl(GameLib app)
    {
        if (Ends(ref app.btl_msg_log_time, ref app.btl_msg_log_tbl))
            app.btl_skl_msg_flg = false;
        Ends(ref app.btl_msg_log_time2, ref app.btl_msg_log_tbl2);

        bool Ends(ref short time, ref string? text)
        {
            if (time <= 0 || (time -= (short)ply_speed) >= 1)
                return false;
            (time, text) = (0, "");
            return true;
        }
    }

    /// <summary>Hands the lines to the battle's screen, and counts the frames that the battle waits for them.</summary>
    void BtlMojiDraw(GameLib app)
    {
        const int WithoutEffects = 8;
        app.isWarningAside = false;
        if (app.result_start_flg)
            return;
        BtlMessageDraw(app);
        ShowWhileChoosing(app);
        if (app.moji_time == 0)
            return;
        if ((app.btl_moji_flg & (BtlMsg.Targets | BtlMsg.Refused | BtlMsg.Command)) == BtlMsg.Targets && !IsBtlShoukanAction(app))
        {
            BtlSkillTargetNameDraw(app, RangeOfCommand(app));
            BtlSemiAutoDetailTextSet(app);
        }
        app.moji_time -= (int)ply_speed;
        if (app.moji_time <= 0)
            app.moji_time = app.btl_moji_flg = 0;
        if (!IsBtlEffectDrawOk(app) && !app.kaiwa_flg)
            app.moji_time = Math.Min(app.moji_time, WithoutEffects);
    }

    static void BtlMessageDraw(GameLib app)
    {
        const int Gold = 0xFFC22F;
        if (app.btl_msg_log_time != 0 && app.btl_msg_log_time2 == 0 && app.btl_msg_log_tbl is { Length: > 0 } words && Array.IndexOf(app.words, words) >= 0)
            ShowWarningAside(app, words);
        else if (app.btl_msg_log_time != 0)
            ShowLine(app, 0, app.btl_msg_log_tbl, app.btl_skl_msg_flg ? Gold : Rgb.White);
        if (app.btl_msg_log_time2 != 0)
            ShowLine(app, app.btl_msg_log_time != 0 ? 1 : 0, app.btl_msg_log_tbl2);
    }

    const int IconOfAttack = 5, IconOfWarning = 8;

    /// <summary>Whom a click would attack, and what an enemy has warned of: at triple speed its words were gone in a second.</summary>
    void ShowWhileChoosing(GameLib app)
    {
        if (app.btl_pha != BtlPha.Command || app.moji_time != 0)
            return;
        var (pointed, warns) = (PointedFighter, WhoWarns(app));
        var words = warns >= 0 ? app.words[warns - app.btl_ply_max] : null;
        if (pointed >= 0)
            app.BtlMessageIcon = IconOfAttack;
        if (pointed >= 0 && pointed != warns)
        {
            ShowLine(app, 0, BtlChrNameGet(app, pointed));
            ShowLine(app, 1, words?.Contains('\n') == true ? InTwoLines(app, words).First : words);
        }
        else if (words != null)
        {
            ShowWarningAside(app, words);
            if (pointed < 0 && AnnouncesBlow(app, warns))
                app.BtlMessageIcon = IconOfWarning;
        }
    }

    static void ShowLine(GameLib app, int line, string? text, int color = Rgb.White)
        => (app.BtlMessage[line], app.BtlMessageColor[line], app.BtlMessageDisp[line]) = (text, color, !string.IsNullOrEmpty(text));

    /// <summary>Names whom the command reaches, in the second line.</summary>
    public void BtlSkillTargetNameDraw(GameLib app, int target)
    {
        var actor = GetActQueHeadChara(app);
        var range = BtlAttackRangeChangeCheck(app, actor, target);
        if (app.btl_pha == BtlPha.Command && (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) == 0 && app.com_set_selUse != -1)
            ShowLine(app, 1, BtlEmyNameGetArea(app, app.com_set_area_check));
        else if (range == SkillRange.One)
            ShowLine(app, 1, app.btl_pha == BtlPha.ChooseFriend ? get_chr_name_area(app, app.area_check) : BtlEmyNameGetArea(app, app.area_check));
        else
            ShowLine(app, 1, NameOfRange(range, app.btl_pha == BtlPha.ChooseEnemy));
    }

    static string NameOfRange(int range, bool isAtEnemies) => range switch
    {
        SkillRange.FrontRow => isAtEnemies ? "敵前列" : "味方前列",
        SkillRange.BackRow => isAtEnemies ? "敵後列" : "味方後列",
        SkillRange.Column => isAtEnemies ? "敵横１列" : "味方横１列",
        SkillRange.Row => isAtEnemies ? "敵縦１列" : "味方縦１列",
        SkillRange.TwoRows => isAtEnemies ? "敵縦２列" : "味方縦２列",
        SkillRange.Cross or SkillRange.User2 => isAtEnemies ? "敵十字マス" : "味方十字マス",
        SkillRange.Neighbours => isAtEnemies ? "敵上下左右の隣接マス" : "味方上下左右の隣接マス",
        SkillRange.TwoOfRow => isAtEnemies ? "敵縦２マス" : "味方縦２マス",
        SkillRange.TwoOfColumn => isAtEnemies ? "敵横２マス" : "味方横２マス",
        SkillRange.Square => isAtEnemies ? "敵横２マス×縦２マス" : "味方横２マス×縦２マス",
        SkillRange.OwnRow => isAtEnemies ? "敵同一縦列" : "味方同一縦列",
        SkillRange.TwoColumns => isAtEnemies ? "敵横２列" : "味方横２列",
        SkillRange.Side => isAtEnemies ? "敵全体" : "味方全体",
        SkillRange.Everyone => "敵味方全体",
        SkillRange.Ring => isAtEnemies ? "敵□マス" : "味方□マス",
        SkillRange.DiagonalsInCentre or SkillRange.Diagonals => isAtEnemies ? "敵Ｘ字マス" : "味方Ｘ字マス",
        SkillRange.Diagonal => isAtEnemies ? "敵右斜め上３マス" : "味方右斜め上３マス",
        SkillRange.Diagonal2 => isAtEnemies ? "敵右斜め下３マス" : "味方右斜め下３マス",
        _ => isAtEnemies ? "敵" : "味方",
    };

    /// <summary>The name of the enemy on an area; a space when there is none.</summary>
    public string BtlEmyNameGetArea(GameLib app, int area) => BtlEmyAreaIdxGet(app, area) is >= 0 and var enemy && enemy < app.btl_chr_max ? BtlChrNameGet(app, enemy) : " ";

    /// <summary>Names the chosen command in the first line, with its icon: its element, or what kind it is.</summary>
    public void BtlSemiAutoDetailTextSet(GameLib app)
    {
        const int Neutral = 4, Item = 6, Special = 7, Elements = 0x3F;
        string text;
        if (IsBtlSkillUse(app))
        {
            text = GetSkillName(app, app.selectSkillIdx);
            int elements = SkillRow(app.selectSkillIdx)[SkillColumn.Elements];
            app.BtlMessageIcon = app.selectSkillIdx is >= 32 and <= 38 or >= 71 and <= 80 ? Special
                : elements == 0 ? Neutral
                : (elements & Elements) == 0 ? 0 : System.Numerics.BitOperations.TrailingZeroCount(elements);
        }
        else if (app.btl_com_dat == BtlCommand.Item)
            (text, app.BtlMessageIcon) = (GetItemName(app, ItemInUse(app)), Item);
        else
            (text, app.BtlMessageIcon) = ("通常攻撃", IconOfAttack);
        ShowLine(app, 0, text);
    }

    /// <summary>The range of a member's weapon for normal attacks, else the given one.</summary>
    public int BtlAttackRangeChangeCheck(GameLib app, int actChr, int tagRange)
        => app.btl_com_dat == BtlCommand.Attack && IsBtlPlayer(app, actChr) ? BtlNormalAttackRangeGet(app, actChr) : tagRange;

    /// <summary>The command under way summons somebody.</summary>
    public bool IsBtlShoukanAction(GameLib app)
        => app.btl_com_dat != BtlCommand.Item && SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.Calls;
}
