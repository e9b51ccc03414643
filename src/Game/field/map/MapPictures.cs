using CGSYS;
using GDATA;
using Valtena.Engine;

file static class Attributes
{
    /// <summary>
    /// The file of attributes has a head, then a class for each part. The head begins with the number of grounds where there are more of
    /// them than usual; the rest of it says nothing.
    /// </summary>
    public const int Head = 140;

    /// <summary>Classes in the order in which they are numbered.</summary>
    public static readonly byte[] Order =
        [23, 0, 2, 21, 3, 4, 5, 6, 7, 1, 20, 22, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 24, 25, 26, 27, 33, 32, 31];

    /// <summary>Classes have a second form, which parts remember by a bit.</summary>
    public const int SecondForm = 34, SecondFormBit = 0x4000;

    /// <summary>Sheets that come with the highest quality only, for maps that have them.</summary>
    public const string Fine = "_n";
}

/// <summary>
/// The pictures of a map in their slots, and what its parts do to those who walk there. The classes of all parts are turned
/// into numbers in a row, so that one comparison tells whether a cell is free.
/// </summary>
public partial class gameSystem
{
    /// <summary>Frames until the automatic save may come.</summary>
    public long game_q_save_wait;

    /// <summary>Where parts lie on the map's pictures; null for pictures in the order of their parts.</summary>
    MapSheet? groundSheet, thingsSheet;

    /// <summary>How many grounds come before the parts of the layers, where they are more than usual.</summary>
    int manyGrounds;

    /// <summary>Before the grids are read: their cells hold the numbers made here.</summary>
    public void gctrl_map_png_set(GameLib app, int map_no, int pla_no)
    {
        GSYS.route_ctrl_init(1);
        game_q_save_wait = 3;
        app.scr_loop_flg = map_no == 0 ? 1 : 0; // the world is round
        map_chr_img_set(app, map_no);
        app.mini_map_wait = 0;

        var row = MapPictureRow(app, map_no, pla_no);
        NumberParts(app, file_cash_set(app, row[0]) == 0 ? file_cash_size_get(app, 0) : 0);
        image_delete(app, ImageSlot.Map, ImageSlot.MapFine, ImageSlot.Map2, ImageSlot.MapFine2, ImageSlot.Map3, ImageSlot.MapFine3, ImageSlot.MiniMap);
        var files = GDAT.map_ptn_file_tbl[MapFileIdxChgChk(app, gctrl_map_idx_get(app, map_no, pla_no))];
        var (ground, things) = (MapFile.PictureOf(files[MapFile.Ground], MapFile.GroundPicture), MapFile.PictureOf(files[MapFile.Ground], MapFile.ThingsPicture));
        image_set_png(app, ground, ImageSlot.Map, 0);
        image_set_png(app, things, ImageSlot.Map2, 0);
        (groundSheet, thingsSheet) = (MapSheet.Load(ground), MapSheet.Load(things));
        foreach (var (picture, slot) in new[] { (ground + Attributes.Fine, ImageSlot.MapFine), (things + Attributes.Fine, ImageSlot.MapFine2) })
            if (CHK_GSYS.qualityLevel == 2 && Runtime.Current.Resources.Has(picture + ".png"))
                image_set_png(app, picture, slot, 0);
        if (row.Length > 3 && row[3].Length > 0)
            image_set_png(app, row[3], ImageSlot.MiniMap, 0);
        app.map_haba = MapSheet.Columns;
        app.map_png_idx = gctrl_map_png_idx_get(app);
        m_IsMapLoopH = m_IsMapLoopV = m_IsMapLoopAfterH = m_IsMapLoopAfterV = false;
    }

    /// <summary>Numbers the parts by their classes, which any_buff holds.</summary>
    void NumberParts(GameLib app, int length)
    {
        manyGrounds = length > Attributes.Head ? MapWord(app, 0) : 0;
        var classes = new int[app.chgWlk.Length];
        Array.Fill(classes, -1);
        app.chgWlkCnt = (short)Math.Clamp(length - Attributes.Head, 0, classes.Length);
        for (var part = 0; part < app.chgWlkCnt; part++)
            classes[part] = MapByte(app, Attributes.Head + part);
        Array.Clear(app.atrWlk);
        Array.Clear(app.atrWlkCnt);
        Array.Clear(app.atrWlkSta);
        Array.Fill(app.chgWlk, (short)-1);
        app.atrWlkStiStart = 0;

        short next = 0;
        foreach (var kind in Attributes.Order)
            next = NumberClass(app, classes, kind, next);
        SetEmptyClasses(app);
        app.atrCnt_hedge_hit = CountOf(8, 11);
        app.atrCnt_L_hit = CountOf(12, 15);
        app.atrCnt_blk_hit = CountOf(16, 19);

        int CountOf(int first, int last)
        {
            var count = 0;
            for (var kind = first; kind <= last; kind++)
                count += app.atrWlkCnt[kind];
            return count;
        }
    }

    static short NumberClass(GameLib app, int[] classes, int kind, short next)
    {
        var first = app.atrWlkSta[kind] = next;
        for (var part = 0; part < app.chgWlkCnt; part++)
            if (classes[part] == kind || classes[part] == kind + Attributes.SecondForm)
            {
                if (kind == 20 && app.atrWlk[1] == 0 && next >= 1)
                    app.atrWlk[1] = next; // without walls of class 1 those of class 20 begin what blocks
                app.chgWlk[part] = (short)(classes[part] == kind ? next : next | Attributes.SecondFormBit);
                next++;
            }
        var count = (short)(next - first);
        if (kind == 0)
        {
            next++; // a number that no part has
            (app.atrWlk[PartClass.Floor], app.atrWlkCnt[PartClass.Floor]) = (next, (short)(count + 1));
        }
        else if (count == 0)
            app.atrWlk[kind] = kind == 22 ? next : app.atrWlk[kind];
        else
        {
            app.atrWlkCnt[kind] = count;
            app.atrWlk[kind] = kind == 23 ? next : (short)(next - 1);
            if (kind == 23)
                app.atrWlkStiStart = first;
        }
        return next;
    }

    /// <summary>Classes without parts get an end too, so that all comparisons hold.</summary>
    static void SetEmptyClasses(GameLib app)
    {
        const short None = GameLib.MostParts - 1;
        var (end, count) = (app.atrWlk, app.atrWlkCnt);
        if (end[21] == 0)
        {
            end[21] = (short)(end[3] - count[3]);
            if (end[21] <= 0)
                end[21] = end[7] != 0 ? end[7] : None;
        }
        if (end[20] == 0)
            end[20] = end[7] != 0 ? end[7] : end[21];
        if (end[1] == 0)
            end[1] = end[20] != None ? end[20] : end[0];
        if (count[3] >= 1 && count[1] == 0)
        {
            if (end[3] < end[1])
                end[1] = end[0];
            if (count[21] == 0 && end[0] < end[21])
                end[21] = end[0];
        }
        if (end[2] == 0)
            end[2] = end[1];

        var corners = end.AsSpan(12, 4);
        if (corners[0] > corners[3])
        {
            short highest = 0;
            foreach (var one in corners)
                highest = Math.Max(highest, one);
            corners.Replace((short)0, highest);
        }
        var last = (short)(end[22] + 1);
        foreach (ref var one in end.AsSpan(8, 12))
            last = one = one == 0 ? last : one;
    }

    public void map_chr_img_free(GameLib app) => image_delete(app, ImageSlot.Party, ImageSlot.People, ImageSlot.SinglePeople, ImageSlot.MorePeople, ImageSlot.StillMorePeople, ImageSlot.Robot);

    /// <summary>Frees the captions of soft keys.</summary>
    public void app_image_delate(GameLib app)
    {
        for (var i = 0; i < FieldLabels; i++)
        {
            if (shared_data.sys_tex_font[i] >= 0)
                deleteTexture2(shared_data.sys_tex_font[i]);
            shared_data.sys_tex_font[i] = -1;
        }
    }
}
