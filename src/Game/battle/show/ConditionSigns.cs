using GDATA;

/// <summary>What fighters suffer and enjoy, as icons beside their gauges. More than fit take turns.</summary>
public partial class gameSystem
{
    /// <summary>Icons of a page, and the frames that it is shown.</summary>
    const int SignsOfPage = 6, PageFrames = 180;

    /// <summary>Icons of an enemy's row, and how much higher the next row is.</summary>
    const int SignsOfRow = 3, SignHeight = 22;

    /// <summary>Gauges, elements and conditions of enemies and called fighters, while they help to choose or change.</summary>
    public void BtlScreenStatusDraw(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        Span<GaugePlace> places = stackalloc GaugePlace[GameLib.BattleSide];
        HangGauges(app, places);
        foreach (var area in btlEmyStatusDrawAreaOrder)
            if (BtlAreaChrGet(app, area) is >= 0 and var enemy && (app.btl_chr_hp[enemy] > 0 || (app.btl_chr_flg[enemy] & BtlFlg.Dying) != 0)
                && app.btl_chr_alpha[enemy] >= 1 && IsEmyStatusDraw(app, enemy))
                DrawEnemyStatus(app, enemy, places[enemy - app.btl_ply_max]);
        var isChoosing = app.btl_pha == BtlPha.Command ? IsMemberChoosing(app, actor) : app.btl_pha == BtlPha.ChooseFriend && app.tap_key_select;
        for (var called = FightersOfParty(app); called < app.btl_ply_max; called++)
            if (app.btl_chr_hp[called] >= 1 && (isChoosing || app.dam_bar_write_flg[called]))
                BtlShoukanStatusDraw(app, called);
    }

    bool IsMemberChoosing(GameLib app, int actor) => actor >= 0 && (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) == 0 && IsBtlPlayer(app, actor);

    /// <summary>An enemy's gauge is shown: it changes, or the player chooses.</summary>
    public bool IsEmyStatusDraw(GameLib app, int idx) => app.dam_bar_write_flg[idx] || app.btl_pha switch
    {
        BtlPha.ChooseEnemy => app.tap_key_select,
        BtlPha.Command => IsMemberChoosing(app, GetActQueHeadChara(app)),
        _ => false,
    };

    /// <summary>The room that an enemy's conditions take below its gauge.</summary>
    int HeightOfSigns(GameLib app, int fighter)
        => (Math.Min(CountSigns(app, fighter, app.btl_chr_stat[fighter]), SignsOfPage) + SignsOfRow - 1) / SignsOfRow * SignHeight;

    void DrawEnemyStatus(GameLib app, int enemy, GaugePlace place) => BtlEmyDataDraw(app, enemy, place.X - screen_ofx, place.Y - screen_ofy);

    /// <summary>A called fighter's.</summary>
    public void BtlShoukanStatusDraw(GameLib app, int idx)
    {
        const int Lowest = 499, IconSize = 50, Width = 56;
        int x = app.btl_chr_down_x[idx] - screen_ofx + app.btl_chr_pos_ofs_x[idx], y = Math.Min(app.btl_chr_down_y[idx] - screen_ofy - 10, Lowest);
        draw_ptn_sub2(app, GDAT.emyZokuIconTbl[app.btl_ply_zoku[idx]], x - 42, y - 12, IconSize, IconSize, 0, 100, 100);
        stat_gauge_draw_sub(app, app.btl_chr_hp_write[idx], app.btl_chr_hp_max[idx], x - 14, y, 0, PictureWidth, Width, 100, 100);
        BtlChangeStatusDraw(app, idx, x - 14, y + 6, app.btl_chr_stat[idx]);
    }

    /// <summary>The icons of a fighter's conditions: changed values, resistances, ailments with their turns, boons.</summary>
    public void BtlChangeStatusDraw(GameLib app, int idx, int x, int y, int stat)
    {
        var count = CountSigns(app, idx, stat);
        if (count == 0)
            return;
        DrawSigns(app, idx, stat, new Signs(this, app, idx, x, y, count, areNumbers: false));
        DrawSigns(app, idx, stat, new Signs(this, app, idx, x, y, count, areNumbers: true)); // the next icon would lie over them
    }

    void DrawSigns(GameLib app, int idx, int stat, Signs signs)
    {
        for (var value = 0; value < BtlValue.Count; value++)
        {
            var isLowered = (stat & GDAT.stat_down_flg_list[value]) != 0;
            if (isLowered || (stat & GDAT.stat_up_flg_list[value]) != 0)
                signs.Add(SignOfChange(app, idx, value, isLowered));
        }
        for (var ailment = 0; ailment < GDAT.stat_draw_list.Length; ailment++)
            if (Resists(app, stat, idx, ailment))
                signs.Add(GDAT.stat_darw_ticon_tbl[4 * ailment + GetTaiseiValueIdx(app, idx, ailment)]);
        for (var ailment = 0; ailment < GDAT.stat_draw_list.Length; ailment++)
            if ((stat & GDAT.stat_draw_list[ailment]) != 0)
                signs.Add(GDAT.stat_darw_icon_tbl[ailment], GetBtlRemainingStatusCounter(app, idx, GDAT.sta_ijyou_tim_flg_tbl[ailment]));
        foreach (var mark in boonMarks)
            if (HasBoon(app, idx, mark))
                signs.Add(mark.Icon);
    }

    int CountSigns(GameLib app, int idx, int stat)
    {
        var count = 0;
        for (var group = 0; group < 3; group++)
            count += st_icon_draw_num_get(app, stat, group, idx);
        return count;
    }

    /// <summary>There are pictures for one step and for two.</summary>
    int SignOfChange(GameLib app, int idx, int value, bool isLowered)
    {
        var rank = Math.Clamp(GetBtlStatUpdownRank(app, idx, GDAT.stat_get_tbl[value]), 1, 2);
        return GDAT.stat_icon_list[2 * rank - 2 + (isLowered ? 1 : 0)] + value;
    }

    /// <summary>Puts icons in their places, one after the other, and leaves out those whose turn it is not.</summary>
    ref struct Signs(gameSystem core, GameLib app, int idx, int x, int y, int count, bool areNumbers)
    {
        const int OfMember = 5;

        readonly int alpha = core.OpacityOfStatus(app, idx);
        readonly int first = SignsOfPage * (app.sysTim / PageFrames % ((count + SignsOfPage - 1) / SignsOfPage));
        readonly bool isSplit = idx < app.btl_ply_max && count >= SignsOfPage, isFirstPart = app.sysTim % (3 * PageFrames) < PageFrames;
        int number;

        public void Add(int icon, int turns = -1)
        {
            const int Size = 50, Digits = 7;
            var place = number++ - first;
            if (place is < 0 or >= SignsOfPage || isSplit && isFirstPart != number <= OfMember)
                return;
            var (left, top) = core.GetStatusIconPos(app, idx, x, y, count, place, false);
            if (!areNumbers)
                core.draw_ptn_sub2(app, icon, left, top, Size, Size, 0, alpha, 100);
            else if (turns >= 0)
                core.draw_kazu_img_sub(app, turns, 1, left + 26, top + 12, Size, Size, 0, Digits, 0, 0, 0, alpha);
        }
    }

    /// <summary>The place of an icon among so many.</summary>
    public (int X, int Y) GetStatusIconPos(GameLib app, int idx, int x, int y, int statDrawValue, int statDrawNow, bool isStatUpDown)
        => idx < app.btl_ply_max ? GetChrStatusIconPos(app, x, y, statDrawValue, statDrawNow) : GetEmyStatusIconPos(app, x, y, statDrawValue, statDrawNow, isStatUpDown);

    /// <summary>Rows of five.</summary>
    public (int X, int Y) GetChrStatusIconPos(GameLib app, int x, int y, int statDrawValue, int statDrawNow) => (x + statDrawNow % 5 * 38, y);

    /// <summary>Rows of three, with their middle at x, growing upwards.</summary>
    public (int X, int Y) GetEmyStatusIconPos(GameLib app, int x, int y, int statDrawValue, int statDrawNow, bool isStatUpDown)
    {
        const int Width = 30;
        var rest = statDrawValue % SignsOfRow;
        var left = statDrawValue - statDrawNow > rest ? SignsOfRow : rest;
        return (x + statDrawNow % SignsOfRow * Width - left * Width / 2, y - statDrawNow / SignsOfRow * SignHeight);
    }

    /// <summary>The ailment whose icon a condition from 10 to 18 has.</summary>
    public int GetStatDrawIdx(GameLib app, int statusIdx) => GDAT.stat_chk_tbl_idx[statusIdx - 10];

    /// <summary>The level of a resistance, 0 to 3.</summary>
    public int GetTaiseiValueIdx(GameLib app, int chrIdx, int taiseiIdx)
    {
        var levels = GDAT.taiseiLvLineValue;
        for (var level = 0; level < levels.Length; level++)
            if (app.btl_chr_taisei_value[chrIdx, taiseiIdx] <= levels[level])
                return level;
        return levels.Length - 1;
    }

    // For displays that show changed values and ailments by turns

    /// <summary>The changed values are shown now, of so many beside so many ailments.</summary>
    public bool IsBtlStatusUpdownDraw(GameLib app, int idx, int statUpdownValue, int ijyouValue)
        => statUpdownValue != 0 && (ijyouValue == 0 || HasRoomForAll(app, idx, statUpdownValue + ijyouValue) || !IsTurnOfAilments(app, idx, ijyouValue));

    /// <summary>The ailments are.</summary>
    public bool IsBtlStatusIjyouDraw(GameLib app, int idx, int statUpdownValue, int ijyouValue)
        => ijyouValue != 0 && (statUpdownValue == 0 || HasRoomForAll(app, idx, statUpdownValue + ijyouValue) || IsTurnOfAilments(app, idx, ijyouValue));

    static bool HasRoomForAll(GameLib app, int idx, int count) => count < (idx < app.btl_ply_max ? 6 : 5);

    static bool IsTurnOfAilments(GameLib app, int idx, int ailments)
        => idx < app.btl_ply_max && ailments > 5 ? app.sysTim % (3 * PageFrames) < 2 * PageFrames : app.sysTim % (2 * PageFrames) < PageFrames;

    /// <summary>The page of ailments that is shown; 0 also while the changed values are.</summary>
    public int GetStatusIjouDrawPage(GameLib app, int statUpdownValue, int ijyouValue)
    {
        const int RoomForAll = 4;
        var pages = (ijyouValue + SignsOfPage - 1) / SignsOfPage;
        var rounds = pages + (statUpdownValue != 0 && statUpdownValue + ijyouValue > RoomForAll ? 1 : 0);
        return Num.Mod(app.sysTim / PageFrames, rounds) is var page && page < pages ? page : 0;
    }
}
