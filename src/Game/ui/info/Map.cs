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
    public sealed record SetImageData(int imgIdx, int imgSta, int width, int height, float posX, float posY);

    public Map(int kaisou) => Refresh(kaisou);

    public List<PlaceInfo> WorldPlaceList { get; private set; } = [];
    public int WorldPlaceMax => WorldPlaceList.Count;
    public readonly int[] ListIconTbl = [63, 67, 69];

    public void Refresh(int kaisou) { } // later: the places of a level of the world

    /// <summary>Marks on the map: quests and places.</summary>
    public List<PlaceInfo> GetListWorldMapMark(int kaisou) => []; // later: by the story

    /// <summary>One true for each quest, shop or treasure that waits at a place.</summary>
    public List<bool> GetActiveWarpQuest(int destId) => []; // later: by the tables
    public List<bool> GetActiveWarpShop(int destId) => []; // later: by the tables
    public List<bool> GetActiveWarpTreasury(int destId) => []; // later: by the tables
    public bool IsWarpLock(int mapID) => gs.IsWarpLock(app, mapID);

    public int world_map_width => 280;
    public int world_map_height => 280;

    // Where the party, its ships and places are on the map; -1 for nowhere
    public float ship_posx => -1; // later: while it is not ridden
    public float ship_posy => -1; // later: while it is not ridden
    public float air_ship_posx => -1; // later: while it is not ridden
    public float air_ship_posy => -1; // later: while it is not ridden
    public float get_ply_posx(int kaisou, int plyKaisou) => -1; // later: by variables
    public float get_ply_posy(int kaisou, int plyKaisou) => -1; // later: by variables
    public int get_obj_posx(int tblId) => gs.GetWarpPointIconX(app, tblId);
    public int get_obj_posy(int tblId) => gs.GetWarpPointIconY(app, tblId);

    public bool IsGetShip => gs.IsGetShip(app);
    public bool IsGetAirShip => gs.IsGetAirShip(app);
    public bool IsGetShop => gs.IsGetShop(app);
    public bool IsSpaceDraw => gs.IsSpaceDraw(app);

    /// <summary>The level of the world that the party is on.</summary>
    public int GetPlayerKaisou() => gs.GetCurrentWorldMap2(app);

    /// <summary>The place that the story leads to next: its map and its place in the tables.</summary>
    public int get_next_dest => -1; // later: a variable
    public int get_next_dest2 => -1;
    public int get_next_dest3 => -1;
    public int GetIdxWorldPointDataObj(int kaisou) => gs.GetIdxWorldPointData(app, get_next_dest, kaisou);
    public int now_countryIndex => gs.CheckCountryIdx(app);

    /// <summary>The picture of the arrow that moves, 0 to 2.</summary>
    public int GetIdxNext() => app.sysTim / 12 % 3;

    // Icons
    public SetImageData? GetIconImageData(int type) => null; // later: by the table
    public SetImageData? GetIconImageDataSearch(int type, int ptn) => null; // later: by the table
    public void SetImageIcon(UiImage? iconImg, SetImageData? data) { } // later: shows it
    public void SetImageIcon(UiImage? iconImg, int type) => SetImageIcon(iconImg, GetIconImageData(type));
}
