file static class Look
{
    public const int Frames = 4, CountsPerFrame = 10, Counts = Frames * CountsPerFrame;

    /// <summary>Pictures: below 8 the party, then people (PlacePeople), then things, at their end a machine and the ships, and after them more people of places.</summary>
    public const int Machine = 74, Ship = 75, Airship = 76;

    /// <summary>How many rows further the party's diagonals stand, and how somebody looks who stands still.</summary>
    public const int Diagonal = 20, IdleParty = 10, IdlePartyDiagonal = 29, IdlePeople = 16;

    /// <summary>Instead of a row, a single pattern for everything.</summary>
    public const int Fixed = 0x8000;

    public const int Mirrored = 4;
}

/// <summary>How somebody looks who walks, stands, or looks the other way.</summary>
public partial class gameSystem
{
    /// <summary>The pattern of a picture by facing and counter.</summary>
    public int chr_pat_get(GameLib app, int chr, int muki, int cnt)
    {
        int row = app.image_ptn[chr];
        if (muki > Direction.Down && (row & Look.Fixed) == 0)
            row += chr < 8 ? Look.Diagonal : chr is Look.Ship or Look.Airship ? 1 : 0;
        return chr_pat_get_sub(app, row, muki, cnt);
    }

    public int chr_pat_get_sub(GameLib app, int pat, int muki, int cnt)
        => (pat & Look.Fixed) != 0 ? pat & ~Look.Fixed & 0xFFFF : chr_ptn_tbl[pat][(muki & 3) * Look.Frames + cnt / Look.CountsPerFrame];

    public int gchr_idling_ofs_get(int chr, int muki)
        => chr < 8 ? muki > Direction.Down ? Look.IdlePartyDiagonal : Look.IdleParty : PlacePeople.IsPerson(chr) ? Look.IdlePeople : 0;

    /// <summary>The next picture of a character's walk.</summary>
    public void gchr_ptn_add(GameLib app, int num, int add)
    {
        int image = app.gchr_image_num[num], row = app.image_ptn[image];
        if ((row & Look.Fixed) != 0 || (app.gchr_flg[num] & ChrFlg.Idle) != 0)
            return;
        if ((app.gchr_flg[num] & ChrFlg.HopsFast) != 0)
            add = (app.gchr_flg2[num] & ChrFlg2.OwnHopWait) != 0 ? app.gchr_pyon_wait_add[num] : 2 * add;
        if (num <= 7 && app.scr_flg[Flg.Vehicle] != Vehicle.Airship && app.scr_msg_wait == 0 && IsDashShoesOn(app, false) && Scr_lock_chk(app) == 0 && !IsIdling(app, num))
            add *= 3;
        if (GetAnimationStopFlag(app))
            add = 0;
        var count = (app.gchr_ptn_cnt[num] + add) % Look.Counts;
        app.gchr_ptn_cnt[num] = (sbyte)(chr_ptn_tbl[row][(app.gchr_muki[num] & 3) * Look.Frames + count / Look.CountsPerFrame] == -1 ? 0 : count);
    }

    /// <summary>Whether everybody stands still.</summary>
    public bool GetAnimationStopFlag(GameLib app) => app.scr_flg[Flg.AnimationStop] != 0;

    public bool IsIdling(GameLib app, int num)
    {
        if (num == app.plyIdx && IsRailMove())
            return m_IsIdlingRailMove;
        if (Strolls(app, num)) // every few pixels he is where he wanted to go
            return app.gchr_think_cnt[num] != 0 || app.scr_msg_idx != -1 || app.scr_msg_wait != 0;
        if (StandsStill(app, num) && !(app.gchr_image_num[num] == 1 && app.mini_map_wait != 0))
            return true;
        return (app.gchr_flg[num] & (ChrFlg.Idle | ChrFlg.OnIce)) != 0;
    }

    /// <summary>People, who look to the right as their own mirror image.</summary>
    public bool IsDMapIdlingChr(int chrID) => PlacePeople.IsPerson(chrID) || Array.IndexOf(dmapIdlingChk, chrID) >= 0;

    public bool IsGchrHantenMuki(int muki) => muki is Direction.Right or Direction.UpRight or Direction.DownRight;

    public void gchr_trans_mode_set(GameLib app, int num)
    {
        var isMirrored = app.gchr_image_num[num] is >= Look.Machine and <= Look.Airship && IsGchrHantenMuki(app.gchr_muki[num])
            || (app.gchr_flg2[num] & ChrFlg2.Mirrored) != 0;
        app.trans_mode = (short)(app.gchr_ang[num] + (isMirrored ? Look.Mirrored : 0));
    }

    /// <summary>The distance of two points in whole pixels.</summary>
    public static int get_distance(int x1, int y1, int x2, int y2)
        => (int)Math.Round(Math.Sqrt((double)(x1 - x2) * (x1 - x2) + (double)(y1 - y2) * (y1 - y2)));

    /// <summary>The part of the map at a place: of the ground (0), of what lies on it (1), of what covers people.</summary>
    public int map_ptn_no_get(GameLib app, int x, int y, int layer, int ptnSt, int ptnEd, bool isAniPtn)
    {
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
        if (x < app.scr_min_x || y < app.scr_min_y || x >= app.scr_max_x || y >= app.scr_max_y || !IsOnMap(app, column, row))
            return 0;
        var part = layer < 1 ? app.map_data_put[column][row] & 0xFFFF : layer == 1 ? getMapExData(app, column, row, ptnSt, ptnEd) : app.map_ex2_data[column][row];
        return isAniPtn && !app.map_convert_flg ? MovingNow(app, part, layer < 1, app.mapTim) : part;
    }
}
