/// <summary>The message on the screen: texts, name plate, the question above a choice.</summary>
public partial class gameSystem
{
    public void scr_msg_draw(GameLib app) { } // later: draws the texts
    public void scr_name_draw(GameLib app) { } // later: draws the name
    public bool scr_name_draw_chk(GameLib app) => false; // later: whether there is one
    public int chk_name_col_idx(GameLib app, int name_idx, int colmode) => name_idx; // later: the speaker, or his colour

    // The question
    public void drawTextScrMsg(GameLib app, string?[] smsg, string?[] amsg, int x, int y, int ofy) { } // later: draws its lines
    public void setSelScrMsg(GameLib app, string?[] smsg, string?[] amsg) { } // later: keeps it
    public void clearSelScrMsg(GameLib app) { } // later: forgets it
    public void initSelScrMsg(GameLib app) => clearSelScrMsg(app);
    public void setDrawSelScrMsg(GameLib app) { } // later: it is to be seen
    public void clearDrawSelScrMsg(GameLib app) { } // later: it is no longer to be seen
    public bool isDrawSelScrMsg(GameLib app) => false; // later: whether it is to be seen

    /// <summary>The window is drawn; else the text stands on the darkened picture.</summary>
    public bool m_IsEnableMessageWindow
    {
        get => gameLibWork.scr_flg[Flg.WindowShown] != 0;
        set => gameLibWork.scr_flg[Flg.WindowShown] = (sbyte)(value ? 1 : 0);
    }
}
