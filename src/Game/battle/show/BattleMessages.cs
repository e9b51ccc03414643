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
        if (app.result_start_flg)
            return;
        BtlMessageDraw(app);
        if (app.moji_time == 0)
            return;
        // later: names those who are aimed at
        app.moji_time -= (int)ply_speed;
        if (app.moji_time <= 0)
            app.moji_time = app.btl_moji_flg = 0;
        if (!IsBtlEffectDrawOk(app) && !app.kaiwa_flg)
            app.moji_time = Math.Min(app.moji_time, WithoutEffects);
    }

    static void BtlMessageDraw(GameLib app)
    {
        const int White = 0xFFFFFF, Gold = 0xFFC22F;
        if (app.btl_msg_log_time != 0)
            Show(0, app.btl_msg_log_tbl, app.btl_skl_msg_flg ? Gold : White);
        if (app.btl_msg_log_time2 != 0)
            Show(app.btl_msg_log_time != 0 ? 1 : 0, app.btl_msg_log_tbl2, White);

        void Show(int line, string? text, int color) => (app.BtlMessage[line], app.BtlMessageColor[line], app.BtlMessageDisp[line]) = (text, color, true);
    }

    /// <summary>The range of a member's weapon for normal attacks, else the given one.</summary>
    public int BtlAttackRangeChangeCheck(GameLib app, int actChr, int tagRange)
        => app.btl_com_dat == BtlCommand.Attack && IsBtlPlayer(app, actChr) ? BtlNormalAttackRangeGet(app, actChr) : tagRange;

    /// <summary>The command under way summons somebody.</summary>
    public bool IsBtlShoukanAction(GameLib app)
        => app.btl_com_dat != BtlCommand.Item && SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.Calls;

    /// <summary>Marks those who are aimed at when the aim has moved.</summary>
    public void TargetAreaEffectCtrl(GameLib app) { } // later:
}
