/// <summary>Numbers, laid out from their last digit to the left.</summary>
public partial class gameSystem
{
    public void draw_kazu_img_sub(GameLib app, long data, int zketa, int psX, int psY, int scalex, int scaley, int col, int img_no, int w_size, int fugou_draw, int cen_flg, int alpha) { }

    public void draw_kazu_img_subF(GameLib app, long data, int zketa, float psX, float psY, int scalex, int scaley, int col, int img_no, int w_size, int fugou_draw, int cen_flg, int alpha) { }

    public void draw_kazu_img_colF(GameLib app, long data, int zketa, float psX, float psY, int scalex, int scaley, int col, int img_no, int w_size, int fugou_draw, int cen_flg, int alpha) { }

    public static int kazu_keta_get(long num) => default;

    public void draw_kazu(GameLib app, long data, int zketa, int psX, int psY) { }

    public void draw_kazu_img(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int cen_flg, int alpha) { }

    public void draw_kazu_img_fugou(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int alpha) { }

    public void draw_kazu_middle(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_middle_center(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_small(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_large(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_middle2(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_LL(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_counter(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_LLT(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_big(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha) { }

    public void draw_kazu_middleF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha) { }

    public void draw_kazu_smallF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha) { }

    public void draw_kazu_largeF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha) { }

    public void draw_kazu_largeCF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha) { }

    public void draw_kazu_LLF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha) { }

    public void draw_kazu_LLTF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha) { }

    public void draw_kazu_bigF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha) { }

    public int draw_kazu_str_sub(GameLib app, long data, int zketa, int psX, int psY, int mode, int type, int ofs, int plus_flg) => default;

    public float draw_kazu_str_subF(GameLib app, long data, int zketa, float psX, float psY, int mode, int type, int ofs, int plus_flg) => default;

    public int kazu_str_width_get(GameLib app, long data, int zketa, int mode, int ofs) => default;

    public void draw_kazu_str_slash(GameLib app, long data, long data2, int posX, int posY, int mode, int type, int ofs, int max_keta) { }
}
