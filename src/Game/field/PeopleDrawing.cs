/// <summary>Everybody is drawn, sorted with what stands on the ground.</summary>
public partial class gameSystem
{
    public void char_disp(GameLib app) { } // later: draws them
    public void char_disp_sub2(GameLib app) { } // later: those below the second layer
    public void char_disp_sub(GameLib app) { } // later: those above it
    public void top_draw_chr_disp(GameLib app) { } // later: those above everything
    public void top_draw_chr_init(GameLib app) { } // later: nobody is above everything
    public void gchr_disp(GameLib app, int num) { } // later: draws one
    public void char_map_spr_init(GameLib app) { } // later: no loose pictures lie about
    public void char_map_spr_req(GameLib app, int image_num, int char_alp, int muki, int char_type, int x, int y, int layer) { } // later: one more
    public void char_map_spr_finish(GameLib app) { } // later: removes those of before
    public bool chk_scr_area(GameLib app, int num, int x, int y, int ofs) => false; // later: whether a character can be seen
    public bool chk_scr_area(GameLib app, int num, int x, int y, int ofs, int mod) => false; // later: the same for those who think
    public int kadomaruCenterOfsXGet(GameLib app) => 0; // later: how far round corners push the middle aside
    public bool isKageChar(GameLib app, int chr) => false; // later: whether it throws a shadow
}
