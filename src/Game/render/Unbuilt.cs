// What others need of windows and buttons. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>A button of 180 × 34 with a label, which is also a key; a chosen one is grey.</summary>
    void draw_ptn_key2(GameLib app, string str, int x, int y, int key, int idx, int csr, int sel) // later: with its window
    {
        fillRect_halfRGB(x, y, 180, 34, idx == csr ? 0x6F4A8E : 0x2F3A5E, sel != 0 ? 90 : 200, 0);
        __setColor(app, sel != 0 ? 0xA6A6A6 : 0xFFFFFF);
        drawString_sub_font(app, str, x + 90, y + 9, TextCentred | TextOutlined, 16);
        sys_key_req_num_tag(idx, 1);
        if (key != 0)
            sys_key_req(key, x, y - 8, 180, 50, 1, 2);
    }
}
