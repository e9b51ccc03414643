using System.Numerics;
using RoREZ.Info;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Game01_Walk;

/// <summary>Hears the mouse and fingers on the picture of the world.</summary>
public sealed class WorldTouch : Component, IPointerEnter, IPointerExit, IPointerClick
{
    /// <summary>Gets the pixel of the picture that was clicked.</summary>
    public Action<Vector2>? Clicked;

    Pointer? over;
    Vector2 place;
    bool hasMoved;

    /// <summary>The pixel that the mouse has come to since the last call; null while it rests, also where something has opened or closed under it.</summary>
    public Vector2? TakeMove()
    {
        var moved = hasMoved ? over?.Place : null;
        hasMoved = false;
        return moved;
    }

    protected override void OnStart() => place = Runtime.Current.Input.MousePlace;

    protected override void OnFrame()
    {
        var now = Runtime.Current.Input.MousePlace;
        (hasMoved, place) = (hasMoved || now != place, now);
    }

    public void OnPointerEnter(Pointer pointer) => over = pointer.Id == Pointer.Mouse ? pointer : over;

    public void OnPointerExit(Pointer pointer) => over = pointer == over ? null : over;

    public void OnPointerClick(Pointer pointer) => Clicked?.Invoke(pointer.Place);
}

/// <summary>
/// The world beside the list of places: where the party, its ships and all places are, what the signs mean, and an arrow over the
/// chosen place. Places are given in cells of the world map.
/// </summary>
public sealed class UiElements(UiMapper mapper) : UiElementsBase(mapper)
{
    /// <summary>What is copied for a point on the map, by the number in its name.</summary>
    enum Sign
    {
        Party = 1, Goal, Wild, Town, Ship, Airship,
    }

    const float ArrowRaised = 30;

    /// <summary>Of the flag over the goal's point.</summary>
    const float FlagRaised = 16;

    /// <summary>What a point on the picture means that is no place of the list.</summary>
    public const int Nothing = -1, UnknownGoal = -2;

    readonly List<UiRect?> places = [];
    readonly List<(Vector2 Spot, float Size, int Means)> touched = [];
    UiRect arrow = null!, goalSign = null!, world = null!;
    readonly List<UiRect> goals = [];
    Vector2 topLeft, cell, arrowPlace;

    protected override void OtherInit()
    {
        arrow = Mapper.Get<UiRect>("map/map_place/cursor_down");
        goalSign = Mapper.Get<UiRect>("setumeiwaku/icon_mokuteki");
        world = Mapper.Get<UiRect>("map/map_place");
        Touch = Mapper.Get("map/map_place/land").Add<WorldTouch>();
    }

    public WorldTouch Touch { get; private set; } = null!;

    UiRect TemplateOf(Sign sign) => Mapper.Get<UiRect>($"map/map_place/point_icon{(int)sign}");

    /// <summary>Draws everything. What comes last lies on top.</summary>
    public void CreateMapObject(Map map, int kaisou)
    {
        topLeft = TemplateOf(Sign.Party).LocalPosition;
        cell = (TemplateOf(Sign.Goal).LocalPosition - topLeft) / new Vector2(map.world_map_width, map.world_map_height);
        Mapper.Get("map/map_place/map_mini").Active = map.IsSpaceDraw;
        Mapper.Get("map/map_place/isle").Active = map.IsLastIslandThere;
        map.SetImageIcon(IconOf(TemplateOf(Sign.Town)), (int)Map.SetImageType.PointVilage);
        map.SetImageIcon(IconOf(TemplateOf(Sign.Wild)), (int)Map.SetImageType.PointDan);

        foreach (var place in map.WorldPlaceList)
            places.Add(place.MapId < 0 ? null : Add(place.img_type == Map.MapType.MapTypeVilage ? Sign.Town : Sign.Wild, place.px, place.py));
        foreach (var mark in map.GetListWorldMapMark(kaisou))
            if (mark.img_type == Map.MapType.MapTypeQuest)
                map.SetImageIcon(IconOf(Add(Sign.Wild, mark.px, mark.py)), (int)Map.SetImageType.PointQuest);
        if (map is { air_ship_posx: >= 0, air_ship_posy: >= 0 })
            Add(Sign.Airship, map.air_ship_posx, map.air_ship_posy);
        if (map is { ship_posx: >= 0, ship_posy: >= 0 })
            Add(Sign.Ship, map.ship_posx, map.ship_posy);
        float x = map.get_ply_posx(kaisou, kaisou), y = map.get_ply_posy(kaisou, kaisou);
        if (x >= 0 || y >= 0)
        {
            var blink = IconOf(Add(Sign.Party, x, y)).Object.Add<ImageBlink>();
            (blink.DataMin, blink.DataMax) = (0.5f, 1.5f);
        }
        foreach (var next in (ReadOnlySpan<int>)[map.GetIdxWorldPointDataObj3(kaisou), map.GetIdxWorldPointDataObj2(kaisou), map.GetIdxWorldPointDataObj(kaisou)])
            if (map.get_obj_posx(next) >= 0 || map.get_obj_posy(next) >= 0)
                goals.Add(IconOf(Add(Sign.Goal, map.get_obj_posx(next), map.get_obj_posy(next))).Rect);
        NoteWhatIsTouched(map, kaisou);

        for (var sign = Sign.Party; sign <= Sign.Airship; sign++)
            TemplateOf(sign).Object.Active = false;
        arrow.Object.SiblingIndex = arrow.Object.Parent!.Children.Count - 1;
        arrow.Object.Active = false;
    }

    /// <summary>Where several places lie close together, the goal is meant by whoever points into its ring.</summary>
    void NoteWhatIsTouched(Map map, int kaisou)
    {
        for (var i = 0; i < places.Count; i++)
            if (places[i] is { } point)
                touched.Add((point.LocalPosition, 0, i));
        const float Ring = 8;
        if (map.GetIdxWorldPointDataObj(kaisou) is not (>= 0 and var next))
            return;
        var goal = map.WorldPlaceList.FindIndex(place => place.MapId == map.get_next_dest) is >= 0 and var row ? row : UnknownGoal;
        var spot = topLeft + cell * new Vector2(map.get_obj_posx(next), map.get_obj_posy(next));
        foreach (var raised in (ReadOnlySpan<float>)[0, FlagRaised])
            touched.Add((spot + new Vector2(0, raised), Ring, goal));
    }

    /// <summary>The row of the list whose point is nearest to a pixel; else <see cref="UnknownGoal"/> or <see cref="Nothing"/>.</summary>
    public int MeantAt(Vector2 pixel)
    {
        const float Reach = 20;
        var (place, nearest, meant) = (world.FromPicture(pixel), Reach, Nothing);
        foreach (var (spot, size, means) in touched)
            if (Vector2.Distance(spot, place) - size is var way && way <= nearest)
                (nearest, meant) = (way, means);
        return meant;
    }

    static UiImage IconOf(UiRect point) => point.Object.Children.First(static child => child.Name == "icon").Get<UiImage>()!;

    UiRect Add(Sign sign, float x, float y)
    {
        var point = TemplateOf(sign).Object.Copy(TemplateOf(sign).Object.Parent).Get<UiRect>()!;
        point.LocalPosition = topLeft + cell * new Vector2(x, y);
        return point;
    }

    /// <summary>Tells what the signs mean. What the party does not have yet is a riddle.</summary>
    public void SettingSetumeiwaku(Map map)
    {
        string[] fixedTexts = ["…町", "…現在地", "…ダンジョン", "…クエスト", "…目的地"];
        for (var i = 0; i < fixedTexts.Length; i++)
            GetText($"setumeiwaku/TEXT{i + 1}").Text = fixedTexts[i];
        GetText("setumeiwaku/TEXT10").Text = "…宝物庫";
        Tell("TEXT7", "icon_ship", "icon_hatena", map.IsGetShip, "…ホバーシップ");
        Tell("TEXT8", "icon_airship", "icon_hatena2", map.IsGetAirShip, "…スペースシップ");
        Tell("TEXT9", "icon_shop", "icon_hatena3", map.IsGetShop, "…宝珠屋");

        void Tell(string text, string icon, string riddle, bool isOwned, string name)
        {
            GetText("setumeiwaku/" + text).Text = isOwned ? name : "…？？？";
            (GetObj("setumeiwaku/" + icon).Active, GetObj("setumeiwaku/" + riddle).Active) = (isOwned, !isOwned);
        }
    }

    /// <summary>Puts the arrow over a place of the list; a heading has none.</summary>
    public void CursorSet(int index)
    {
        var place = (uint)index < (uint)places.Count ? places[index] : null;
        arrow.Object.Active = place != null;
        if (place != null)
            arrow.LocalPosition = arrowPlace = place.LocalPosition + new Vector2(0, ArrowRaised);
    }

    /// <summary>Once a frame: the arrow bobs, and the light runs round where the story goes on.</summary>
    public void Animate(Map map)
    {
        arrow.LocalPosition = arrowPlace - new Vector2(0, Utility.Common.BezieCursorMoveGet(4));
        goalSign.Rotation = GoalAngle(map);
        foreach (var goal in goals)
            goal.Rotation = goalSign.Rotation;
    }

    public static float GoalAngle(Map map) => -120 * map.GetIdxNext();
}
