using GDATA;
using RoREZ;
using RoREZ.Config;

file static class ReviewText
{
    public const string Question = "このアプリのレビューを書いてみませんか？\nあなたのご意見・ご感想はゲームの発展に役立てられます！";
}

/// <summary>The game asks for a review: on the title's button, or when a message of the story leads to it.</summary>
public partial class gameSystem
{
    public void menu_review_init(GameLib app)
        => Bridge.Instance.UiBeginDialog(EDialog.Dialog_Select2, ReviewText.Question, answer => EndReviewRequest(app, answer == 0), GDAT.review_str);

    void EndReviewRequest(GameLib app, bool writes)
    {
        Bridge.Instance.UiEnd();
        if (writes)
            review_jump_set(app);
        else if (app.title_jump == 0)
        {
            if (!EndReviewMessage(app))
                (app.selSys, app.sftKeyChg) = (0, 3);
            return;
        }
        else
        {
            app.returnIcadeCursor = TitleEntry.Review;
            app.not_flip_cnt = 2;
        }
        app.title_jump = 0;
        app.gamPha = app.bk_gamPha;
        bgm_req(app, app.bk_bgm, 0);
        app.selSys = app.sftKeyChg = app.sftKeyChg2 = 0;
    }

    /// <summary>False when no message has asked.</summary>
    static bool EndReviewMessage(GameLib app)
    {
        if (app.scr_hensu[Hensu.MessageGameKind] != MessageGame.Review)
            return false;
        (app.scr_hensu[Hensu.MessageGameState], app.scr_hensu[Hensu.MessageGameKind]) = (MessageGame.Ended, 0);
        return true;
    }

    /// <summary>Opens the page for reviews. The player is not asked again.</summary>
    public void review_jump_set(GameLib app)
    {
        const int DrawsRequest = 0x4000000;
        Binding.Platform.OpenPage(Binding.Platform.ReviewPage);
        back_draw_cnt = 3;
        app.review_flg = 0;
        app.sys_save[SysByte.Reviewed] = 1;
        if (app.title_jump == 0)
        {
            app.scr_flg[Flg.Reviewed] = 1;
            EndReviewMessage(app);
            app.cptDrw &= ~DrawsRequest;
        }
        SaveSystemRecord(app);
    }
}
