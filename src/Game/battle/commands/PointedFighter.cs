using System.Numerics;
using Valtena.Engine;

/// <summary>
/// Whoever can be clicked lights up under the mouse: himself, his face on the strip of turns, or a member's panel. One click, or Enter, does
/// what is lit: an enemy is attacked, also before any command, and while the player aims, the aim goes there and is carried out. Only a mouse that
/// moves lights somebody up: nothing changes by itself below a resting one. A click finds him always. Of a finger's taps the first one
/// aims and the second one decides.
/// </summary>
public partial class gameSystem
{
    int areaUnderMouse = -1;
    int areaBesideMouse = -1; // where a click beside all figures leads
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
        var fighter = !input.IsMouseLeading || !IsChoosing(app) ? -1
            : IsOnPanel(place.X, place.Y) ? AreaOfPanelKey(pointedKey) is >= 0 and var area ? FighterOn(app, area) : -1
            : FighterAt(app, place.X, place.Y);
        if (fighter != PointedFighter)
            PointedFighter = hasMoved ? fighter : -1;
        if (fighter >= 0 || app.btl_pha != BtlPha.ChooseEnemy || !input.IsMouseLeading || IsOnPanel(place.X, place.Y))
            areaBesideMouse = -1;
        else if (hasMoved)
            areaBesideMouse = AreaNear(app, place.X, place.Y, isAtEnemies: true);
        if (IsChoosing(app))
            AddKeysOfFighters(app);
    }

    // Where clicks count

    const int KeyOfStage = 38, KeyOfScreen = 44;
    const int EndOfStrip = 80, EndOfButtons = 125, WidthOfStage = 700, HeightOfStage = 560;

    /// <summary>Before any command the buttons at both edges keep their clicks.</summary>
    void AddKeysOfFighters(GameLib app)
    {
        const int Beyond = 2;
        var isAiming = app.btl_pha != BtlPha.Command;
        sys_key_req(KeyOfScreen, -screen_ofx - Beyond, -screen_ofy - Beyond, screen_width, isAiming ? screen_height : EndOfStrip);
        if (!isAiming)
            sys_key_req(KeyOfStage, EndOfButtons, EndOfStrip, WidthOfStage, HeightOfStage);
    }

    static bool IsMouseLeading => Runtime.Current.Input.IsMouseLeading;

    // An enemy who is clicked before any command: that is an attack on him

    int clickedArea = -1;

    /// <summary>The attack is on its way at whom was clicked.</summary>
    bool isAttackByClick;

    /// <summary>The step in which a command has last gone to the only enemy, without asking for him.</summary>
    int aimedByItselfAt = Never;

    /// <summary>Who has just chosen a command is used to click on an enemy for it. It may be done already, and the next member's turn: he does not attack by that.</summary>
    void TakeClickOnEnemy(GameLib app)
    {
        const int StillAims = 120;
        var isClicked = framesAfterLesson >= DoubleClick && !IsRecent(app, aimedByItselfAt, StillAims) && (app.joyOldOffTrg & (1L << KeyOfStage | 1L << KeyOfScreen)) != 0;
        var fighter = isClicked ? FighterAt(app, last_tap_x, last_tap_y) : (app.joyTrg & Keys.Confirm) != 0 ? PointedFighter : -1;
        clickedArea = fighter >= 0 ? app.btl_chr_area[fighter] : -1;
        if (clickedArea >= 0)
            app.joyOldOffTrg |= GDATA.GDAT.b_key_on_chk_tbl[0][BtlChoice.Attack];
    }

    /// <summary>True when there is nothing left to choose.</summary>
    bool AimAtClicked(GameLib app)
    {
        var isClicked = clickedArea >= 0;
        if (isClicked && !IsBtlAtkRangeTypeZen(app))
            AimAtArea(app, FirstCellOf(BtlAtkRangeTyepGet(app), clickedArea));
        clickedArea = -1;
        isAttackByClick = isClicked;
        return isClicked && !Runtime.Current.Input.IsFingerLeading;
    }

    /// <summary>
    /// Whose face is there, or whose figure: of enemies the nearest one; of members, who stand closer together, the one in whose middle it
    /// is. Who aims at one side does not mean the other, and before any command only enemies can be clicked.
    /// </summary>
    int FighterAt(GameLib app, int x, int y)
    {
        var picture = Runtime.Current.Display.Picture;
        var (found, least) = (-1, float.MaxValue);
        var face = battleScreens.FaceAt(new Vector2((x + 0.5f) * picture.Width / screen_width, (y + 0.5f) * picture.Height / screen_height));
        var (first, end) = (app.btl_pha == BtlPha.ChooseFriend ? 0 : app.btl_ply_max, app.btl_pha == BtlPha.ChooseFriend ? app.btl_ply_max : app.btl_chr_max);
        for (var fighter = first; fighter < end; fighter++)
        {
            if (!CanBePointedAt(app, fighter))
                continue;
            if (fighter == face)
                return face;
            var (middle, bottom, width, height) = PlaceToPointAt(app, fighter);
            float beside = Math.Abs(x - middle), order = fighter < app.btl_ply_max ? beside : -bottom;
            if (beside <= width / 2 && y <= bottom && y >= bottom - height && order < least)
                (found, least) = (fighter, order);
        }
        return found;
    }

    bool CanBePointedAt(GameLib app, int fighter)
        => app.btl_chr_area[fighter] >= 0 && BtlChrObjIdxGet(app, fighter) >= 0 && (app.btl_chr_hp_write[fighter] >= 1 || IsBtlPlayer(app, fighter));

    /// <summary>The measures of members are for numbers and effects, and much smaller than they are seen. Who is down lies low: who wants to raise him need not hit him exactly.</summary>
    internal (float Middle, float Bottom, float Width, float Height) PlaceToPointAt(GameLib app, int fighter)
    {
        const float Slim = 0.8f, Slender = 1.3f, Tall = 2.5f, Around = 40;
        if (app.btl_chr_hp_write[fighter] < 1 && SeenFigure(app, fighter) is var (lower, upper))
        {
            var around = IsRevivalUseOk(app) ? Around : 0;
            return ((lower.X + upper.X) / 2, lower.Y + around, Math.Abs(lower.X - upper.X) + 2 * around, lower.Y - upper.Y + 2 * around);
        }
        float middle = app.btl_chr_down_x[fighter] + app.btl_chr_pos_ofs_x[fighter], feet = app.btl_chr_down_y[fighter];
        if (!IsBtlPlayer(app, fighter) || PlaceOfFighter(app, fighter) is not { } place)
            return (middle, feet, app.btl_chr_width[fighter] * Slim, app.btl_chr_height[fighter]);
        var unit = SeenByBattleCamera(place).Z;
        return (middle, feet, Slender * unit, Tall * unit);
    }

    /// <summary>The aim goes to what the mouse has just come to: a cell of the panel, a figure, or the ground beside one. So what is marked is what a click strikes.</summary>
    void AimWithMouse(GameLib app, int firstKey, int firstArea)
    {
        var area = pointedKey >= firstKey && pointedKey < firstKey + GameLib.BattleSide ? pointedKey - firstKey + firstArea
            : PointedFighter is >= 0 and var fighter && fighter >= app.btl_ply_max == firstArea > 0 ? FirstCellOf(BtlAtkRangeTyepGet(app), app.btl_chr_area[fighter])
            : firstArea > 0 && areaBesideMouse >= 0 ? FirstCellOf(BtlAtkRangeTyepGet(app), areaBesideMouse)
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
