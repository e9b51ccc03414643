using System.Numerics;
using Valtena.Engine;

/// <summary>
/// Whoever is under the mouse, himself or his face on the strip of turns, lights up and is named. While the player aims, the aim goes to
/// him, so that a click strikes. Only a mouse that moves finds somebody: nothing changes by itself below a resting one. A click, or the
/// tap of a finger, finds him always.
/// </summary>
public partial class gameSystem
{
    int areaUnderMouse = -1;
    (int X, int Y) fighterPointedFrom;

    /// <summary>-1 for nobody.</summary>
    internal int PointedFighter { get; private set; } = -1;

    static bool IsChoosing(GameLib app) => !app.btl_auto_flg && app.btl_pha is BtlPha.Command or BtlPha.ChooseEnemy or BtlPha.ChooseFriend && !RoREZ.Driver.IsDialogRunning;

    void FindPointedFighter(GameLib app)
    {
        var input = Runtime.Current.Input;
        var place = PlaceOnScreen(input.MousePlace);
        var hasMoved = place != fighterPointedFrom;
        fighterPointedFrom = place;
        var fighter = input.IsMouseLeading && IsChoosing(app) ? FighterAt(app, place.X, place.Y) : -1;
        if (fighter != PointedFighter)
            PointedFighter = hasMoved ? fighter : -1;
        if (IsChoosing(app))
            AddKeysOfFighters(app);
    }

    // An enemy who is clicked before any command: that is an attack, aimed at him

    const int KeyOfStage = 38, KeyOfStrip = 44;

    int clickedArea = -1;

    /// <summary>Who aims has a key for the stage already.</summary>
    void AddKeysOfFighters(GameLib app)
    {
        const int Beyond = 2, EndOfStrip = 80, EndOfButtons = 125, Width = 700, Height = 560;
        sys_key_req(KeyOfStrip, -screen_ofx - Beyond, -screen_ofy - Beyond, screen_width, EndOfStrip);
        if (app.btl_pha == BtlPha.Command)
            sys_key_req(KeyOfStage, EndOfButtons, EndOfStrip, Width, Height);
    }

    void TakeClickOnEnemy(GameLib app)
    {
        var isClicked = (app.joyOldOffTrg & (1L << KeyOfStage | 1L << KeyOfStrip)) != 0;
        clickedArea = isClicked && FighterAt(app, last_tap_x, last_tap_y) is var fighter && fighter >= app.btl_ply_max ? app.btl_chr_area[fighter] : -1;
        if (clickedArea >= 0)
            app.joyOldOffTrg |= GDATA.GDAT.b_key_on_chk_tbl[0][BtlChoice.Attack];
    }

    void AimAtClicked(GameLib app)
    {
        if (clickedArea >= 0 && !IsBtlAtkRangeTypeZen(app))
            AimAtArea(app, FirstCellOf(BtlAtkRangeTyepGet(app), clickedArea));
        clickedArea = -1;
    }

    /// <summary>
    /// Whose face is there, or whose figure: of enemies the nearest one; of members, who stand closer together, the one in whose middle it
    /// is. Who aims at one side does not mean the other.
    /// </summary>
    int FighterAt(GameLib app, int x, int y)
    {
        var picture = Runtime.Current.Display.Picture;
        var (found, least) = (-1, float.MaxValue);
        var face = battleScreens.FaceAt(new Vector2((x + 0.5f) * picture.Width / screen_width, (y + 0.5f) * picture.Height / screen_height));
        var (first, end) = (app.btl_pha == BtlPha.ChooseEnemy ? app.btl_ply_max : 0, app.btl_pha == BtlPha.ChooseFriend ? app.btl_ply_max : app.btl_chr_max);
        for (var fighter = first; fighter < end; fighter++)
        {
            if (app.btl_chr_area[fighter] < 0 || BtlChrObjIdxGet(app, fighter) < 0 || app.btl_chr_hp_write[fighter] < 1 && !IsBtlPlayer(app, fighter))
                continue;
            if (fighter == face)
                return face;
            int middle = app.btl_chr_down_x[fighter] + app.btl_chr_pos_ofs_x[fighter], feet = app.btl_chr_down_y[fighter];
            var (width, height) = SizeToPointAt(app, fighter);
            float beside = Math.Abs(x - middle), order = fighter < app.btl_ply_max ? beside : -feet;
            if (beside <= width / 2 && y <= feet && y >= feet - height && order < least)
                (found, least) = (fighter, order);
        }
        return found;
    }

    /// <summary>The measures of members are for numbers and effects, and much smaller than they are seen. Who is down lies on the ground.</summary>
    (float Width, float Height) SizeToPointAt(GameLib app, int fighter)
    {
        const float Slim = 0.8f, Slender = 1.3f, Tall = 2.5f, Lying = 2.4f, Low = 1;
        if (!IsBtlPlayer(app, fighter) || PlaceOfFighter(app, fighter) is not { } place)
            return (app.btl_chr_width[fighter] * Slim, app.btl_chr_height[fighter]);
        var (width, height) = app.btl_chr_hp_write[fighter] > 0 ? (Slender, Tall) : (Lying, Low);
        var unit = SeenByBattleCamera(place).Z;
        return (width * unit, height * unit);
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
