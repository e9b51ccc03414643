using Valtena.Engine;

/// <summary>A small sign that the game saves. It comes for a second and fades, in front of a darkened picture if wanted.</summary>
public partial class gameSystem
{
    const string NoticeOfSaving = "NotifySaveNow", DarkPicture = "FillRect", NoticeEasing = "easeOutExpo";

    const float NoticeSeconds = 1, NoticeFadeSeconds = 0.25f;

    /// <summary>Name of the picture that is the notice; empty while there is none.</summary>
    public string codeNotifySaveNow = "";

    public float timerNotifySaveNow;

    public bool isDrawNotifySaveNow() => codeNotifySaveNow.Length != 0;

    public void requestNotifySaveNow(GameLib app, bool bdraw)
    {
        codeNotifySaveNow = NoticeOfSaving;
        timerNotifySaveNow = NoticeSeconds;
        Appear(NoticeOfSaving, new Pos2Int(0, 574), new Pos2Int(100, 100), 100, White);
        if (bdraw)
            Appear(DarkPicture, new Pos2Int(-screen_ofx, -screen_ofy), new Pos2Int(screen_width, screen_height), 50, Black);

        void Appear(string name, Pos2Int place, Pos2Int size, int alpha, int rgb)
        {
            reqImgCtrl(name, place, size, 0, rgb, 0, NoticeEasing);
            reqImgCtrl(name, place, size, alpha, rgb, NoticeFadeSeconds, NoticeEasing);
        }
    }

    /// <summary>One frame of the notice.</summary>
    public void ctrlNotifySaveNow(GameLib app)
    {
        if (!isDrawNotifySaveNow())
            return;
        timerNotifySaveNow = MathF.Max(0, timerNotifySaveNow - (float)Runtime.Current.Clock.FrameSeconds);
        if (getClassImgCtrl(codeNotifySaveNow) is { } notice)
        {
            var dark = getClassImgCtrl(DarkPicture);
            if (dark != null)
                drawFillRect(dark);
            drawNotifySaveNow(app, notice);
            if (notice.alpDst == 100 && timerNotifySaveNow <= NoticeFadeSeconds)
            {
                FadeOut(notice);
                if (dark != null)
                    FadeOut(dark);
            }
            if (timerNotifySaveNow > 0)
                return;
        }
        offImgCtrl(codeNotifySaveNow);
        offImgCtrl(DarkPicture);
        codeNotifySaveNow = "";
        timerNotifySaveNow = 0;

        void FadeOut(ImgCtrl picture) => reqImgCtrl(picture.name, picture.pos, picture.sca, 0, picture.rgb, timerNotifySaveNow, NoticeEasing);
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
