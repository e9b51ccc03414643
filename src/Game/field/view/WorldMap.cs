using Valtena.Engine;

file static class World
{
    /// <summary>Pixels of its picture for each cell; what is seen is kept for squares of 16 pixels.</summary>
    public const int Cell = 2, Square = 16, Squares = 35, Cells = 280, Size = Cells * Cell;

    /// <summary>Signs are drawn smaller than their patterns.</summary>
    public const int SignZoom = 60;

    public const int Party = 126, Ship = 277, Airship = 278;

    /// <summary>A place that is no goal; a warp to the map where the party is.</summary>
    public const int NoPlace = 99, ThisMap = 999;
}

/// <summary>The map of the world and the places on it: what the party has looked at is bright, the rest nearly dark.</summary>
public partial class gameSystem
{
    /// <summary>Draws it with its upper left corner at a place of the screen.</summary>
    /// <param name="isMiniMapMode">1: from the small map's picture; 0: from a picture of its own, cut to its size.</param>
    public void menu_world_map_draw(GameLib app, int mapID, int main_x, int main_y, int alpha, int isMiniMapMode)
    {
        var isWhole = isMiniMapMode == 0;
        var half = 100 - (100 - alpha) / 2;
        if (isWhole)
        {
            setClipPush();
            setClip(main_x, main_y, World.Size, World.Size);
        }
        if ((Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0 && app.MapWarpFlg == 0) || IsHenBitOn(app, ScriptBit.MarksCellsAnyway))
            SeeWorld(app);
        DrawWorldSquares(app, shared_data.all_img[isWhole ? mapImageTbl[mapID] : ImageSlot.MiniMap], main_x, main_y, half);
        if (isWhole)
            setClipPop();
        DrawWorldPlaces(app, main_x, main_y, half);

        if (app.scr_hensu[Hensu.WorldX] != -1 && app.scr_hensu[Hensu.WorldY] != -1)
            DrawSign(World.Party, app.scr_hensu[Hensu.WorldX], app.scr_hensu[Hensu.WorldY], half);
        if (world_flg_ride_map_get(app, 1) != 0 && !IsAtSea(app))
            DrawSign(World.Ship, world_ride_pos_get(app, 0, 0), world_ride_pos_get(app, 0, 1), alpha);
        if (world_flg_ride_map_get(app, 2) != 0 && !IsInAir(app))
            DrawSign(World.Airship, world_ride_pos_get(app, 1, 0), world_ride_pos_get(app, 1, 1), half);
        if (app.zukan_jump_flg == 0)
            DrawGoals(app, main_x, main_y, half);

        void DrawSign(int pattern, int x, int y, int opacity)
            => DrawCentred(app, pattern, main_x + InWorldPicture(x), main_y + InWorldPicture(y), World.SignZoom, opacity);
    }

    static int InWorldPicture(int pixels) => pixels / GameLib.CellSize * World.Cell;

    /// <summary>Remembers the squares that begin within the view.</summary>
    void SeeWorld(GameLib app)
    {
        const int SpaceAbove = 6;
        int marginX = get_ptn_width(app, World.Party) * 15 / 100, marginY = get_ptn_height(app, World.Party) * 15 / 100 + SpaceAbove;
        var (firstRow, endRow) = SquaresOf(app.scr_y, app.scr_put_dot_size_y, marginY);
        var (firstColumn, endColumn) = SquaresOf(app.scr_x, app.scr_put_dot_size_x, marginX);
        for (var row = firstRow; row < endRow; row++)
            for (var column = firstColumn; column < endColumn; column++)
                sint_bit_set(app, app.scr_hensu, Hensu.WorldSeen, Hensu.WorldSeenLength, row * World.Squares + column + 1, 1);

        static (int First, int End) SquaresOf(int view, int size, int margin)
            => (SquareFrom(InWorldPicture(view) - margin), SquareFrom(InWorldPicture(view + size)));
    }

    (int Left, int Top, int End, int Bottom) SeenWorld(GameLib app)
        => SeenPart(app, Hensu.WorldSeen, Hensu.WorldSeenLength, World.Squares, World.Square);

    /// <summary>The first square that begins at a place of the picture or behind it.</summary>
    static int SquareFrom(int place) => Math.Clamp((place + World.Square - 1) / World.Square, 0, World.Squares);

    void DrawWorldSquares(GameLib app, int texture, int left, int top, int alpha)
    {
        if (texture == -1)
            return;
        const int Dark = 10;
        Color seen = Grey(100, alpha), unseen = Grey(Dark, alpha);
        for (var row = SquareFrom(clip_y - top - World.Square); row < SquareFrom(clip_y + clip_h - top); row++)
            for (var column = SquareFrom(clip_x - left - World.Square); column < SquareFrom(clip_x + clip_w - left); column++)
            {
                int x = column * World.Square, y = row * World.Square;
                var isSeen = sint_bit_get(app, app.scr_hensu, Hensu.WorldSeen, Hensu.WorldSeenLength, row * World.Squares + column + 1) != 0;
                var shade = isSeen ? seen : unseen;
                DrawSprite(texture, left + x, top + y, x, y, World.Square, World.Square, 1, 1, 0, 0, shade, shade);
            }
    }

    /// <summary>Signs of the places that the party can travel to.</summary>
    void DrawWorldPlaces(GameLib app, int left, int top, int alpha)
    {
        for (var i = mini_map_draw_narabi_tbl.Length - 1; i >= 0; i--)
        {
            int point = mini_map_draw_narabi_tbl[i][0], place = mini_map_draw_narabi_tbl[i][1];
            if (place is >= 0 and not World.NoPlace && IsOpenWarpPoint(app, point) && GetWorldPointData(app, place, 0) is { } data
                && (uint)data.Type < (uint)map_ptn_tbl.Length && IsOnWorld(data))
                DrawCentred(app, map_ptn_tbl[data.Type], left + data.PosX * World.Cell, top + data.PosY * World.Cell, World.SignZoom, alpha);
        }
    }

    static bool IsOnWorld(WorldPointData place) => (uint)place.PosX < World.Cells && (uint)place.PosY < World.Cells;

    /// <summary>Where the story goes on blinks.</summary>
    void DrawGoals(GameLib app, int left, int top, int alpha)
    {
        const int Frames = 12, Pictures = 3;
        for (var i = 0; i < mokutekiChkHensuuTbl.Length; i++)
        {
            int variable = mokutekiChkHensuuTbl[i], place = variable == Hensu.NextDestination ? PlaceOfStory(app) : app.scr_hensu[variable];
            if ((place > 0 || (place == 0 && variable == Hensu.NextDestination)) && GetWorldPointData(app, place, 0) is { } data && IsOnWorld(data))
                DrawCentred(
                    app, mokutekiChkIconTbl[i] + app.sysTim / Frames % Pictures, left + data.PosX * World.Cell, top + data.PosY * World.Cell,
                    World.SignZoom, alpha);
        }
    }

    /// <summary>Draws it in the corner, with the party in the middle as far as it has more to show.</summary>
    public void world_mini_map_write(GameLib app, int map_px, int map_py, int size_x, int size_y, int alpha)
    {
        var (left, top) = (map_px, map_py);
        setClipPush();
        setClip(map_px, map_py, size_x, size_y);
        if (app.scr_hensu[Hensu.WorldX] != -1 && app.scr_hensu[Hensu.WorldY] != -1)
        {
            left = Centred(map_px, size_x, app.scr_hensu[Hensu.WorldX]);
            top = Centred(map_py, size_y, app.scr_hensu[Hensu.WorldY]);
        }
        menu_world_map_draw(app, app.scr_hensu[Hensu.Map], left, top, alpha, 1);
        setClipPop();

        static int Centred(int start, int size, int party)
            => Math.Min(Math.Max(start + size / 2 - InWorldPicture(party), start + size - World.Size), start);
    }

    // Places

    /// <summary>Whether one can travel there.</summary>
    public bool IsOpenWarpPoint(GameLib app, int mapID)
        => sint_bit_get(app, app.scr_hensu, Hensu.MapPoints, Hensu.MapPointsLength, mapID + 1) != 0;

    /// <summary>The place of the world that leads to a map; null for none.</summary>
    public WorldPointData? GetWorldPointData(GameLib app, int mapID, int kaisou)
    {
        foreach (var place in world_point_table)
            if (place.DestNum == mapID && IsEnableCommandWorldPointData(app, place))
                return place;
        return null;
    }

    /// <summary>Whether a vehicle waits on the map of the world.</summary>
    public int world_flg_ride_map_get(GameLib app, int mode)
        => get_now_world_sub(app, app.scr_hensu[Hensu.Map]) == 0 && world_ride_map_flg_idx_tbl[mode] is >= 0 and var flag ? app.scr_flg[flag] : 0;

    /// <summary>The party is now where a map lies on the world.</summary>
    public void set_map_pos(GameLib app, int worp_num)
    {
        var map = worp_num == World.ThisMap ? app.scr_hensu[Hensu.Map] : GetPlaceToMap(app, worp_num);
        if (map < 1 || map > map_pos_tbl.Length)
            return;
        var place = map_pos_tbl[map - 1];
        (app.scr_hensu[Hensu.WorldX], app.scr_hensu[Hensu.WorldY]) = ((short)(place[0] * GameLib.CellSize), (short)(place[1] * GameLib.CellSize));
    }

    /// <summary>The map of a place that was saved.</summary>
    public int GetPlaceToMap(GameLib app, int place) => save_place_chg_map_tbl[Math.Min(place, save_place_chg_map_tbl.Length - 1)];
}
