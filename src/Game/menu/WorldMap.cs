using QUESTDATA;
using static RoREZ.Info.Map;

/// <summary>Places of the world map, and the conditions under which they are there.</summary>
public partial class gameSystem
{
    public bool IsEnableCommandWorldPointData(GameLib app, WorldPointData data)
        => IsEnableCommand(app, data.Command, data.WorkNum, data.WorkDat) && IsEnableCommandData(app, data.CommandTbl);

    /// <summary>Somebody who asks for something waits at a place: the quest is neither finished nor before its time.</summary>
    public bool IsWarpQuestActive(GameLib app, int quest)
    {
        var data = QDAT.warp_quest_tbl[quest];
        return data.Command != 0 && app.scr_flg[Flg.Quests + QuestNumber.FirstSub + quest] < QuestState.Rewarded
            && IsEnableCommand(app, data.Command, data.WorkNum, data.WorkDat) && IsEnableCommandData(app, data.CommandTbl);
    }

    /// <summary>A shop is open in either of two ranges of variables, or while its own one is 1.</summary>
    public bool IsEnableCommandWarpShopData(GameLib app, WorldHoujyuShopData data)
    {
        return IsEnableCommandData(app, data.CommandTbl)
            && (IsWithin(data.WorkNum01, data.WorkStart01, data.WorkEnd01) || IsWithin(data.WorkNum02, data.WorkStart02, data.WorkEnd02)
                || app.scr_hensu[data.CheckFlg] == 1);

        bool IsWithin(int variable, int start, int end) => IsEnableCommand(app, data.Command, variable, start) && hensu_chk_data_get(app, variable, end) <= end;
    }

    /// <summary>The place of the world map that leads to a map; -1 for none.</summary>
    public int GetIdxWorldPointData(GameLib app, int mapID, int kaisou)
    {
        for (var i = 0; i < world_point_table.Length; i++)
            if (world_point_table[i] is var place && place.DestNum == mapID && place.Kaisou == kaisou && IsEnableCommandWorldPointData(app, place))
                return i;
        return -1;
    }

    /// <summary>The places that one can warp to, in the order of the list. A heading stands only over places.</summary>
    public List<PlaceInfo> GetWorldMapPlace(GameLib app, int kaisou)
    {
        const int Spare = 99;
        var places = new List<PlaceInfo>();
        var heading = 0;
        foreach (var row in mini_map_draw_narabi_tbl)
        {
            var (warp, map) = (row[0], row[1]);
            if (map < 0)
                heading = map;
            else if (map != Spare && IsOpenWarpPoint(app, warp) && GetIdxWorldPointData(app, map, kaisou) is >= 0 and var found
                && world_point_table[found] is { Type: >= 0 } place)
            {
                if (heading < 0)
                    places.Add(new PlaceInfo { Index = places.Count, MapId = heading, TblId = heading });
                heading = 0;
                places.Add(new PlaceInfo
                {
                    Index = places.Count, MapId = place.DestNum, TblId = found, px = place.PosX, py = place.PosY, PtnIdx = place.ListIcon,
                    img_type = place.Type == 0 ? MapType.MapTypeVilage : MapType.MapTypeDan, laston = place.DestNum + 1 == app.scr_hensu[Hensu.LastMapName],
                });
            }
        }
        return places;
    }

    // Where the party is, and where the story leads

    /// <summary>The level of the world that the party is on.</summary>
    public int GetCurrentWorldMap2(GameLib app) => LevelOf(app, app.scr_hensu[Hensu.Map] - 1);

    /// <summary>The place that the story leads to next: what a script has named, else that of its goal; -1 for none.</summary>
    public int PlaceOfStory(GameLib app) => app.scr_hensu[Hensu.NextDestination] is >= 0 and var named ? named : GoalNow(app).Destination;

    /// <summary>The level of the world that the story leads to next.</summary>
    public int GetCurrentWorldMapNext(GameLib app)
    {
        foreach (var goal in (ReadOnlySpan<int>)[PlaceOfStory(app), app.scr_hensu[Hensu.NextDestination2]])
            if (GetWorldPointData(app, goal, 0) is { } place)
                return place.Kaisou;
        return LevelOf(app, app.scr_hensu[Hensu.NextDestination3]);
    }

    /// <summary>The level that a place lies on. Who is nowhere is where the last warp led.</summary>
    int LevelOf(GameLib app, int place) => GetWorldPointData(app, place < 0 ? app.scr_hensu[Hensu.LastMapName] - 1 : place, 0)?.Kaisou ?? 0;

    public int CheckCountryIdx(GameLib app) => app.scr_hensu[Hensu.Country];

    /// <summary>The row of the list of places for a map, which counts from 1; 0 when there is none.</summary>
    public int change_mapno_to_worp_idx(int map_no) => Math.Max(Array.FindIndex(mini_map_draw_narabi_tbl, row => row[1] >= 0 && row[1] == map_no - 1), 0);
}
