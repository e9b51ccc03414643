using System.Numerics;
using QUESTDATA;
using RoREZ.Parts;
using Valtena.Engine.Ui;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The world map and the places that the party can go to.</summary>
public sealed class Map
{
    public enum MapType
    {
        MapTypeVilage, MapTypeDan, MapTypeCas, MapTypeObj, MapTypeShip, MapTypeMy, MapTypeQuest, MapTypeConectArea, MapTypeTeniPoint,
    }

    public enum SetImageType
    {
        PointVilage, PointDan, PointConectArea, PointQuest, PointNext, PointNext2, PointNext3, ContensVilage, ContensDan, ContensGakuen, ListTown,
        ListTown2, ListVilage, ListVilage2, ListDungeon, ListIseki, ListDan, ListYougan, ListGake, ListForest, ListLDun, ListWorld, ListNext,
        ListNext2, ListNext3,
    }

    /// <summary>A place, a heading of the list (below 0), or a mark on the map.</summary>
    public sealed class PlaceInfo
    {
        public int Index, MapId, MapIdAll, TblId = -1, Icon, PtnIdx;
        public string Name = "";
        public MapType img_type;

        /// <summary>Where it lies on the map; -1 for headings.</summary>
        public int px = -1, py = -1;

        /// <summary>The party went there last.</summary>
        public bool laston;
        public bool IsTeniPoint;
    }

    /// <summary>An icon: its pattern, and size and place where they are not the element's own.</summary>
    public sealed record SetImageData(int imgIdx, int imgSta, int width, int height, float posX, float posY)
    {
        /// <summary>A size that stays the element's own.</summary>
        public const int Own = -1;

        public SetImageData(int pattern, float x = 0, float y = 0) : this(pattern, 0, Own, Own, x, y) { }
    }

    /// <summary>By SetImageType.</summary>
    static readonly SetImageData[] icons =
    [
        new(124), new(125), new(252), new(144), new(121), new(122), new(123), new(63, -159, 1), new(65, -159, 1), new(69, -178, 3),
        new(63, 40, -35), new(64, 36, -35), new(65, 39, -35), new(66, 39, -35), new(67, 39, -35), new(68, 40, -35), new(69, 40, -35),
        new(70, 40, -35), new(71, 40, -35), new(72, 40, -35), new(73, 40, -35), new(59, 40, -35), new(121), new(122), new(123),
    ];

    public Map(int kaisou) => Refresh(kaisou);

    public List<PlaceInfo> WorldPlaceList { get; private set; } = [];
    public int WorldPlaceMax => WorldPlaceList.Count;
    public readonly int[] ListIconTbl = [63, 67, 69];

    /// <summary>Lists the places of a level of the world that the party can warp to.</summary>
    public void Refresh(int kaisou)
    {
        WorldPlaceList = gs.GetWorldMapPlace(app, kaisou);
        foreach (var place in WorldPlaceList)
            (place.MapIdAll, place.Name, place.Icon) = (place.MapId + 1, NameOf(place.MapId), gs.GetWarpIcon(app, place.MapId, true));
    }

    public string NameOf(int place) => gs.GetMapName(app, place, false);

    /// <summary>Marks on the map that are no places to warp to: who waits outside of them, and ways to other areas.</summary>
    public List<PlaceInfo> GetListWorldMapMark(int kaisou)
    {
        const int OnlyMarks = 2;
        var (marks, outside) = (new List<PlaceInfo>(), -kaisou - 1);
        for (var quest = 0; quest < QDAT.warp_quest_tbl.Length; quest++)
            if (QDAT.warp_quest_tbl[quest] is var data && data.DestNum == outside && gs.IsWarpQuestActive(app, quest))
                Add(data.MapX, data.MapY, MapType.MapTypeQuest);
        foreach (var point in gs.world_point_table)
            if (point.Type >= OnlyMarks && point.Kaisou == kaisou && gs.IsEnableCommandWorldPointData(app, point))
                Add(point.PosX, point.PosY, point.Type - OnlyMarks + MapType.MapTypeConectArea);
        return marks;

        void Add(int x, int y, MapType type) => marks.Add(new PlaceInfo { Index = marks.Count, MapId = outside, px = x, py = y, img_type = type });
    }

    // One true for each mark beside a place of the list

    /// <summary>Somebody there asks for something: one mark for all.</summary>
    public List<bool> GetActiveWarpQuest(int destId)
    {
        for (var quest = 0; quest < QDAT.warp_quest_tbl.Length; quest++)
            if (QDAT.warp_quest_tbl[quest].DestNum == destId && gs.IsWarpQuestActive(app, quest))
                return [true];
        return [];
    }

    public List<bool> GetActiveWarpShop(int destId)
        => Marks(gs.worldHoujyuShopData.Count(shop => shop.DestNum == destId && shop.Command != 0 && gs.IsEnableCommandWarpShopData(app, shop)));

    /// <summary>Treasuries that nobody has opened yet.</summary>
    public List<bool> GetActiveWarpTreasury(int destId)
        => Marks(gs.worldTreasuryData.Count(treasury => treasury.DestNum == destId && app.scr_hensu[treasury.IsActive] == 0));

    static List<bool> Marks(int count) => [.. Enumerable.Repeat(true, count)];

    public bool IsWarpLock(int mapID) => gs.IsWarpLock(app, mapID);

    public int world_map_width => 280;
    public int world_map_height => 280;

    // Where the party and its ships are on the map; -1 for a ship that is not there, or that the party is on
    public float ship_posx => Waiting(Vehicle.Ship, Hensu.ShipX);
    public float ship_posy => Waiting(Vehicle.Ship, Hensu.ShipY);
    public float air_ship_posx => Waiting(Vehicle.Airship, Hensu.AirshipX);
    public float air_ship_posy => Waiting(Vehicle.Airship, Hensu.AirshipY);

    static float Waiting(sbyte vehicle, int variable)
        => gs.world_flg_ride_map_get(app, vehicle) != 0 && app.scr_flg[Flg.Vehicle] != vehicle ? app.scr_hensu[variable] / (float)gameSystem.GameLib.CellSize : -1;

    public float get_ply_posx(int kaisou, int plyKaisou) => app.scr_hensu[Hensu.WorldX] / gameSystem.GameLib.CellSize;
    public float get_ply_posy(int kaisou, int plyKaisou) => app.scr_hensu[Hensu.WorldY] / gameSystem.GameLib.CellSize;
    public int get_obj_posx(int tblId) => gs.GetWarpPointIconX(app, tblId);
    public int get_obj_posy(int tblId) => gs.GetWarpPointIconY(app, tblId);

    public bool IsGetShip => gs.IsGetShip(app);
    public bool IsGetAirShip => gs.IsGetAirShip(app);
    public bool IsGetShop => gs.IsGetShop(app);
    public bool IsSpaceDraw => gs.IsSpaceDraw(app);

    /// <summary>It rises from the sea before the last act.</summary>
    public bool IsLastIslandThere => app.scr_hensu[Hensu.LateIsland] >= 5;

    /// <summary>The level of the world that the party is on.</summary>
    public int GetPlayerKaisou() => gs.GetCurrentWorldMap2(app);

    /// <summary>The place that the story leads to next.</summary>
    public int get_next_dest => gs.PlaceOfStory(app);

    /// <summary>The list of places marks one goal only; the map can show two more.</summary>
    public int get_next_dest2 => -1;
    public int get_next_dest3 => -1;
    public int GetIdxWorldPointDataObj(int kaisou) => gs.GetIdxWorldPointData(app, get_next_dest, kaisou);
    public int GetIdxWorldPointDataObj2(int kaisou) => FurtherGoal(Hensu.NextDestination2, kaisou);
    public int GetIdxWorldPointDataObj3(int kaisou) => FurtherGoal(Hensu.NextDestination3, kaisou);

    /// <summary>Without one the variable is 0, so it cannot be the first town.</summary>
    static int FurtherGoal(int variable, int kaisou) => app.scr_hensu[variable] > 0 ? gs.GetIdxWorldPointData(app, app.scr_hensu[variable], kaisou) : -1;
    public int now_countryIndex => gs.CheckCountryIdx(app);

    /// <summary>The picture of the arrow that moves, 0 to 2.</summary>
    public int GetIdxNext() => app.sysTim / 12 % 3;

    // Icons

    /// <summary>By SetImageType; null for none of them.</summary>
    public SetImageData? GetIconImageData(int type) => (uint)type < (uint)icons.Length ? icons[type] : null;

    /// <summary>The first icon with a pattern, from a type on.</summary>
    public SetImageData? GetIconImageDataSearch(int type, int ptn)
    {
        for (var i = type; (uint)i < (uint)icons.Length; i++)
            if (icons[i].imgIdx == ptn)
                return icons[i];
        return null;
    }

    public void SetImageIcon(UiImage? iconImg, SetImageData? data)
    {
        if (iconImg == null || data == null)
            return;
        UiPattern.Show(iconImg, Bridge.Sprite.GetSys00(data.imgIdx - data.imgSta));
        if (data.width > 0 && data.height > 0)
            iconImg.Rect.SetSize(data.width, data.height);
        if (data.posX != 0 || data.posY != 0)
            iconImg.Rect.AnchoredPosition = new Vector2(data.posX, data.posY);
    }

    public void SetImageIcon(UiImage? iconImg, int type) => SetImageIcon(iconImg, GetIconImageData(type));
}
