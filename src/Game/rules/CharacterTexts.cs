using GDATA;
using MENUSTR;

/// <summary>Names and profiles of people, and small drawing that goes with them.</summary>
public partial class gameSystem
{
    /// <summary>The name that the player gave, or the character's own.</summary>
    public string get_chr_name(GameLib app, int chr_no)
        => IsPlayable(chr_no) && app.ply_name_tbl[chr_no] is { Length: > 0 } own ? own
            : (uint)chr_no < (uint)GDAT.chr_name_tbl.Length ? get_pname_chg(app, GDAT.chr_name_tbl[chr_no]) : PlaceSpeaker(chr_no);
    public string GetCharaName(GameLib app, int charaID) => get_chr_name(app, charaID);

    /// <summary>Keeps the name that the player gives.</summary>
    public void SetCharaName(GameLib app, int charaID, string name)
    {
        if (IsPlayable(charaID))
            name_data_set(app, name, charaID);
    }

    /// <summary>Headings and entries of the profile by turns.</summary>
    public string[] GetStatusPersonalDataText(GameLib app, int chrID)
    {
        var (headings, profile) = (GDAT.personal_data_idx, GetPersonalDataTblIdx(app, chrID));
        var texts = new string[2 * headings.Length];
        for (var i = 0; i < headings.Length; i++)
            (texts[2 * i], texts[2 * i + 1]) = (headings[i], get_pname_chg(app, GDAT.personal_data[profile, i]));
        return texts;
    }

    /// <summary>The present title.</summary>
    public string GetStatusCatchPhraseText(GameLib app, int chrID) => get_pname_chg(app, GDAT.shougouNameTbl[chrID][shougouIdxGet(app, chrID)]);

    // In battle

    /// <summary>Who stands in an area; -1 for nobody.</summary>
    public int BtlAreaChrGet(GameLib app, int area) => app.btl_chr_area.AsSpan(0, Math.Max((int)app.btl_chr_max, 0)).IndexOf((short)area);

    /// <summary>A fighter's name.</summary>
    public string BtlChrNameGet(GameLib app, int idx)
        => (app.btl_chr_flg2[idx] & BtlFlg2.Doll) != 0 ? MSTR.hitogataNameTbl[app.btl_hitogata_idx[idx]]
            : IsBtlPlayer(app, idx) ? get_chr_name(app, GetCharaID(app, idx))
            : idx < app.btl_ply_max || app.btl_chr_hp[idx] < 1 ? "空き"
            : BtlEmyNameGet(app, idx);

    /// <summary>The name of who stands in an area.</summary>
    public string get_chr_name_area(GameLib app, int area) => BtlAreaChrGet(app, area) is >= 0 and var fighter ? BtlChrNameGet(app, fighter) : " ";

    /// <summary>A text with spaces up to a width: in front of it, behind it where 10 is added to the width.</summary>
    public string StrKeta(string str, int keta)
    {
        const int Behind = 10;
        return keta < Behind ? str.PadLeft(Math.Max(keta, 0)) : str.PadRight(keta % Behind);
    }

    // Gauges

    /// <summary>Draws a bar of a width.</summary>
    public void stat_gauge_draw(GameLib app, int num, int num_max, int x, int y, int col, int wh, int rgb) => stat_gauge_drawF(app, num, num_max, x, y, col, wh, rgb);

    public void stat_gauge_drawF(GameLib app, int num, int num_max, float x, float y, int col, int wh, int rgb)
        => stat_gauge_draw_sub(app, num, num_max, x, y, col, PictureWidth, wh, 100, rgb);

    const int PictureWidth = 75;

    /// <param name="b_scale">Width of the frame's picture; the bar's is 2 less.</param>
    public void stat_gauge_draw_sub(GameLib app, int num, int num_max, float x, float y, int col, int b_scale, int wh, int alpha, int rgb)
    {
        const float Seen = 8; // less is lost behind the sign of the element, and who still stands would seem to have nothing left
        draw_ptn_sub2F(app, GDAT.gage_ptn[col, 0], x, y, wh * 100 / b_scale, 100, 0, alpha, rgb);
        if (FillOfGauge(num, num_max) is > 0 and var fill)
            draw_ptn_sub2F(app, GDAT.gage_ptn[col, 1], x + 1, y + 1, Math.Max(fill * (wh - 2) / 100f, Seen) * 100 / (b_scale - 2), 100, 0, alpha, rgb);
    }

    /// <summary>Percent of a bar that is filled. What is not empty always shows.</summary>
    public static int FillOfGauge(int num, int most)
    {
        const int Least = 4;
        return most < 1 || num < 1 ? 0 : num >= most ? 100 : Math.Max((int)(num * 100L / most), Least);
    }

    // Menus

    /// <summary>The menu fades; the title comes back.</summary>
    public void SetBackFadeOut(GameLib app) => (app.menuFadeTime, app.back_fade_flg) = (-MenuFade.Frames, 2);
    public void SetBackFadeOutTitle(GameLib app) => app.menuBackFadeTime = -MenuFade.Frames;
    public void DeleteSoftKeyR(GameLib app) => app.sftKeyChg = 0;

    /// <summary>There is such a page of the notice about finished games.</summary>
    public bool IsClearSaveInfoTextDraw(int tblIdx) => tblIdx < GDAT.clear_save_info_text_tbl.Length;
    public bool IsMaster() => true;
    public bool ArmsNewSystemCheck() => false;
    public string GetZokuName(int zoku) => "";
}
