using QUESTDATA;

/// <summary>Places of the world map, and the conditions under which they are there.</summary>
public partial class gameSystem
{
    /// <summary>A condition on a variable, a flag or an item; true for an unknown kind.</summary>
    public bool IsEnableCommand(GameLib app, int cmd, int num, int dat) => true; // later: looks at it
    public bool IsEnableCommandData(GameLib app, QDAT.CommandData[]? table) => true; // later: all of them
    public bool IsEnableCommandWorldPointData(GameLib app, WorldPointData data)
        => IsEnableCommand(app, data.Command, data.WorkNum, data.WorkDat) && IsEnableCommandData(app, data.CommandTbl);

    /// <summary>The place of the world map that leads to a map; -1 for none.</summary>
    public int GetIdxWorldPointData(GameLib app, int mapID, int kaisou) => -1; // later: looks for it

    /// <summary>The level of the world that the party is on, and that the story leads to next.</summary>
    public int GetCurrentWorldMap2(GameLib app) => 0; // later: by the map
    public int GetCurrentWorldMapNext(GameLib app) => 0; // later: by the story
    public int CheckCountryIdx(GameLib app) => 0; // later: a variable

    /// <summary>The row of the list of places for a map, which counts from 1; 0 when there is none.</summary>
    public int change_mapno_to_worp_idx(int map_no) => 0; // later: looks for it
}
