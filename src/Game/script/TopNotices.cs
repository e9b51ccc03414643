/// <summary>A row of notices (top_msg_tbl).</summary>
file static class Notice
{
    public const int X = 0, Y = 1, Text = 2, Colour = 3, Style = 4, Delay = 5, Left = 6, All = 7, Size = 8, Width = 9;

    /// <summary>Styles, as bits.</summary>
    public const int Outlined = 1, FromLeft = 2, OnMap = 4, NotInLog = 8;

    /// <summary>Frames of each of the two steps in which a notice comes and goes.</summary>
    public const int FadeStep = 3;

    /// <summary>Words over people stay so far below the upper edge of the picture.</summary>
    public const int Margin = 8;
}

/// <summary>Notices at the top of the picture, and the name of a place that the party comes to.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The name that is shown is that of a town where the party has never been.</summary>
        public bool isNewTown;
    }

    public void top_msg_draw(GameLib app)
    {
        const int OfMapName = 96;
        if (Array.Exists(app.top_msg_tbl, static row => row[Notice.X] != FreeNotice && (row[Notice.Style] & Notice.NotInLog) == 0))
            (app.not_key_zero_cnt_time, app.key_zero_cnt_time, app.scr_msg_draw_cnt) = (3, 0, 0);
        if (app.scr_hensu[Hensu.MenuOpen] != 0)
            return; // they wait until the menu has gone
        var isHeld = app.rireki_disp_flg != 0;
        var isSkipped = app.scr_hensu[Hensu.DoubleSpeed] != 0;
        foreach (var row in app.top_msg_tbl)
        {
            if (row[Notice.X] == FreeNotice)
                continue;
            if (row[Notice.Delay] > 0 && !isSkipped)
            {
                row[Notice.Delay] -= (short)(isHeld ? 0 : 1);
                continue;
            }
            if (row[Notice.X] == 0 && row[Notice.Y] == 0)
            {
                app.map_draw_req_name = app.top_msg[row[Notice.Text]];
                (app.map_name_pha, app.map_name_cnt, app.isTopMsgMapNameSet) = (1, OfMapName, true);
                FreeRow(app, row);
                continue;
            }
            if ((row[Notice.Style] & Notice.OnMap) != 0 && app.scr_msg_wait == MsgWait.Choice)
                row[Notice.Left] = 0; // the answers stand in the middle of the picture, where people do
            if (row[Notice.Left] > 0)
            {
                if (row[Notice.Left] == row[Notice.All])
                    HangAboveOthers(app, row);
                DrawNotice(app, row);
                row[Notice.Left] = (short)(isSkipped ? 0 : row[Notice.Left] - (isHeld ? 0 : 1));
                continue;
            }
            if ((row[Notice.Style] & Notice.NotInLog) == 0)
                LogNotice(app, app.top_msg[row[Notice.Text]]);
            FreeRow(app, row);
        }
    }

    static void FreeRow(GameLib app, short[] row)
    {
        app.top_msg[row[Notice.Text]] = "";
        row[Notice.X] = FreeNotice;
        if (app.top_msg_tbl_cnt > 0)
            app.top_msg_tbl_cnt--;
    }

    /// <summary>It stands in the log as a page of its own.</summary>
    void LogNotice(GameLib app, string? text)
    {
        var (speaker, page) = (app.name_win_chg, (string?[])[.. app.now_scr_msg]);
        (app.name_win_chg, app.keep_scr_name_idx) = (NoName, -1);
        Array.Clear(app.save_now_scr_msg);
        app.save_now_scr_msg[1] = text;
        msg_rireki_set(app);
        app.name_win_chg = speaker;
        page.CopyTo(app.now_scr_msg, 0);
        app.not_key_zero_cnt_time = 300;
    }

    /// <summary>A word for a sound hangs over where it is heard, whoever walks on meanwhile: its first number says over whom.</summary>
    void HangNotice(GameLib app, short[] row)
    {
        const int Rise = 70;
        if ((row[Notice.Style] & Notice.OnMap) != 0 && gchr_idx_chg(app, row[Notice.X]) is var who && IsCharacter(who))
            (row[Notice.X], row[Notice.Y]) = ((short)(app.gchr_x[who] + GameLib.CellSize / 2), (short)(app.gchr_y[who] - Rise - RiseOfPerson(app, who)));
    }

    /// <summary>
    /// Words over people who stand side by side would run into each other, and hide the faces of those behind. Where the picture ends above
    /// one word, the next one hangs below it.
    /// </summary>
    void HangAboveOthers(GameLib app, short[] row)
    {
        const int Line = 40, OverFace = 50;
        if (HidesFace(row[Notice.Y]) && !HidesFace(row[Notice.Y] - OverFace))
            row[Notice.Y] -= OverFace;
        var (edge, step) = (app.scr_y - app.map_write_ofy + Notice.Margin, -Line);
        while ((row[Notice.Style] & Notice.OnMap) != 0 && Array.Find(app.top_msg_tbl, IsBehind) is { } other)
        {
            step = SeenAt(other) - Line < edge ? Line : step;
            row[Notice.Y] = (short)(SeenAt(other) + step);
        }

        int SeenAt(short[] notice) => Math.Max((int)notice[Notice.Y], edge);

        bool HidesFace(int top)
        {
            const int Crown = 28, Chin = 12, Cheek = 20, HalfCell = GameLib.CellSize / 2;
            for (var i = 0; i < app.eveChrCnt && (row[Notice.Style] & Notice.OnMap) != 0; i++)
                if (IsMet(app, i) && app.gchr_image_num[i] != 0 && !HasNoPicture(app.gchr_image_num[i]) && app.gchr_alpha[i] > 0
                    && app.gchr_y[i] - RiseOfPerson(app, i) is var y && top < y + Chin && top + row[Notice.Size] > y - Crown
                    && Math.Abs(app.gchr_x[i] + HalfCell - row[Notice.X]) < WidthOf(row) / 2 + Cheek)
                    return true;
            return false;
        }

        bool IsBehind(short[] other)
            => other != row && other[Notice.X] != FreeNotice && (other[Notice.Style] & Notice.OnMap) != 0 && other[Notice.Delay] <= 0 && other[Notice.Left] != other[Notice.All]
                && Math.Abs(SeenAt(other) - SeenAt(row)) < Line && Math.Abs(other[Notice.X] - row[Notice.X]) < (WidthOf(row) + WidthOf(other)) / 2;

        int WidthOf(short[] notice) => get_pname_chg(app, app.top_msg[notice[Notice.Text]] ?? "").Length * notice[Notice.Size];
    }

    /// <summary>A word that the game itself hangs over somebody, in place of its last one.</summary>
    void HangWord(GameLib app, int who, string word)
    {
        const int Shown = 60, Size = 26, LightRed = 1;
        foreach (var last in app.top_msg_tbl)
            if (last[Notice.X] != FreeNotice && (last[Notice.Style] & Notice.NotInLog) != 0)
                FreeRow(app, last);
        if (get_top_msg_idx(app) is not (>= 0 and var free))
            return;
        var row = app.top_msg_tbl[free];
        (row[Notice.X], row[Notice.Text], row[Notice.Colour], row[Notice.Style], row[Notice.Delay]) = ((short)who, (short)free, LightRed, Notice.Outlined | Notice.OnMap | Notice.NotInLog, 0);
        (row[Notice.Left], row[Notice.All], row[Notice.Size], row[Notice.Width]) = (Shown, Shown, Size, 0);
        HangNotice(app, row);
        app.top_msg[free] = word;
        app.top_msg_tbl_cnt++;
    }

    void DrawNotice(GameLib app, short[] row)
    {
        const int BandMargin = 7, BandHeight = 44, PlainSize = 24, OwnerIsSeen = 100;
        var near = Math.Min(row[Notice.All] - row[Notice.Left], row[Notice.Left] - 1) / Notice.FadeStep;
        var (brightness, band) = near switch { 0 => (33, 0x1F), 1 => (66, 0x3F), _ => (100, 0x60) };
        int x = row[Notice.X], y = row[Notice.Y], style = row[Notice.Style];
        if ((style & Notice.OnMap) != 0)
        {
            (x, y) = PointOnScreen(app, x, y);
            if (y > -screen_ofy - OwnerIsSeen)
                y = Math.Max(y, Notice.Margin - screen_ofy);
        }
        setFont(0, row[Notice.Size] == 0 ? PlainSize : row[Notice.Size]);
        if (app.scr_flg[Flg.TextBand] == 1)
        {
            var height = row[Notice.Size] == 0 ? BandHeight : font_size + 20;
            if (row[Notice.Width] == 0)
                fillRectRGB(-screen_ofx, y - BandMargin, VirtualScreen.Width + 2 * screen_ofx, height, band << 24, 0, 0);
            else
                fillRectRGB(x - row[Notice.Width] / 2, y - BandMargin, row[Notice.Width], height, band << 24, 0, 0);
        }
        var colour = row[Notice.Colour] is >= 0 and var number && number < top_msg_col_tbl.Length ? top_msg_col_tbl[number] : Rgb.White;
        // over people: letters that come up darker, as on the band, would flash black there
        var (light, alpha) = (style & Notice.OnMap) != 0 ? (100, brightness * 255 / 100) : (brightness, 255);
        __setColor(app, getColorPar(GammaToLinear(colour), light));
        (app.huti_col, app.huti_alpha) = (Rgb.Black, 255);
        var type = ((style & Notice.Outlined) != 0 ? TextFlg.Outlined : 0) | ((style & Notice.FromLeft) != 0 ? 0 : TextFlg.Centred);
        drawString_alpha(app, get_pname_chg(app, app.top_msg[row[Notice.Text]] ?? ""), x, y, type, alpha);
        setFont(0, 18);
    }

    // Names of places

    /// <summary>The name of the place that the party has come to: it comes up, stays and goes with the mini map coming back.</summary>
    public void map_name_ctrl(GameLib app)
    {
        const int Starts = 1, Shows = 2, Fades = 3, Frames = 150, FadeFrames = 30;
        if (app.eveChrCnt > 0 && app.map_name_pha == 0 && Scr_lock_chk(app) == 0 && app.efe_wait_pha is not (1 or 2))
        {
            map_savplace2_chk(app);
            map_name_chk(app, app.scr_hensu[Hensu.MapName], app.scr_hensu[Hensu.MapArea]);
        }
        if (app.scr_flg[Flg.NameDelay] > 0)
        {
            app.scr_flg[Flg.NameDelay]--;
            app.map_name_cnt_ofs = 30;
        }
        if (app.map_name_pha == 0)
            return;
        if (app.map_name_pha == Starts)
        {
            app.mini_map_alpha = 0;
            app.isNewTown = false;
            if (string.IsNullOrEmpty(app.map_draw_req_name))
            {
                int map = app.scr_hensu[Hensu.MapName];
                app.map_draw_req_name = GetPlaceName(app, map, app.scr_hensu[Hensu.MapArea]);
                if ((uint)(Hensu.AreasVisited + map) < GameLib.VariableCount)
                {
                    app.isNewTown = app.scr_hensu[Hensu.AreasVisited + map] == 0 && GetMapNameEffectID(app, map, 0) != -1;
                    app.scr_hensu[Hensu.AreasVisited + map] = 1;
                }
            }
            (app.map_name_pha, app.map_name_cnt, app.map_name_cnt_ofs) = (Shows, Frames + app.map_name_cnt_ofs, 0);
        }
        DrawPlaceName(app, app.map_name_pha == Fades ? app.map_name_cnt * 100 / FadeFrames : Math.Min(100, (Frames - app.map_name_cnt) * 100 / FadeFrames));
        app.map_name_cnt--;
        if (app.map_name_pha == Fades)
            app.mini_map_alpha = (FadeFrames + 1 - Math.Max(app.map_name_cnt, 1)) * 255 / FadeFrames;
        if (app.map_name_cnt > 0)
            return;
        (app.map_name_pha, app.map_name_cnt) = app.map_name_pha == Shows ? ((sbyte)Fades, FadeFrames) : ((sbyte)0, 0);
        if (app.map_name_pha != 0)
            return;
        (app.map_draw_req_name, app.isTopMsgMapNameSet, app.mini_map_alpha) = ("", false, 255);
        MapNameReset(app);
    }

    /// <summary>On a band that runs out to both sides. Around a new town's name golden light runs out with it.</summary>
    void DrawPlaceName(GameLib app, int alpha)
    {
        const int Y = 96, Height = 56, Half = 300, Gold = 0xFFD75A, Edge = 3;
        if (string.IsNullOrEmpty(app.map_draw_req_name) || alpha <= 0)
            return;
        var dark = alpha * 60 / 100;
        fillRectGradationRGB(VirtualScreen.MiddleX - Half, Y, Half, Height, Rgb.Black, Rgb.Black, 0, dark, 1);
        fillRectGradationRGB(VirtualScreen.MiddleX, Y, Half, Height, Rgb.Black, Rgb.Black, dark, 0, 1);
        if (app.isNewTown)
            foreach (var y in (ReadOnlySpan<int>)[Y - Edge, Y + Height])
            {
                var reach = Half * alpha / 100;
                fillRectGradationRGB(VirtualScreen.MiddleX - reach, y, reach, Edge, Gold, Gold, 0, alpha, 1);
                fillRectGradationRGB(VirtualScreen.MiddleX, y, reach, Edge, Gold, Gold, alpha, 0, 1);
            }
        setFont(0, 30);
        __setColor(app, Rgb.White);
        (app.huti_col, app.huti_alpha) = (Rgb.Black, alpha * 255 / 100);
        drawString_alpha(app, app.map_draw_req_name, VirtualScreen.MiddleX, Y + 12, TextFlg.Outlined | TextFlg.Centred, alpha * 255 / 100);
        setFont(0, 18);
    }
}
