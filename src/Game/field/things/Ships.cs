/// <summary>What the button for vehicles does (ship_btn_ctrl_typ).</summary>
public static class VehicleButton
{
    public const int None = 0, Leave = 1, BoardAirship = 2, BoardShip = 3;
}

/// <summary>How the airship rises: pixels a frame, and how high.</summary>
public static class Flight
{
    public const int Climbs = 6, Highest = 96;
}

file static class Ride
{
    /// <summary>Characters of the world map, and the vehicles (world_ride_map_flg_idx_tbl) that they are.</summary>
    public const int Ship = 1, Airship = 2, Third = 3;

    /// <summary>Higher than this the airship hides the leader below it, so he is drawn above it.</summary>
    public const int HidesLeader = 47;

    /// <summary>A search for vehicles, not for doors.</summary>
    public const int Search = 0x300;

    public const int AirshipPicture = 76;

    /// <summary>Frames during which the small map is shown again after somebody has boarded or landed.</summary>
    public const byte MapReturns = 20, MapReturnsAtSea = 10;

    /// <summary>Where nobody goes ashore: layer, first and last part.</summary>
    public static readonly int[][] NoLanding = [[0, 59, 59], [2, 41, 41]];

    /// <summary>Parts of the sea, and what lies on it and is no sea.</summary>
    public static readonly int[][] Sea = [[145, 158], [161, 163], [171, 175], [125, 125], [128, 128]], OnSea = [[17, 22], [52, 53], [111, 112]];

    public static bool Holds(int[][] ranges, int part) => Array.Exists(ranges, range => part >= range[0] && part <= range[1]);
}

/// <summary>Ships and airships on the map of the world: where one boards and leaves them.</summary>
public partial class gameSystem
{
    /// <summary>Where a vehicle is: x, y or facing by <paramref name="pos_mode"/>.</summary>
    public int world_ride_pos_get(GameLib app, int mode, int pos_mode)
    {
        const int Facing = 2, FirstFacing = 6;
        if (get_now_world_sub(app, app.scr_hensu[Hensu.Map]) != 0)
            return 0;
        return pos_mode == Facing ? app.scr_flg[world_ride_pos_idx_tbl[FirstFacing + mode]] : app.scr_hensu[world_ride_pos_idx_tbl[2 * mode + pos_mode]];
    }

    public int airship_typ_get(GameLib app) => Vehicle.Airship;

    /// <summary>Whether somebody is drawn above the flying airship.</summary>
    public bool airship_top_chk(GameLib app, int num) => num == app.plyIdx && IsInAir(app) && app.air_ship_ofy > Ride.HidesLeader;

    // Where one can land

    /// <summary>Whether the vehicle can be left here.</summary>
    /// <param name="mode">2: on the cell that it would slide to; 0: right where it is.</param>
    public bool airship_oriru_chk(GameLib app, int mode)
    {
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        if (mode == 2)
            (x, y) = CellOfLeader(app);
        if (StandsAsOnFoot(app, leader, x, y) == 0 || chr_hit_chk2(app, leader, x, y) >= 0
            || (talk_chk(app, leader, x, y, app.gchr_move_muki[leader], 0) is >= 0 and var below && app.gchr_char_type[below] != ChrKind.OnGround))
            return false;
        var places = app.scr_flg[Flg.Vehicle] == Vehicle.Airship ? airship_trw_ptn_tbl : ship_trw_ptn_tbl;
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize, above = getMapExData(app, column, row);
        var (layer, part) = above != -1 ? (1, above) : (0, app.map_data_put[column][row] & 0xFFFF);
        part += map_layer_ptn_ofs_tbl[layer];
        for (var i = 0; i < places.GetLength(0); i++)
            if (places[i, 0] == layer && (places[i, 1] == -1 || (part >= places[i, 1] && part <= places[i, 2])))
                return true;
        return false;
    }

    static (int X, int Y) CellOfLeader(GameLib app)
    {
        var leader = app.plyIdx;
        return (Cell(app.gchr_x[leader] + app.gchr_atr_size_x[leader] / 2), Cell(app.gchr_y[leader] + app.gchr_atr_size_y[leader] / 2));

        static int Cell(int place) => place / GameLib.CellSize * GameLib.CellSize;
    }

    int StandsAsOnFoot(GameLib app, int num, int x, int y)
    {
        var ride = app.scr_flg[Flg.Vehicle];
        app.scr_flg[Flg.Vehicle] = Vehicle.OnFoot;
        var stands = land_hit_chk(app, num, x, y, -1);
        app.scr_flg[Flg.Vehicle] = ride;
        return stands;
    }

    bool CanLand(GameLib app) => airship_oriru_chk(app, 2) && airship_oriru_chk(app, 0);

    /// <summary>Whether the airship comes when it is called.</summary>
    public bool airship_noru_chk(GameLib app)
    {
        const int Condition = 4;
        return StoryHensuChk(app, Condition) && app.scr_hensu[Hensu.Map] == 0 && app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot && CanLand(app);
    }

    /// <summary>It lands on the cell that it covers most.</summary>
    public void airship_ori_pos_hosei(GameLib app)
    {
        var (x, y) = CellOfLeader(app);
        (app.air_ship_obj_x, app.air_ship_obj_y) = ((short)x, (short)y);
    }

    /// <summary>Whether the party can go ashore on the next cell.</summary>
    public bool ship_oriru_chk(GameLib app)
    {
        var leader = app.plyIdx;
        var (x, y) = Beside(app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader] & 3, GameLib.CellSize);
        app.ship_chk_cancel = 1;
        var stands = land_hit_chk(app, leader, x, y, -1);
        app.ship_chk_cancel = 0;
        if (stands == 0)
            return false;
        var who = chr_idx_search(app, leader, x, y, 1);
        if (who >= 0 && app.gchr_char_type[who] is not (ChrKind.InAir or ChrKind.OnGround) && app.gchr_image_num[who] != Ride.AirshipPicture)
            return false;
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
        foreach (var place in Ride.NoLanding)
        {
            var part = place[0] switch { 0 => app.map_data_put[column][row] & 0xFFFF, 1 => getMapExData(app, column, row), _ => app.map_ex2_data[column][row] };
            if (part >= place[1] && part <= place[2])
                return false;
        }
        return true;
    }

    // The button

    /// <summary>What the button for vehicles offers, with somebody or something before the leader.</summary>
    public void ship_btn_ctrl(GameLib app, int tid)
    {
        app.ship_btn_ctrl_typ = VehicleButton.None;
        if (app.scr_hensu[Hensu.Map] != 0)
            return;
        if (app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot)
            app.ship_btn_ctrl_typ = tid switch
            {
                Ride.Ship or Ride.Third => VehicleButton.BoardShip,
                Ride.Airship => VehicleButton.BoardAirship,
                _ => VehicleButton.None,
            };
        else if (!(IsAtSea(app) && tid is >= 0 and < GameLib.MapCharacters && app.gchr_char_type[tid] == ChrKind.Box) && CanLand(app))
            app.ship_btn_ctrl_typ = VehicleButton.Leave;
    }

    /// <summary>The button is pressed: the party boards what is before it, or begins to land. Who presses the key where nobody can land hears that.</summary>
    public void GetOffShipCtrl(GameLib app)
    {
        if (app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot)
            Board(app, VehicleAhead(app));
        else if (CanLand(app))
        {
            app.jidou_muki = -1;
            if (IsInAir(app))
                app.air_ship_addy = -Flight.Climbs;
            if (app.scr_flg[Flg.Vehicle] == Vehicle.Ship2)
                return;
            airship_ori_pos_hosei(app);
            app.mini_map_draw_time = IsInAir(app) ? Ride.MapReturns : Ride.MapReturnsAtSea;
        }
        else if ((app.joyNowTrg & Keys.Confirm) != 0)
            snd_req_sub(app, Se.Refused, Slb.AudioTable.CH_SE);
    }

    /// <summary>Whoever or whatever the leader stands on, or a ship on the water beside him, wherever he looks.</summary>
    int VehicleAhead(GameLib app)
    {
        var leader = app.plyIdx;
        var found = talk_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_move_muki[leader], Ride.Search);
        if (found != -1 || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot || !IsMet(app, Ride.Ship) || world_flg_ride_map_get(app, Ride.Ship) == 0)
            return found;
        return IsRightBeside(WayTo(app, Ride.Ship)) ? Ride.Ship : -1;
    }

    void Board(GameLib app, int vehicle)
    {
        if (vehicle is not (Ride.Ship or Ride.Airship or Ride.Third) || world_flg_ride_map_get(app, vehicle) == 0)
            return;
        AskForEvent(app, vehicle switch { Ride.Ship => EventKind.BoardShip, Ride.Airship => EventKind.BoardAirship, _ => EventKind.BoardThirdVehicle });
        app.mini_map_draw_time = Ride.MapReturns;
        if (vehicle == Ride.Ship)
            return;
        (app.air_ship_addy, app.air_ship_ofy, app.jidou_muki) = (Flight.Climbs, 0, -1);
        if (vehicle != Ride.Airship)
            return;
        bgm_req(app, 0, 0);
    }

    /// <summary>Whether the parked airship is beside the leader.</summary>
    public bool IsAirShipRinsetu(GameLib app)
        => app.scr_flg[Flg.AirshipParked] != 0
            && Math.Abs(app.scr_hensu[Hensu.AirshipX] - app.gchr_x[app.plyIdx]) <= GameLib.CellSize
            && Math.Abs(app.scr_hensu[Hensu.AirshipY] - app.gchr_y[app.plyIdx]) <= GameLib.CellSize;

    // On the strand

    /// <summary>
    /// A ship goes onto the strand, where the party leaves it. Only its bow is drawn there: this is how far it is drawn back into the water,
    /// on the side from which it has come.
    /// </summary>
    (int X, int Y) BackIntoWater(GameLib app, int ship)
    {
        const int Cell = GameLib.CellSize, Bow = 4, Ways = 4;
        var (inland, way) = (Cell + 1, 0);
        for (var i = 0; i < Ways; i++)
        {
            var back = (app.gchr_muki[ship] + Ways / 2 + i) % Ways; // against its facing first
            if (InlandOf(back) is > 0 and var far && far < inland)
                (inland, way) = (far, back);
        }
        var shown = inland > Cell ? 0 : Math.Max(inland - Bow, 0);
        return (Horizontal(way) * shown, Vertical(way) * shown);

        // How far its bow is on land, with water behind it; 0 for not at all
        int InlandOf(int back)
        {
            int dx = Horizontal(back), dy = Vertical(back), x = app.gchr_x[ship], y = app.gchr_y[ship];
            int column = (x + Cell / 2 - dx * (Cell / 2 - 1)) / Cell, row = (y + Cell / 2 - dy * (Cell / 2 - 1)) / Cell;
            if (IsSea(app, column, row) || !IsSea(app, column + dx, row + dy))
                return 0;
            return dx + dy > 0 ? (dx != 0 ? (column + 1) * Cell - x : (row + 1) * Cell - y) : (dx != 0 ? x - (column - 1) * Cell : y - (row - 1) * Cell);
        }
    }

    // By clicks

    const int Leaves = 0, HasLeft = -1;

    /// <summary>The vehicle that was clicked, or that the party leaves the ship; and where.</summary>
    (int Vehicle, int X, int Y)? crossing;
    int stepsBeforeCrossing;

    /// <summary>Whoever clicks on a ship wants to go aboard, and whoever clicks on land from there, ashore.</summary>
    void NoteCrossing(GameLib app, ref int x, ref int y)
    {
        (crossing, stepsBeforeCrossing) = (null, 0);
        if (app.scr_hensu[Hensu.Map] != 0)
            return;
        if (app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot && VehicleSeenAt(app, x, y) is > 0 and var vehicle)
            crossing = (vehicle, x = app.gchr_x[vehicle], y = app.gchr_y[vehicle]);
        else if (IsAtSea(app) && StandsAsOnFoot(app, app.plyIdx, x, y) != 0)
            crossing = (Leaves, x, y);
    }

    /// <summary>Sails and bows reach over the water around them, but not over a signpost or a town beside them. -1 for none.</summary>
    int VehicleSeenAt(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize;
        var isAround = !IsWalkable(app, x, y) && RouteTarget(app, x, y) == TapTarget.Nothing && DownToDoor(app, x, y) == 0;
        for (var vehicle = Ride.Ship; vehicle <= Ride.Third; vehicle++)
            if (world_flg_ride_map_get(app, vehicle) != 0 && IsMet(app, vehicle)
                && Math.Max(Math.Abs(app.gchr_x[vehicle] - x), Math.Abs(app.gchr_y[vehicle] - y)) is var away && (away == 0 || (away <= Cell && isAround)))
                return vehicle;
        return -1;
    }

    /// <summary>The party has come to what was clicked. Answers whether it goes aboard or ashore; from there it goes on to the clicked place.</summary>
    bool Cross(GameLib app)
    {
        const int Pause = 30, Beside = 3 * GameLib.CellSize / 2; // he may stand between two cells
        if (crossing is not var (vehicle, x, y))
            return false;
        var leader = app.plyIdx;
        if (HasTapTarget(app))
            stepsBeforeCrossing = 0;
        else if (vehicle == HasLeft && app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot)
        {
            crossing = null;
            interruptedWay = (x, y, -1, MapCode(app), app.gchr_x[leader], app.gchr_y[leader], app.sysTim, false);
        }
        else if (vehicle == Leaves && CanLand(app))
        {
            crossing = (HasLeft, x, y);
            GetOffShipCtrl(app);
            return true;
        }
        else if (vehicle > Leaves && Math.Abs(x - app.gchr_x[leader]) + Math.Abs(y - app.gchr_y[leader]) <= Beside)
        {
            crossing = null;
            app.gchr_muki[leader] = app.gchr_move_muki[leader] = Towards(app, vehicle);
            Board(app, vehicle);
            return true;
        }
        else if (++stepsBeforeCrossing > Pause)
            crossing = null;
        return false;
    }

    // What the ground is

    /// <summary>Whether there is open sea at a place.</summary>
    public bool IsSeaParts(GameLib app, int x, int y)
    {
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
        return IsOnMap(app, column, row) && Ride.Holds(Ride.Sea, app.map_data_put[column][row] & 0xFFFF) && !Ride.Holds(Ride.OnSea, getMapExData(app, column, row));
    }

    /// <summary>No part of the world counts as a mountain.</summary>
    public bool IsMountainParts(GameLib app, int x, int y) => false;
}
