/// <summary>Texts with commands in them, and portraits made of their parts.</summary>
public partial class gameSystem
{
    /// <summary>Draws a text in one of ten colours, with what its commands ask for. Answers the width of what is seen of it.</summary>
    public int _code_drawString2(GameLib app, string base_str, int x, int y, int col_num, int cen_flg, int bold_num)
    {
        const int LastColour = 9;
        del_com_str(app, base_str);
        var width = str_getWidth(fStr.ToString());
        app.cur_msg_len = (short)(width + (base_str.Contains("C7", StringComparison.Ordinal) ? getItemIconSize() : 0));
        _code_drawString(app, fStr2.ToString(), 0, 0, x, y, get_put_flg(cen_flg, Math.Min(col_num, LastColour), bold_num, 0), int.MaxValue);
        __setColor(app, shared_data.now_col);
        app.huti_alpha = 255;
        return width;
    }

    /// <summary>Draws a portrait: the figure with face, mouth and one more pattern (-1: without). Mirrored, its parts change sides.</summary>
    public void msg_bup_draw(
        GameLib app, int x, int y, int bup_chr, int base_ptn, int face_type, int mouth_type, int tere_type, int bup_cnt, int rgb_alpha,
        int opt_ptn, int optx, int opty)
    {
        const int Mouths = 17;
        var (isMirrored, place) = (shared_data.sprite_hanten_flg != 0, face_pos_tbl[bup_chr]);
        Draw(base_ptn, 0, 0);
        if (FaceOffset(face_type, tere_type != 0) is >= 0 and var face)
            Draw(base_ptn + face, place[0], place[1]);
        if (mouth_type > 0 && Mouths + mouth_type < face_ptn_ofs_tbl.Length)
            Draw(base_ptn + face_ptn_ofs_tbl[Mouths + mouth_type], place[2], place[3]);
        if (opt_ptn != -1)
            Draw(opt_ptn, optx, opty);
        shared_data.sprite_hanten_flg = 0;

        void Draw(int pattern, int left, int top)
        {
            if (isMirrored && pattern != base_ptn)
                left = get_ptn_width(app, base_ptn) - left - get_ptn_width(app, pattern);
            draw_ptn_rgb(app, pattern, x + left, y + top, rgb_alpha);
        }
    }
}
