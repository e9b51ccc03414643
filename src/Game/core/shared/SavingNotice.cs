file static class SavingSign
{
    public const string Notice = "NotifySaveNow", DarkPicture = "FillRect", Easing = "easeOutExpo";
    public const float Seconds = 1, FadeSeconds = 0.25f;
}

/// <summary>A small sign that the game saves. It comes for a second and fades, in front of a darkened picture if wanted.</summary>
public partial class gameSystem
{
    /// <summary>Name of the picture that is the notice; empty while there is none.</summary>
    public string codeNotifySaveNow = "";

    public float timerNotifySaveNow;

    public bool isDrawNotifySaveNow() => codeNotifySaveNow.Length != 0;

    public void requestNotifySaveNow(GameLib app, bool bdraw)
    {
        codeNotifySaveNow = SavingSign.Notice;
        setTimer(out timerNotifySaveNow, SavingSign.Seconds);
        Appear(SavingSign.Notice, new Pos2Int(0, 574), new Pos2Int(100, 100), 100, Rgb.White);
        if (bdraw)
            Appear(SavingSign.DarkPicture, new Pos2Int(-screen_ofx, -screen_ofy), new Pos2Int(screen_width, screen_height), 50, Rgb.Black);

        void Appear(string name, Pos2Int place, Pos2Int size, int alpha, int rgb)
        {
            reqImgCtrl(name, place, size, 0, rgb, 0, SavingSign.Easing);
            reqImgCtrl(name, place, size, alpha, rgb, SavingSign.FadeSeconds, SavingSign.Easing);
        }
    }

    /// <summary>One frame of the notice.</summary>
    public void ctrlNotifySaveNow(GameLib app)
    {
        if (!isDrawNotifySaveNow())
            return;
        countdownTimer(ref timerNotifySaveNow);
        if (getClassImgCtrl(codeNotifySaveNow) is { } notice)
        {
            var dark = getClassImgCtrl(SavingSign.DarkPicture);
            if (dark != null)
                drawFillRect(dark);
            drawNotifySaveNow(app, notice);
            if (notice.alpDst == 100 && timerNotifySaveNow <= SavingSign.FadeSeconds)
            {
                FadeOut(notice);
                if (dark != null)
                    FadeOut(dark);
            }
            if (!isCompletedTimer(timerNotifySaveNow))
                return;
        }
        offImgCtrl(codeNotifySaveNow);
        offImgCtrl(SavingSign.DarkPicture);
        codeNotifySaveNow = "";
        timerNotifySaveNow = 0;

        void FadeOut(ImgCtrl picture) => reqImgCtrl(picture.name, picture.pos, picture.sca, 0, picture.rgb, timerNotifySaveNow, SavingSign.Easing);
    }

    /// <summary>A word, a wheel that turns, and a figure beside them.</summary>
    public void drawNotifySaveNow(GameLib app, ImgCtrl ctrl)
    {
        int x = ctrl.pos.x, y = ctrl.pos.y;
        Draw(1002, 60, 20, 0);
        Draw(1003, 0, 0, app.sysTim % 36 * 10);
        Draw(53, 234, -8, 0);

        void Draw(int pattern, int dx, int dy, int turn)
            => draw_ptn_sub2(app, pattern, x + dx, y + dy, ctrl.sca.x, ctrl.sca.y, 0, 100, 100, 0, 0, 0, 0, turn);
    }
}
