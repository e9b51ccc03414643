using GDATA;
using Valtena.Engine;

file static class Grid
{
    public const int First = gameSystem.GameLib.BattleSide, Width = 3, Cells = 9;

    /// <summary>The cells that a size covers, counted from its upper left one.</summary>
    public static ReadOnlySpan<int> Covered(int size) => size switch
    {
        EnemySize.Square or EnemySize.Square2 => [0, 1, 3, 4],
        EnemySize.All => [0, 1, 2, 3, 4, 5, 6, 7, 8],
        EnemySize.Row => [0, 1, 2],
        EnemySize.Column => [0, 3, 6],
        EnemySize.Beside => [0, 1],
        EnemySize.Behind => [0, 3],
        _ => [0],
    };

    /// <summary>Where its upper left cell can be.</summary>
    public static ReadOnlySpan<int> Anchors(int size) => size switch
    {
        EnemySize.Square or EnemySize.Square2 => [0, 1, 3, 4],
        EnemySize.All => [0],
        EnemySize.Row => [0, 3, 6],
        EnemySize.Column => [0, 1, 2],
        EnemySize.Beside => [0, 1, 3, 4, 6, 7],
        EnemySize.Behind => [0, 1, 2, 3, 4, 5],
        _ => [0, 1, 2, 3, 4, 5, 6, 7, 8],
    };
}

/// <summary>The nine areas of the enemies: who covers which, where there is room, and how enemies and members move by one.</summary>
public partial class gameSystem
{
    /// <summary>All areas are free.</summary>
    public void BtlEmyAreaDataDeleteAll(GameLib app) => Array.Fill(app.area_emy_idx_tbl, (sbyte)-1);

    /// <summary>Marks the areas that an enemy covers.</summary>
    public void BtlEmyAreaDataSet(GameLib app, int area, int emyIdx, int emySize)
    {
        if (emySize == EnemySize.All)
            area = Grid.First;
        foreach (var cell in Grid.Covered(emySize))
            if ((uint)(area - Grid.First + cell) < Grid.Cells)
                app.area_emy_idx_tbl[area - Grid.First + cell] = (sbyte)emyIdx;
    }

    /// <summary>Frees them.</summary>
    public void BtlEmyAreaDataDelete(GameLib app, int idx) => app.area_emy_idx_tbl.AsSpan().Replace((sbyte)idx, (sbyte)-1);

    /// <summary>How many it covers.</summary>
    public int BtlEmyAreaPlacedCount(GameLib app, int emyIdx) => app.area_emy_idx_tbl.AsSpan().Count((sbyte)emyIdx);

    /// <summary>Nobody covers an area. With a size, whoever has another one is not in the way; with hpChkFlg, nobody who has fallen is.</summary>
    public bool IsBtlEmyAreaFree(GameLib app, int area, int mode, int size, bool hpChkFlg)
    {
        if ((uint)(area - Grid.First) >= Grid.Cells)
            return false;
        int enemy = app.area_emy_idx_tbl[area - Grid.First];
        return enemy < Grid.First || IsNotInTheWay(app, enemy, size, hpChkFlg);
    }

    static bool IsNotInTheWay(GameLib app, int enemy, int size, bool hpChkFlg)
        => hpChkFlg && app.btl_chr_hp[enemy] < 1 || size != -1 && ((app.btl_chr_flg2[enemy] & BtlFlg2.Doll) != 0 || app.btl_chr_size[enemy] != size);

    /// <summary>The enemy that was put on an area.</summary>
    public int BtlTopAreaEmyIdxGet(GameLib app, int area)
        => Array.IndexOf(app.mon_set_area_tbl, (short)area) is >= 0 and var enemy ? app.btl_ply_max + enemy : -1;

    /// <summary>The same as IsBtlEmyAreaFree, for the areas that enemies were put on.</summary>
    public bool IsBtlEmyTopAreaFree(GameLib app, int area, int mode, int size, bool hpChkFlg)
    {
        if (area < Grid.First)
            return false;
        if (size == EnemySize.Column && area is >= 12 and <= 14)
            area -= Grid.Width;
        var enemy = BtlTopAreaEmyIdxGet(app, area);
        return enemy == -1 || IsNotInTheWay(app, enemy, size, hpChkFlg);
    }

    /// <summary>Nobody covers several.</summary>
    public bool IsBtlEmyAreaFreeMulti(GameLib app, int area, int mode, int size, int areaOfs, int chkValue, bool hpChkFlg)
    {
        for (var i = 0; i < chkValue; i++)
            if (!IsBtlEmyAreaFree(app, area + i * areaOfs, mode, size, hpChkFlg))
                return false;
        return chkValue > 0;
    }

    /// <summary>No enemy was put on several.</summary>
    public bool IsBtlEmyTopAreaFreeMulti(GameLib app, int area, int mode, int size, int areaOfs, int chkValue, bool hpChkFlg)
    {
        for (var i = 0; i < chkValue; i++)
            if (!IsBtlEmyTopAreaFree(app, area + i * areaOfs, mode, size, hpChkFlg))
                return false;
        return chkValue > 0;
    }

    bool HasRoom(GameLib app, int anchor, int size, bool hpChkFlg)
    {
        foreach (var cell in Grid.Covered(size))
            if (!IsBtlEmyAreaFree(app, Grid.First + anchor + cell, 0, -1, hpChkFlg))
                return false;
        return true;
    }

    /// <summary>There is room for one of this size.</summary>
    public bool IsBtlEmyCanPlaced(GameLib app, int emySize, int emyIdx, bool hpChkFlg)
    {
        if (emySize == EnemySize.All && emyIdx != 0)
            return false;
        foreach (var anchor in Grid.Anchors(emySize))
            if (HasRoom(app, anchor, emySize, hpChkFlg))
                return true;
        return false;
    }

    /// <summary>The area for a new enemy; -1 for none.</summary>
    public int BtlEmySetAreaGet(GameLib app, int size, int mon_idx, int emyTaisuu)
    {
        const int Tries = 49;
        if (!IsBtlEmyCanPlaced(app, size, mon_idx, false))
            return -1;
        if (mon_idx == 0 && emyTaisuu <= 1)
            return AreaOfLoneEnemy(size);
        for (var i = 0; i < Tries; i++)
            if (DrawAnchor(app, size) is >= 0 and var anchor)
                return Grid.First + anchor;
        return -1;
    }

    /// <summary>Where an enemy stands that comes alone.</summary>
    static int AreaOfLoneEnemy(int size) => size switch
    {
        EnemySize.All => 9,
        EnemySize.Row or EnemySize.Beside => 12,
        EnemySize.Column or EnemySize.Behind => 10,
        _ => 13,
    };

    /// <summary>A cell by chance; -1 when there is no room on it.</summary>
    int DrawAnchor(GameLib app, int size)
    {
        if (size == EnemySize.One)
        {
            var cell = srnd(app) % Grid.Width * Grid.Width;
            cell += srnd(app) % Grid.Width;
            return HasRoom(app, cell, size, false) && (cell % Grid.Width != 0 || IsLeftColumnOpen(app, cell)) ? cell : -1;
        }
        var anchors = Grid.Anchors(size);
        // Others begin in the first cell that has room for them
        if (size is not (EnemySize.Square or EnemySize.Row or EnemySize.Column or EnemySize.Beside or EnemySize.Behind))
        {
            foreach (var first in anchors)
                if (HasRoom(app, first, size, false))
                    return first;
            return -1;
        }
        var anchor = anchors[srnd(app) % anchors.Length];
        return HasRoom(app, anchor, size, false) ? anchor : -1;
    }

    /// <summary>In the left column single enemies would hide behind larger ones on their right.</summary>
    bool IsLeftColumnOpen(GameLib app, int cell)
    {
        var right = Grid.First + cell + 1;
        var (first, count) = (cell / Grid.Width) switch { 0 => (0, 1), 1 => (-1, 2), _ => (-1, 1) };
        return IsBtlEmyTopAreaFreeMulti(app, right + first * Grid.Width, 0, EnemySize.Square, Grid.Width, count, false)
            && IsBtlEmyTopAreaFree(app, right, 0, EnemySize.Beside, false);
    }

    /// <summary>Where an enemy of a size stands on an area (0 to 8): x, y or z.</summary>
    public float BtlEmyPositionDataGet(GameLib app, int emy_idx, int area, int pos, int size)
    {
        const float Narrow = 1.5f;
        const int NarrowX = 3;
        var column = pos == 0 && (float)screen_width / screen_height <= Narrow ? NarrowX : pos;
        var block = area >= Grid.Cells ? 0 : size switch
        {
            EnemySize.Square => 1,
            EnemySize.Column => 2,
            EnemySize.Row => 3,
            EnemySize.All => 4,
            EnemySize.Square2 => 5,
            EnemySize.Behind => 6,
            EnemySize.Beside => 7,
            _ => 0,
        };
        var row = area + Grid.Cells * block;
        if ((uint)row >= (uint)GDAT.btl_emy_pos_dat.GetLength(0))
            return 0;
        var place = GDAT.btl_emy_pos_dat[row, column];
        if (emy_idx < 0 || column == NarrowX || (app.btl_chr_flg2[emy_idx] & BtlFlg2.Doll) != 0)
            return place;
        if (emy_idx >= GameLib.BattleSide)
            place += pos switch { 0 => app.emy_step_aside[emy_idx - GameLib.BattleSide], 2 => app.emy_step_near[emy_idx - GameLib.BattleSide], _ => 0 };
        int model = app.btl_chr_img_no[emy_idx];
        return (uint)model < (uint)GDAT.emy_pos_hosei.Length ? place + GDAT.emy_pos_hosei[model][pos] : place;
    }

    /// <summary>The scale of all figures.</summary>
    public float BtlEmyUnionDefaultSizeGet(GameLib app, int mode) => 4;

    // By one area: 1 left, 2 right, 3 to the front, 4 to the back

    /// <summary>Moves an enemy by one area.</summary>
    public void BtlEmyPostionMove(GameLib app, int idx, int moveMode)
    {
        if (IsBtlPlayer(app, idx) || moveMode is < 1 or > 4)
            return;
        int size = app.btl_chr_size[idx], from = app.btl_chr_area[idx] - Grid.First;
        var isSideways = moveMode <= 2;
        if (size is EnemySize.All or 6 or 7 or 8 or 9 || size == EnemySize.Row && isSideways || size == EnemySize.Column && !isSideways)
            return;
        var step = moveMode switch { 1 => -1, 2 => 1, 3 => -Grid.Width, _ => Grid.Width };
        if (!Grid.Anchors(size).Contains(from + step) || isSideways && from / Grid.Width != (from + step) / Grid.Width || !CanEnter(app, idx, from + step, size))
            return;
        GoToArea(app, idx, Grid.First + from + step);
    }

    /// <summary>An enemy leaves its area for a free one.</summary>
    void GoToArea(GameLib app, int idx, int area)
    {
        BtlEmyAreaDataDelete(app, idx);
        app.btl_chr_area[idx] = app.mon_set_area_tbl[idx - app.btl_ply_max] = (short)area;
        BtlEmyAreaDataSet(app, area, idx, app.btl_chr_size[idx]);
        MakeRoomFor(app, idx - app.btl_ply_max);
        MoveToArea(app, idx);
        BtlEmyDropEfectMoveChk(app, idx);
        if (app.com_set_selUse == idx - app.btl_ply_max)
            (app.com_set_selUse, app.com_set_area_check) = (-1, -1);
    }

    /// <summary>Its figure goes to where it stands now.</summary>
    void MoveToArea(GameLib app, int idx)
    {
        const int Frames = 16;
        BtlObjPositionChgReq(app, idx, At(0), At(1), At(2), GDAT.btl_cam_dat[0, 6], Frames, 0, 0);

        float At(int coordinate) => BtlEmyPositionDataGet(app, idx, app.btl_chr_area[idx] - Grid.First, coordinate, app.btl_chr_size[idx]);
    }

    bool CanEnter(GameLib app, int idx, int anchor, int size)
    {
        foreach (var cell in Grid.Covered(size))
            if (app.area_emy_idx_tbl[anchor + cell] != idx && !IsBtlEmyAreaFree(app, Grid.First + anchor + cell, 0, -1, false))
                return false;
        return true;
    }

    /// <summary>Moves a member by one area, to the front or to the back.</summary>
    public void BtlCharaPostionMove(GameLib app, int idx, int moveMode)
    {
        const float View = 20;
        if (!IsBtlPlayer(app, idx) || moveMode is not (3 or 4))
            return;
        var area = app.btl_chr_area[idx] + (moveMode == 3 ? -Grid.Width : Grid.Width);
        if ((uint)area >= Grid.Cells || BtlAreaChrGet(app, area) != -1)
            return;
        app.btl_chr_area[idx] = (short)area;
        for (var i = 0; i < 3; i++)
            app.btl_chr_pos_dat[idx, i] = GetBtlchrPosData(app, area, i);
        BtlObjPositionChgReq(app, idx, app.btl_chr_pos_dat[idx, 0], app.btl_chr_pos_dat[idx, 1], app.btl_chr_pos_dat[idx, 2], View, 0, 0, 0);
    }

    /// <summary>What lies where an enemy comes to stand flies to the party, one thing after the other.</summary>
    public void BtlEmyDropEfectMoveChk(GameLib app, int idx)
    {
        const float Between = 0.25f;
        if (app.sys_save[SysByte.DropsStay] != 0)
            return;
        var flying = 0;
        for (var cell = 0; cell < Grid.Cells; cell++)
            for (var item = 0; app.area_emy_idx_tbl[cell] == idx && item < app.get_item_cnt; item++)
                if (app.isGetItemEfeLoad[item] && (app.getItemEfeArea[item, 0] == Grid.First + cell || app.getItemEfeArea[item, 1] == Grid.First + cell))
                    FlyToParty(app, item, Between * flying++);
    }

    /// <summary>All that still lies there when the panels of the result come and would hide it.</summary>
    void CollectDrops(GameLib app)
    {
        const float Between = 0.08f;
        var flying = 0;
        for (var item = 0; item < app.get_item_cnt; item++)
            if (app.isGetItemEfeLoad[item])
                FlyToParty(app, item, Between * flying++);
    }

    void FlyToParty(GameLib app, int item, float wait)
    {
        const float Flight = 0.5f;
        if (app.getItemEfeObj[item].OrNull()?.Add<DropItemMove>() is { } way)
            (way.wait, way.moveTime, way.plyspd, way.target) = (wait, Flight, ply_speed, PlaceOf(0)?.LocalPosition ?? PlaceOfParty(app, 0));
        app.isGetItemEfeLoad[item] = false;
        app.getItemEfeArea[item, 0] = app.getItemEfeArea[item, 1] = 0;
    }
}
