/// <summary>What lies below a tap: somebody or something to speak to, a door, or ground.</summary>
public partial class gameSystem
{
    /// <summary>Whose sign or picture is at a point of the map; -1 for nobody. Who rides means only the ground.</summary>
    int WhoIsSeenAt(GameLib app, int x, int y)
    {
        if (app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot)
            return -1;
        if (OwnerOfSignAt(app, x, y) is >= 0 and var owner)
            return owner;
        if (SomebodyDrawnAt(app, x, y) is >= 0 and var seen)
            return seen;
        return CharacterAt(app, x, y) is >= 0 and var there ? there : ThingDrawnAt(app, x, y) is >= 0 and var thing ? thing : ThingBelowWall(app, x, y);
    }

    /// <summary>On the field a click there would be for somebody, a thing or a way out, and not for the ground.</summary>
    bool AnswersClickAt(GameLib app, int screenX, int screenY)
    {
        if (app.gamPha != Pha.Field || app.mnuFlg != 0 || RoREZ.Bridge.Instance.IsActive || Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0 || IsInOtherView(app, screenX)
            || isTapMoveCancelArea(app, screenX, screenY))
            return false;
        var (x, y) = CellAt(app, screenX, screenY);
        return RouteTarget(app, x, y) switch
        {
            TapTarget.Nothing => DownToDoor(app, x, y) > 0 || IsDoormat(app, x, y) || IsBelowWayOut(app, x, y),
            TapTarget.OutOfReach => false,
            >= TapTarget.FirstWarp => true,
            >= 2 and < GameLib.MapCharacters and var who => app.gchr_char_type[who] == ChrKind.Box ? IsClosedBox(app, who) : AnswersFromBeside(app, who) || IsLiftable(app, who),
            _ => false,
        };
    }

    /// <summary>It takes more than one cell of the map.</summary>
    public static bool IsLarge(GameLib app, int who) => Math.Max(app.gchr_atr_size_x[who], app.gchr_atr_size_y[who]) > GameLib.CellSize;

    bool IsWalkable(GameLib app, int x, int y)
        => x >= 0 && y >= 0 && map_hit_get(app, app.plyIdx, x / GameLib.CellSize, y / GameLib.CellSize, 0, -1) < app.atrWlk[PartClass.Wall];

    int RouteTarget(GameLib app, int x, int y)
    {
        var isWalkable = IsWalkable(app, x, y);
        if (app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot)
            return isWalkable ? TapTarget.Nothing : TapTarget.OutOfReach;
        var found = SomebodyMeantAt(app, x, y);
        return found >= 0 ? found : isWalkable ? WarpAt(app, x, y, found) : TapTarget.Nothing;
    }

    int SomebodyMeantAt(GameLib app, int x, int y)
    {
        if (!Contains(x, y, app.scr_min_x, app.scr_min_y, app.scr_max_x - app.scr_min_x, app.scr_max_y - app.scr_min_y) && !IsWriteOverParts(app))
            return TapTarget.Nothing; // the next room lies in the dark
        var found = chr_box_hit_chk(app, app.plyIdx, x, y);
        if (found < 0 || app.gchr_move_type[found] == MoveKind.Switch) // what stands on a plate is meant, not the plate
            found = CharacterAt(app, x, y) is >= 0 and var above ? above : found;
        return (found < 0 || HasNoPicture(app.gchr_image_num[found])) && KeeperMeantAt(app, x, y, found) is >= 0 and var keeper ? keeper : found;
    }

    int StraightTarget(GameLib app, int x, int y)
    {
        var isWalkable = IsWalkable(app, x, y);
        var found = app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot ? TapTarget.Nothing : CharacterAt(app, x, y);
        if (found >= 0)
            return found;
        if (!isWalkable)
            return TapTarget.OutOfReach;
        return app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot ? TapTarget.Nothing : WarpAt(app, x, y, found);
    }

    /// <summary>Character 1 does not count on the world map.</summary>
    int CharacterAt(GameLib app, int x, int y)
    {
        var found = chr_hit_chk_sub(app, app.plyIdx, x, y, 0, 0, -1, false);
        return found == 1 && app.scr_hensu[Hensu.Map] <= 0 ? TapTarget.Nothing : found;
    }

    /// <summary>People are drawn higher than the cell in which they stand; boxes, parcels and what belongs to the map's picture are not.</summary>
    int SomebodyDrawnAt(GameLib app, int x, int y)
    {
        const int Higher = 28;
        var who = CharacterAt(app, x, y + Higher);
        return who >= 0 && PlacePeople.IsPerson(app.gchr_image_num[who]) && app.gchr_char_type[who] != ChrKind.OnGround && (app.gchr_char_type[who] != ChrKind.Pushable || IsLiftable(app, who)) ? who : -1;
    }

    /// <summary>Somebody who is drawn much larger than people are.</summary>
    int LargeFigureAt(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize, BelowFeet = 10;
        for (var i = 2; i < app.eveChrCnt; i++)
            if (HeightDrawn(app, i) > 1 && app.gchr_spc_type[i] == AnswerKind.FromBeside && app.gchr_image_num[i] != 0 && IsMet(app, i)
                && Math.Abs(x - app.gchr_x[i] - Cell / 2) < Cell / 2 * app.gchr_scaleW[i]
                && app.gchr_y[i] + Cell - y is >= 0 and var above && above < HeightSeen(app, i) + BelowFeet)
                return i;
        return -1;
    }

    int WarpAt(GameLib app, int x, int y, int otherwise)
        => map_worp_chk(app, x, y) is >= 0 and var warp ? TapTarget.FirstWarp + warp : otherwise;

    /// <summary>
    /// Doors are drawn higher than the cell through which one goes, ladders and the doors of giants up to three cells: how far below that
    /// cell lies, 0 where no door is meant.
    /// </summary>
    int DownToDoor(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize;
        var highest = app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot ? 0 : app.scr_hensu[Hensu.Map] > 0 ? 3 * Cell : Cell;
        for (var down = Cell; down <= highest && !IsWalkable(app, x, y + down - Cell); down += Cell)
            if (map_worp_chk(app, x, y + down) != -1)
                return down;
        return 0;
    }

    /// <summary>The mat before the way out of a room means the way out.</summary>
    bool IsDoormat(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize, Widest = 2;
        return app.scr_hensu[Hensu.Map] > 0 && map_worp_chk(app, x, y) == -1 && map_worp_chk(app, x, y + Cell) != -1
            && IsWalkable(app, x, y + Cell) && Ways(-Cell) + Ways(Cell) < Widest;

        // Cells beside it that also lead out; more of them are no way out of a room.
        int Ways(int step) => !IsWalkable(app, x + step, y + Cell) ? 0 : IsWalkable(app, x + 2 * step, y + Cell) ? Widest : 1;
    }

    /// <summary>So does the dark below it.</summary>
    bool IsBelowWayOut(GameLib app, int x, int y) => !IsWalkable(app, x, y) && IsDoormat(app, x, y - 2 * GameLib.CellSize);

    /// <summary>The counter over which one speaks with somebody: a thing right before him that answers as he does, with ground beyond it. -1 for none.</summary>
    int CounterOf(GameLib app, int who)
    {
        if (who is < 2 or >= GameLib.MapCharacters || HasNoPicture(app.gchr_image_num[who]))
            return -1;
        var facing = app.gchr_muki[who] & 3;
        var (x, y) = Beside(app.gchr_x[who], app.gchr_y[who], facing, GameLib.CellSize);
        var thing = CharacterAt(app, x, y);
        if (thing is < 2 or >= GameLib.MapCharacters || !SaysTheSame(app, who, thing))
            return -1;
        (x, y) = Beside(x, y, facing, GameLib.CellSize);
        return IsWalkable(app, x, y) && CharacterAt(app, x, y) != thing ? thing : -1; // beside a stall in the market one stands in the open
    }

    /// <summary>
    /// Whom a click means that falls right beside somebody behind his counter, on any part of that, or on the shelves at his back. Nobody
    /// gets there by such a click: only one on free ground further away leads behind a counter. -1 for nobody.
    /// </summary>
    /// <param name="thing">What answers there; -1 for nothing.</param>
    int KeeperMeantAt(GameLib app, int x, int y, int thing)
    {
        const int Along = 3, Behind = 4, Shelves = 2;
        for (var i = 2; i < app.eveChrCnt && app.scr_hensu[Hensu.Map] > 0; i++)
        {
            if (!PlacePeople.IsPerson(app.gchr_image_num[i]) || !IsMet(app, i))
                continue;
            var (ahead, aside) = SeenFrom(i, x, y);
            if (aside > Along || ahead is > 1 or < -Behind || CounterOf(app, i) < 0 || SeenFrom(i, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]) is (<= 0, <= Along))
                continue;
            var isBeside = aside <= 1 && ahead is 0 or -1;
            if (ahead == 1 ? thing < 0 && IsPartOfCounter(i, x, y) : thing >= 0 ? isBeside : isBeside || (aside <= Shelves && ahead < 0 && !IsWalkable(app, x, y)))
                return i;
        }
        return -1;

        // in cells: before him or, below 0, behind him; and to one side of him
        (int Ahead, int Aside) SeenFrom(int keeper, int toX, int toY)
        {
            const int Cell = GameLib.CellSize;
            int right = toX / Cell - app.gchr_x[keeper] / Cell, down = toY / Cell - app.gchr_y[keeper] / Cell;
            return (app.gchr_muki[keeper] & 3) switch
            {
                Direction.Right => (right, Math.Abs(down)),
                Direction.Up => (-down, Math.Abs(right)),
                Direction.Left => (-right, Math.Abs(down)),
                _ => (down, Math.Abs(right)),
            };
        }

        // Between him and that part there is no gap.
        bool IsPartOfCounter(int keeper, int partX, int partY)
        {
            const int Cell = GameLib.CellSize;
            var (atX, atY) = Beside(app.gchr_x[keeper], app.gchr_y[keeper], app.gchr_muki[keeper] & 3, Cell);
            for (; (atX / Cell, atY / Cell) != (partX / Cell, partY / Cell); (atX, atY) = (atX + Cell * Math.Sign(partX / Cell - atX / Cell), atY + Cell * Math.Sign(partY / Cell - atY / Cell)))
                if (IsWalkable(app, atX, atY))
                    return false;
            return !IsWalkable(app, partX, partY);
        }
    }

    static (int X, int Y) NearestPart(GameLib app, int thing, int x, int y)
    {
        return (Part(x, app.gchr_x[thing], app.gchr_atr_size_x[thing]), Part(y, app.gchr_y[thing], app.gchr_atr_size_y[thing]));

        static int Part(int place, int first, int size) => Math.Clamp(place, first, first + Math.Max(size - GameLib.CellSize, 0));
    }

    /// <summary>Who has clicked on somebody behind a counter goes to the counter, unless he already stands beside him.</summary>
    void AimAtCounter(GameLib app, ref int who, ref int x, ref int y)
    {
        if (CounterOf(app, who) is not (>= 0 and var counter)
            || Math.Abs(app.gchr_x[app.plyIdx] - app.gchr_x[who]) + Math.Abs(app.gchr_y[app.plyIdx] - app.gchr_y[who]) <= GameLib.CellSize)
            return;
        (x, y) = NearestPart(app, counter, app.gchr_x[who], app.gchr_y[who]); // beside its ends he would come behind it
        who = counter;
    }

    /// <summary>Who answers for a counter or a stall, if he is seen beside it; otherwise whoever was asked about.</summary>
    int SpeakerFor(GameLib app, int thing)
    {
        if (!HasNoPicture(app.gchr_image_num[thing]))
            return thing;
        const int Cell = GameLib.CellSize;
        int x = app.gchr_x[thing] - Cell, y = app.gchr_y[thing] - Cell, width = app.gchr_atr_size_x[thing] + 2 * Cell, height = app.gchr_atr_size_y[thing] + 2 * Cell;
        for (var i = 2; i < app.eveChrCnt; i++)
            if (PlacePeople.IsPerson(app.gchr_image_num[i]) && IsMet(app, i) && Contains(app.gchr_x[i], app.gchr_y[i], x, y, width, height) && SaysTheSame(app, i, thing))
                return i;
        return thing;
    }

    bool SaysTheSame(GameLib app, int one, int other)
    {
        int a = FirstTalkOf(app, one), b = FirstTalkOf(app, other);
        if (a < 0 || b < 0)
            return false;
        while (get_byte_code(app, a) == get_byte_code(app, b) && get_byte_code(app, a) != NextKey)
            (a, b) = (a + 1, b + 1);
        return get_byte_code(app, a) == get_byte_code(app, b);
    }

    /// <summary>Before each talk of a map stands the number of who says it.</summary>
    const int NextKey = '\\';

    /// <summary>Where the talks of this map begin, by the numbers of who says them: to look for one takes long.</summary>
    readonly Dictionary<int, int> firstTalks = [];

    int FirstTalkOf(GameLib app, int who)
    {
        var number = NumberInTalks(app, who);
        if (firstTalks.TryGetValue(number, out var at))
            return at;
        var found = app.scr_now_chk_msg; // a script that waits may want to know
        at = chk_scr_msg(app, (ushort)app.scr_hensu[Hensu.MapMessages], TalkKey.Of(1, number));
        app.scr_now_chk_msg = found;
        while (at >= 0 && get_byte_code(app, at) == NextKey) // whoever answers for another has a key of his own before the same words
        {
            while (get_byte_code(app, at) != 0)
                at++;
            at++;
        }
        return firstTalks[number] = at;
    }

    /// <summary>The last box on the map that overlaps a cell; -1 for none.</summary>
    public int chr_box_hit_chk(GameLib app, int num, int x, int y)
    {
        const int FirstBoxPicture = 45, LastBoxPicture = 52;
        for (var other = app.gchr_x.Length - 1; other >= 0; other--)
            if (other != num && other != app.ply_act_num && other != app.ply_sub_num
                && app.gchr_image_num[other] is >= FirstBoxPicture and <= LastBoxPicture && gchr_chk_life(app, other)
                && Math.Abs(app.gchr_x[other] - x) < GameLib.CellSize && Math.Abs(app.gchr_y[other] - y) < GameLib.CellSize
                && (app.gchr_char_type[other] != ChrKind.Vehicle || (num == app.plyIdx && app.scr_flg[Flg.Vehicle] == Vehicle.Ship)))
                return other;
        return -1;
    }

    /// <summary>The last warp that a character would touch at a place; -1 for none.</summary>
    public int gctrl_worp_idx_search(GameLib app, int num, int x, int y)
    {
        for (var warp = app.worp_chr_cnt - 1; warp >= 0; warp--)
            if (app.worp_flg[warp] != 0
                && x + app.gchr_atr_size_x[num] >= app.worp_x[warp] && x < app.worp_x[warp] + app.worp_atr_size_x[warp]
                && y + app.gchr_atr_size_y[num] >= app.worp_y[warp] && y < app.worp_y[warp] + app.worp_atr_size_y[warp])
                return warp;
        return -1;
    }

    /// <summary>Height level of a map cell, the upper one where a bridge crosses; -1 outside the map.</summary>
    public int map_dat_height_get(GameLib app, int mx, int my, int height)
    {
        const int NoSecondLevel = 99;
        if (mx < 0 || my < 0 || mx >= app.map_size_x || my >= app.map_size_y)
            return -1;
        var ground = app.map_dat_height[mx][my] & 15;
        var above = app.map_dat_heightMLC[mx][my];
        return height == -1 || height == ground || above == NoSecondLevel ? ground : above;
    }

    /// <summary>The leader's height level, 0 on the ground.</summary>
    public int get_ply_height(GameLib app) => app.scr_hensu[Hensu.HeightLevel];

    int LevelAt(GameLib app, int x, int y) => map_dat_height_get(app, x / GameLib.CellSize, y / GameLib.CellSize, -1);
}
