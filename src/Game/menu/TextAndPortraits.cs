/// <summary>Texts with commands in them, and portraits made of their parts.</summary>
public partial class gameSystem
{
    /// <summary>Draws a text in one of ten colours, without its commands. Answers its width.</summary>
    public int _code_drawString2(GameLib app, string base_str, int x, int y, int col_num, int cen_flg, int bold_num) => 0; // later: draws it

    /// <summary>Draws a portrait: the figure with face, mouth and one more pattern (-1: without).</summary>
    public void msg_bup_draw(
        GameLib app, int x, int y, int bup_chr, int base_ptn, int face_type, int mouth_type, int tere_type, int bup_cnt, int rgb_alpha,
        int opt_ptn, int optx, int opty) { } // later: draws it
}
