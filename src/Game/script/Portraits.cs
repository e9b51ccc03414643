using Valtena.Engine;

file static class Portrait
{
    public const int Places = 3, AllPlaces = 3, NoRow = 30, OnlyDefaultPlace = 99;

    public const int TalkingMouth = 7, FramesOfMouth = 6;

    /// <summary>Frames in which a picture comes up.</summary>
    public const int PictureFade = 20;
}

/// <summary>
/// Portraits beside the message. Their places are 0 (middle), 1 (left) and 2 (right); the characters there are numbers from 1.
/// Face and mouth are pieces that lie on the body.
/// </summary>
public partial class gameSystem
{
    // Places

    /// <summary>Shows, moves or clears a portrait.</summary>
    public void bup_set_sub(GameLib app, int num, int pos, int no_clr_pos)
    {
        if (num == Portrait.OnlyDefaultPlace)
        {
            defBustupPosion = pos;
            return;
        }
        app.map_rewrite_flg = 1;
        if (num == 0)
        {
            ClearPlaces(app, pos, no_clr_pos);
            return;
        }
        if (num < 0 || pos is < 0 or >= Portrait.Places)
            return;
        var isPicture = PortraitNumbers.IsPicture(num);
        if (isPicture ? num - PortraitNumbers.FirstPicture >= tbg_img_tbl.Length : GetBupPtn(num - 1) == null)
        {
            Log.Once($"There is no portrait {num} here");
            return;
        }
        if (isPicture)
            app.bup_active_pos = -1;
        else
        {
            app.bup_active_pos = (short)pos;
            AddListBupSetNow(pos);
        }
        if (app.bupImg[pos] != num)
            LoadPortrait(app, num, pos, isPicture);
        if (!isPicture && IsChangeTypeBustupBase(app, pos, num, app.face_type[pos], app.mouth_type[pos], app.tere_type[pos]))
            CreateBustupBase(app, num, pos, ImageSlot.Faces + pos, GetBupPtn(num - 1), app.bupNum[pos]);
        PlacePortrait(app, num, pos, isPicture);
        app.cptDrw |= Cpt.Portraits;
        m_IsBupKeep = true;
    }

    void ClearPlaces(GameLib app, int pos, int kept)
    {
        for (var place = 0; place < Portrait.Places; place++)
            if (place != kept && (pos == Portrait.AllPlaces || place == pos))
                bup_clr(app, place, 0);
        if (pos == Portrait.AllPlaces)
            msg_name_last = -1;
    }

    void LoadPortrait(GameLib app, int num, int pos, bool isPicture)
    {
        var row = PortraitRow(num);
        LoadPortraitPicture(app, num, pos, isPicture);
        (app.bupNum[pos], app.bupChr[pos]) = (row[0], row[2]);
        (app.bupImg[pos], app.bupOldNum[pos], app.bupCnt[pos]) = ((sbyte)num, (sbyte)num, 0);
        app.bup_active_alpha = 0;
        ClearTypeBustupBase(app, pos);
    }

    void LoadPortraitPicture(GameLib app, int num, int pos, bool isPicture)
    {
        var place = isPicture ? 0 : pos;
        var picture = isPicture ? tbg_img_tbl[num - PortraitNumbers.FirstPicture] : num - 1;
        LoadPortraitPicture(app, ImageSlot.Portraits + place, null, SheetStart.None, picture);
        (app.bup_read_idx, app.bup_read_img_idx) = ((short)picture, (short)place);
    }

    void PlacePortrait(GameLib app, int num, int pos, bool isPicture)
    {
        if (isPicture)
        {
            (app.bupPosX[pos], app.bupPosY[pos]) = ((short)(VirtualScreen.MiddleX - get_image_size(app, ImageSlot.Portraits, 0) / 2), 0);
            return;
        }
        const int Width = 2, Height = 3;
        var (row, body) = (PortraitRow(num), GetBupPtn(num - 1)!);
        app.bupPosX[pos] = (short)(bup_pos_tbl[pos] + row[3] - body[Width] / 2);
        app.bupPosY[pos] = (short)(screen_ofy + row[4] - body[Height] + VirtualScreen.Height);
    }

    public void bup_clr(GameLib app, int pos, int mode)
    {
        if (app.bupImg[pos] != 0)
            image_delete(app, ImageSlot.Portraits + (PortraitNumbers.IsPicture(app.bupImg[pos]) ? 0 : pos));
        (app.bupImg[pos], app.bupNum[pos], app.bupOldNum[pos], app.bupChr[pos]) = (0, 0, 0, Portrait.NoRow);
        app.bupOpt1Num[pos] = app.bupOpt2Num[pos] = -1;
        ClearTypeBustupBase(app, pos);
        if (mode == 0 && app.bup_active_pos == pos)
            app.bup_active_pos = -1;
        if (!HasPortrait(app))
            app.cptDrw &= ~Cpt.Portraits;
    }

    static bool HasPortrait(GameLib app) => app.bupImg.AsSpan().ContainsAnyExcept((sbyte)0);

    /// <summary>No portraits stand beside the message.</summary>
    public void bup_init(GameLib app)
    {
        for (var place = 0; place < Portrait.Places; place++)
            bup_clr(app, place, 0);
        (app.bup_active_num, app.bup_active_pos, bustup_skip) = (99, -1, false);
        ClearListBupSetNow();
        InitTypeBustupBase(app);
    }

    public bool bup_disp_chk(GameLib app) => HasPortrait(app) && (Scr_lock_chk(app) != 0 || app.scr_msg_wait != MsgWait.Nothing);

    // Drawing

    /// <summary>From the middle of the screen outwards: the right one, the left one, the middle one on top. All stand on its lower edge.</summary>
    void DrawPortraits(GameLib app, bool hasFrame)
    {
        const int BehindFrame = 503; // just below its upper edge, so that a wide figure does not show beside it
        setClipPush();
        if (hasFrame)
            setClip(-screen_ofx, -screen_ofy, screen_width, 2 * screen_ofy + BehindFrame);
        for (var place = Portrait.Places - 1; place >= 0; place--)
        {
            int num = app.bupImg[place];
            if (num == 0)
                continue;
            if (PortraitNumbers.IsPicture(num))
                DrawPicture(app, place);
            else
                DrawBustup(app, num, place, app.bupPosX[place] + place switch { 1 => -screen_ofx, 2 => screen_ofx, _ => 0 }, app.bupPosY[place], 100);
            if (app.bupCnt[place] < short.MaxValue)
                app.bupCnt[place]++;
        }
        setClipPop();
    }

    void DrawPicture(GameLib app, int place)
    {
        if (!IsPictureHeld(app) && app.bup_active_alpha < Portrait.PictureFade)
            app.bup_active_alpha++;
        SprReqSub(
            shared_data.all_img[ImageSlot.Portraits], app.bupPosX[place], app.bupPosY[place], -1, 0, 0, 0, 0, 0, 100, 100, 0, 0, 0,
            app.bup_active_alpha * 100 / Portrait.PictureFade, 100);
    }

    /// <summary>Draws one at a brightness in percent. Whoever stands on the left looks to the right.</summary>
    public void DrawBustup(GameLib app, int num, int pos, int x, int y, int rgb)
    {
        const int Mouths = 17, Bodies = 0;
        if (GetBupPtn(num - 1) is not { } sheet)
            return;
        var place = FacePlace(num);
        DrawPiece(Bodies, 0, 0);
        DrawPiece(FaceOffset(app.face_type[pos], app.tere_type[pos] != 0), place[0], place[1]);
        var mouth = IsTalking(app, pos) && app.sysTim / Portrait.FramesOfMouth % 2 == 0 ? Portrait.TalkingMouth : app.mouth_type[pos];
        if (mouth >= 1 && Mouths + mouth < face_ptn_ofs_tbl.Length)
            DrawPiece(face_ptn_ofs_tbl[Mouths + mouth], place[2], place[3]);

        void DrawPiece(int pattern, int left, int top)
        {
            if (pattern < 0 || sheet.AsSpan(pattern * 4, 4) is not [var u, var v, > 1 and var width, > 1 and var height])
                return;
            var isMirrored = pos == 1;
            shared_data.sprite_hanten_flg = (sbyte)(isMirrored ? 1 : 0);
            var shift = isMirrored ? sheet[2] - left - width : left;
            SprReqSub(shared_data.all_img[ImageSlot.Portraits + pos], x + shift, y + top, u, v, width, height, 0, 0, 100, 100, 0, 0, 0, 100, rgb);
            shared_data.sprite_hanten_flg = 0;
        }
    }

    /// <summary>His words are being typed.</summary>
    bool IsTalking(GameLib app, int pos)
        => app.msg_null_flg == 0 && app.scr_msg_put_cnt < app.scr_msg_cnt_max && scr_name_draw_chk(app)
            && pos == app.bup_active_pos && (m_ListBupSetNow.Contains(pos) || app.bupImg[pos] == app.name_win_idx + 1);

    // Faces

    /// <summary>Takes an expression over; what is not given (-1) is that of the place.</summary>
    public void CreateBustupBase(
        GameLib app, int num, int pos, int imgNo, short[]? ptnTbl, int ptnIdx, int face = -1, int mouth = -1, int tere = -1)
    {
        (app.face_type[pos], app.mouth_type[pos], app.tere_type[pos]) = (Given(face, app.face_type), Given(mouth, app.mouth_type), Given(tere, app.tere_type));
        m_TypeBustupBase[pos].Set(num, app.face_type[pos], app.mouth_type[pos], app.tere_type[pos]);

        sbyte Given(int value, sbyte[] ofPlace) => (sbyte)(value == -1 ? ofPlace[pos] : value);
    }

    public void InitTypeBustupBase(GameLib app)
    {
        foreach (var expression in m_TypeBustupBase)
            expression.Clear();
    }

    public void ClearTypeBustupBase(GameLib app, int idx) => m_TypeBustupBase[idx].Clear();

    public bool IsChangeTypeBustupBase(GameLib app, int idx, int chr, int face, int mouth, int tere)
        => m_TypeBustupBase[idx] is var shown && (shown.chr, shown.face, shown.mouth, shown.tere) != (chr, face, mouth, tere);

    /// <summary>Of a portrait: its patterns, the first of them and its picture.</summary>
    public (short[]? Patterns, int First, int Picture) get_bup_data_tbl(GameLib app, int idx) => (GetBupPtn(idx), GetBupPngIdx(idx, 0), GetBupPngIdx(idx, 1));

    /// <summary>First pattern (0) or picture (1).</summary>
    public int GetBupPngIdx(int num, int idx) => idx == 0 ? RowOf(bup_num_tbl, num) is [var first, ..] ? first : 0 : num;

    // Who was set on this page
    public void AddListBupSetNow(int idx)
    {
        if (!m_ListBupSetNow.Contains(idx))
            m_ListBupSetNow.Add(idx);
    }

    public void ClearListBupSetNow() => m_ListBupSetNow.Clear();
    public bool IsActiveListBupSetNow(int idx) => m_ListBupSetNow.Count > 1 && m_ListBupSetNow.Contains(idx);
}
