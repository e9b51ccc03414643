using Valtena.Engine;

/// <summary>
/// Whoever is under the mouse, himself or his face on the strip of turns, lights up and is named. While the player aims, the aim goes to
/// him, so that a click strikes. Only a mouse that moves finds somebody: nothing changes by itself below a resting one.
/// </summary>
public partial class gameSystem
{
    int pointedFighter = -1, faceUnderMouse = -1, areaUnderMouse = -1;
    (int X, int Y) fighterPointedFrom;

    /// <summary>-1 for nobody.</summary>
    internal int PointedFighter => faceUnderMouse >= 0 ? faceUnderMouse : pointedFighter;

    /// <summary>The strip of turns tells in every frame whose face is under the mouse; -1 for none.</summary>
    public void PointAtFace(GameLib app, int fighter) => faceUnderMouse = IsChoosing(app) ? fighter : -1;

    static bool IsChoosing(GameLib app) => !app.btl_auto_flg && app.btl_pha is BtlPha.Command or BtlPha.ChooseEnemy or BtlPha.ChooseFriend && !RoREZ.Driver.IsDialogRunning;

    void FindPointedFighter(GameLib app)
    {
        var input = Runtime.Current.Input;
        var place = PlaceOnScreen(input.MousePlace);
        var hasMoved = place != fighterPointedFrom;
        fighterPointedFrom = place;
        var fighter = input.IsMouseLeading && IsChoosing(app) ? FighterAt(app, place.X, place.Y) : -1;
        if (fighter != pointedFighter)
            pointedFighter = hasMoved ? fighter : -1;
        if (app.btl_pha == BtlPha.Command && pointedFighter >= app.btl_ply_max)
            AddKeyOfEnemy(app, pointedFighter);
    }

    // An enemy who is clicked before any command: that is an attack, aimed at him

    const int KeyOfEnemies = 38;

    int clickedArea = -1;

    void AddKeyOfEnemy(GameLib app, int enemy)
    {
        const int EndOfButtons = 125;
        int width = app.btl_chr_width[enemy], height = app.btl_chr_height[enemy], x = app.btl_chr_down_x[enemy] + app.btl_chr_pos_ofs_x[enemy] - width / 2 - screen_ofx;
        var left = Math.Max(x, EndOfButtons);
        if (x + width > left)
            sys_key_req(KeyOfEnemies, left, app.btl_chr_down_y[enemy] - height - screen_ofy, x + width - left, height);
    }

    void TakeClickOnEnemy(GameLib app)
    {
        clickedArea = (app.joyOldOffTrg & 1L << KeyOfEnemies) != 0 && pointedFighter >= app.btl_ply_max ? app.btl_chr_area[pointedFighter] : -1;
        if (clickedArea >= 0)
            app.joyOldOffTrg |= GDATA.GDAT.b_key_on_chk_tbl[0][BtlChoice.Attack];
    }

    void AimAtClicked(GameLib app)
    {
        if (clickedArea >= 0 && !IsBtlAtkRangeTypeZen(app))
            AimAtArea(app, FirstCellOf(BtlAtkRangeTyepGet(app), clickedArea));
        clickedArea = -1;
    }

    /// <summary>The nearest of those whose figure is there. Who aims at one side does not mean the other.</summary>
    int FighterAt(GameLib app, int x, int y)
    {
        const int Slim = 80, Percent = 100;
        var found = -1;
        var (first, end) = (app.btl_pha == BtlPha.ChooseEnemy ? app.btl_ply_max : 0, app.btl_pha == BtlPha.ChooseFriend ? app.btl_ply_max : app.btl_chr_max);
        for (var fighter = first; fighter < end; fighter++)
        {
            if (app.btl_chr_area[fighter] < 0 || BtlChrObjIdxGet(app, fighter) < 0 || app.btl_chr_hp_write[fighter] < 1 && !IsBtlPlayer(app, fighter))
                continue;
            int middle = app.btl_chr_down_x[fighter] + app.btl_chr_pos_ofs_x[fighter], feet = app.btl_chr_down_y[fighter];
            if (Math.Abs(x - middle) <= app.btl_chr_width[fighter] * Slim / Percent / 2 && y <= feet && y >= feet - app.btl_chr_height[fighter]
                && (found < 0 || feet > app.btl_chr_down_y[found]))
                found = fighter;
        }
        return found;
    }

    /// <summary>The aim goes to what the mouse has just come to: a cell of the panel, or a figure.</summary>
    void AimWithMouse(GameLib app, int firstKey, int firstArea)
    {
        var area = pointedKey >= firstKey && pointedKey < firstKey + GameLib.BattleSide ? pointedKey - firstKey + firstArea
            : PointedFighter is >= 0 and var fighter && fighter >= app.btl_ply_max == firstArea > 0 ? FirstCellOf(BtlAtkRangeTyepGet(app), app.btl_chr_area[fighter])
            : -1;
        if (area == areaUnderMouse)
            return;
        areaUnderMouse = area;
        if (area < 0 || area == app.area_check || !app.tap_key_select || IsBtlAtkRangeTypeZen(app) || IsFixed(RangeOfCommand(app)) || IsOfNoUse(app, area))
            return;
        AimAtArea(app, area);
        snd_req_sub(app, Se.Cursor, Slb.AudioTable.CH_SE);
    }
}
