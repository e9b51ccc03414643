using QUESTDATA;

/// <summary>Columns of the tables that a warp's arrival comes from.</summary>
file static class Arrival
{
    public const int Map = 0, X = 1, Y = 2, MoreX = 3, MoreY = 4, Facing = 5;

    /// <summary>Of map_escape_change_tbl.</summary>
    public const int LaterFacing = 3, Variable = 4, Minimum = 5;

    /// <summary>A map's number among all places.</summary>
    public const int PlacesOfMap = 4;
}

/// <summary>Ways to places that the party has been to.</summary>
public partial class gameSystem
{
    /// <summary>Begins the way to a place, or to a quest's (see GCOM_WORP_MODE).</summary>
    public void menu_warp_exec(GameLib app, int mapID, int mode)
    {
        app.efe_draw_flg = 0;
        app.fldNum = -1;
        app.menu_open_flg = app.gmenu_open_flg = false;
        (app.worpFlg, app.scr_hensu[Hensu.SceneEnd]) = (WarpKind.Message, 6);
        (app.efe_wait_pha, app.map_effect_mode, app.MapWarpFlg) = (2, 2, 1);
        InitBeforeMap();
        isBetweenMaps = true;
        var place = mode == 0 ? WarpToPlace(app, mapID) : WarpToQuest(app, mapID);
        if ((uint)place < (uint)world_point_table.Length)
            TravelOnWorldMap(app, place, mode);
        app.scr_flg[Flg.Vehicle] = Vehicle.OnFoot;
        shared_data.key_spr_not_draw = 0;
        checkMapInEveTyp(app.scr_hensu[Hensu.Map]);
    }

    int WarpToPlace(GameLib app, int place)
    {
        if (RuraMapChgChk(app, place) is >= 0 and var other)
            place = other;
        Land(app, place, isExact: true);
        app.worp_name_bk = -1;
        return place;
    }

    /// <summary>Leads to a place: where the map is entered by now, or where it always was.</summary>
    void Land(GameLib app, int place, bool isExact)
    {
        var usual = map_escape_tbl[place];
        var later = MapEscapeChgChk(app, usual[Arrival.Map]) is >= 0 and var changed ? map_escape_change_tbl[changed] : null;
        var way = later ?? usual;
        app.worpMap = usual[Arrival.Map] * Arrival.PlacesOfMap;
        (app.worpPosX, app.worpPosY) = (way[Arrival.X] * GameLib.CellSize, way[Arrival.Y] * GameLib.CellSize);
        if (!isExact)
            return;
        app.worpMuki = (sbyte)way[later == null ? Arrival.Facing : Arrival.LaterFacing];
        if (later == null)
            (app.worpPosX, app.worpPosY) = (app.worpPosX + usual[Arrival.MoreX], app.worpPosY + usual[Arrival.MoreY]);
    }

    /// <summary>Leads to whoever has asked for something, or to the entrance of the place while the story keeps it closed.</summary>
    int WarpToQuest(GameLib app, int quest)
    {
        var variables = app.scr_hensu;
        var row = QDAT.sub_quest_rura_tbl[quest];
        var place = (row[3] == -1 ? row[0] : row[3]) - 1;
        app.worpMuki = Direction.Down;
        app.worpMap = row[0] * Arrival.PlacesOfMap;
        (app.worpPosX, app.worpPosY) = (row[1] * GameLib.CellSize, row[2] * GameLib.CellSize);
        variables[Hensu.MapName] = variables[Hensu.Map] = row[0];
        var other = RuraMapChgChk(app, place);
        if (other >= 0 || IsSubQuestRuraSeigen(app, -1))
        {
            place = other >= 0 ? other : place;
            Land(app, place, isExact: false);
            variables[Hensu.MapName] = variables[Hensu.Map] = map_escape_tbl[place][Arrival.Map];
        }
        variables[Hensu.MessageGameState] = variables[Hensu.MessageGameKind] = 0;
        app.image_ptn[1] = (short)get_ply_ptn(app, variables[Hensu.Leader]);
        return place;
    }

    /// <summary>The party's mark, its ship and its airship come along on the world map.</summary>
    void TravelOnWorldMap(GameLib app, int place, int mode)
    {
        const int Towns = 8;
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        var point = world_point_table[place];
        (variables[Hensu.WorldX], variables[Hensu.WorldY]) = ((short)(point.PosX * GameLib.CellSize), (short)(point.PosY * GameLib.CellSize));
        if (mode == 0)
            variables[Hensu.MapName] = variables[Hensu.Map] = (short)(app.worpMap / Arrival.PlacesOfMap);
        if (variables[Hensu.MapName] is >= 1 and <= Towns and var town)
            variables[Hensu.LastTownName] = town;

        var ride = flags[Flg.Vehicle];
        if (flags[Flg.ShipParked] != 0 || ride == Vehicle.Ship)
            Bring(0, ship_jump_pos_tbl, Flg.ShipFacing, Flg.ShipParked, Hensu.ShipX, ride == Vehicle.Ship);
        if (flags[Flg.AirshipParked] == 0 && ride is < Vehicle.Airship or > Vehicle.Ship2)
            return;
        app.air_ship_addy = 0;
        app.air_ship_ofy = 0;
        Bring(1, air_ship_jump_pos_tbl, Flg.AirshipFacing, Flg.AirshipParked, Hensu.AirshipX, ride is >= Vehicle.Airship and <= Vehicle.Ship2);

        void Bring(int vehicle, short[][] places, int facing, int isParked, int variable, bool isAboard)
        {
            (flags[facing], flags[isParked]) = (Direction.Down, 1);
            if (RowOf(places, place) is not [var column, var row, ..])
                return;
            var (x, y) = ((short)(column * GameLib.CellSize), (short)(row * GameLib.CellSize));
            (variables[variable], variables[variable + 1]) = (x, y);
            app.gchr_x[vehicle + 1] = app.gchr_object_x[vehicle + 1] = x;
            app.gchr_y[vehicle + 1] = app.gchr_object_y[vehicle + 1] = y;
            world_ride_pos_set(app, vehicle, 0, x);
            world_ride_pos_set(app, vehicle, 1, y);
            world_ride_pos_set(app, vehicle, 2, Direction.Down);
            if (isAboard)
                fairy_init(app);
        }
    }

    // Whether the story allows it

    /// <summary>1 when the party can warp from here, else -1; and what the player is told then.</summary>
    public int ChkUseMapWorp(GameLib app) => IsHeldBack(app) || IsNowMapRuraLock(app) ? -1 : 1;

    public string GetMapWorpErrMsg(GameLib app)
        => IsHeldBack(app) ? "現在転移できません。" : IsNowMapRuraLock(app) ? "現在このエリアでは転移できません。" : "";

    /// <summary>Two who go different ways don't travel either: they would be together again, and nothing would part them a second time.</summary>
    static bool IsHeldBack(GameLib app) => app.scr_hensu[Hensu.WarpLock] != 0 || IsPartnerApart(app);

    public bool IsNowMapRuraLock(GameLib app)
        => RowOf(map_rura_kinsi_tbl, app.scr_hensu[Hensu.MapName]) is [>= 0 and var variable, var from, var end]
            && app.scr_hensu[variable] >= from && (end == -1 || app.scr_hensu[variable] < end);

    /// <summary>The story keeps a place closed.</summary>
    public bool IsWarpLock(GameLib app, int mapID)
    {
        var row = RowOf(world_not_rura_tbl, mapID);
        for (var i = 0; i + 3 < row.Length && row[i] >= 0; i += 4)
            if (app.scr_hensu[row[i]] >= row[i + 1] && app.scr_hensu[row[i + 2]] < row[i + 3])
                return true;
        return false;
    }

    /// <summary>The place that stands in for another one now; -1 for none.</summary>
    public int RuraMapChgChk(GameLib app, int jumpMap)
    {
        const int FirstRange = 2;
        if (jumpMap < 0)
            return -1;
        for (var i = 0; i + 1 < sub_quest_rura_chk_map.Length; i += 2)
            if (sub_quest_rura_chk_map[i] == jumpMap && IsSubQuestRuraSeigen(app, sub_quest_rura_chk_map[i + 1]))
                return sub_quest_rura_chk_map[i + 1];
        foreach (var row in rura_seigen_tbl)
            if (row[0] == jumpMap && row.Length > FirstRange)
                return IsInAnyRange(app, row.AsSpan(FirstRange)) ? row[1] : -1;
        return -1;
    }

    /// <summary>A quest keeps a place closed; -1: the map that the party is on.</summary>
    public bool IsSubQuestRuraSeigen(GameLib app, int chkMap)
        => IsInAnyRange(app, RowOf(QDAT.sub_quest_rura_seigen_tbl, chkMap == -1 ? app.scr_hensu[Hensu.Map] - 1 : chkMap));

    /// <summary>Ranges of three numbers: a variable, its first value and the one behind the last. -1 ends them.</summary>
    static bool IsInAnyRange(GameLib app, ReadOnlySpan<short> ranges)
    {
        for (; ranges is [>= 0 and var variable, var from, var end, ..]; ranges = ranges[3..])
            if (app.scr_hensu[variable] >= from && app.scr_hensu[variable] < end)
                return true;
        return false;
    }

    /// <summary>The row of map_escape_change_tbl that holds for a map now; -1 for none.</summary>
    public int MapEscapeChgChk(GameLib app, int mapID)
        => Array.FindIndex(map_escape_change_tbl, row => row[Arrival.Map] == mapID && app.scr_hensu[row[Arrival.Variable]] >= row[Arrival.Minimum]);

    // Icons of the world map

    public int GetWarpIcon(GameLib app, int mapID, bool rorez)
    {
        if (!rorez)
            return ValueOf(map_button_icon_tbl, mapID);
        return mapID switch
        {
            -2 => 1,
            -1 => 0,
            0 => 2,
            _ => (uint)mapID < (uint)world_point_table.Length ? world_point_table[mapID].Type : -1,
        };
    }

    /// <summary>Where a place lies on the world map; -1 for none.</summary>
    public int GetWarpPointIconX(GameLib app, int mapID) => (uint)mapID < (uint)world_point_table.Length ? world_point_table[mapID].PosX : -1;
    public int GetWarpPointIconY(GameLib app, int mapID) => (uint)mapID < (uint)world_point_table.Length ? world_point_table[mapID].PosY : -1;

    /// <summary>The party has a ship, an airship, and knows the way beyond the sky.</summary>
    public bool IsGetShip(GameLib app) => StoryHensuChk(app, 3);
    public bool IsGetAirShip(GameLib app) => StoryHensuChk(app, 4);
    public bool IsSpaceDraw(GameLib app) => StoryHensuChk(app, 22);

    public bool IsGetShop(GameLib app) => false;
}
