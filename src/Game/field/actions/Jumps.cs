using GDATA;

/// <summary>Whether the leader can jump down from a ledge.</summary>
public partial class gameSystem
{
    /// <summary>
    /// 1: over a raised edge; 2: to the lower ground before him. His landing place is then in ply_act_mov_pos. Else there is no
    /// jump: 0 and -1 since the ground isn't so, -2 since a wall is in the way, -3 since somebody is.
    /// </summary>
    public int ply_jump_chk(GameLib app, int x, int y, int vec)
    {
        const int Wall = -2, Somebody = -3, NoJump = -1, Unsorted = GameLib.MostParts - 1;
        int leader = app.plyIdx, width = app.gchr_atr_size_x[leader], height = app.gchr_atr_size_y[leader];
        if (vec != Direction.Down || GetMLCData(x, y, false) != null || (leader == 0 && app.ply_efe_cnt >= 0))
            return NoJump;
        int ledges = 0, drops = 0, cells = 1, answer = NoJump;
        Span<int> levels = [0, 0];
        for (var side = 0; side < 2; side++)
        {
            int corner = GDAT.move_point_tbl[vec][side];
            var (px, py) = Corner.Of(corner, x, y, width, height);
            int column = px / GameLib.CellSize, row = py / GameLib.CellSize;
            if (!IsOnMap(app, column, row))
                break;
            var hit = map_data_get(app, column, row, 0);
            if (app.atrWlk[PartClass.SolidWall] == Unsorted || hit > app.atrWlk[PartClass.SolidWall])
                return Wall;
            int level = app.map_dat_height[column][row] & 0xF, own = levels[side] = app.gchr_height[leader][corner];
            if (level == own)
                continue;
            if (level > own)
            {
                if (hit < app.atrWlk[PartClass.Wall])
                    return NoJump;
                cells = FindLanding(app, (px == x ? app.gchr_object_x[leader] : app.gchr_object_x[leader] + GameLib.CellSize - 1) / GameLib.CellSize, app.gchr_object_y[leader] / GameLib.CellSize, own);
                if (cells < 0)
                    return cells;
                answer = ++ledges == 2 ? 1 : 0;
            }
            else if (hit >= app.atrWlk[PartClass.Wall])
                return Wall;
            else if (++drops == 2)
                answer = 2;
            for (var step = 0; step <= cells * cel_move_cnt; step++)
                if (chr_hit_chk_sub(app, leader, app.gchr_object_x[leader], y + step * StepUnit, 0, 0, -1, false) != -1)
                    return Somebody;
        }
        if (answer == 2 && levels[0] != levels[1])
            return NoJump;
        if (answer > 0)
        {
            app.ply_act_mov_pos[2 + 2 * leader] = app.gchr_object_x[leader];
            app.ply_act_mov_pos[3 + 2 * leader] = (short)((app.gchr_object_y[leader] + cells * GameLib.CellSize) / GameLib.CellSize * GameLib.CellSize);
        }
        return answer;
    }

    /// <summary>Who goes on to the south from this cell of the map jumps down, and does not come back that way.</summary>
    public bool IsLedge(GameLib app, int column, int row)
    {
        const int OneLevel = 99;
        if (app.scr_hensu[Hensu.Map] <= 0 || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot || !IsOnMap(app, column, row + 1)
            || app.map_dat_heightMLC[column][row] != OneLevel || app.map_dat_heightMLC[column][row + 1] != OneLevel)
            return false;
        int own = app.map_dat_height[column][row] & 0xF, below = app.map_dat_height[column][row + 1] & 0xF, hit = map_data_get(app, column, row + 1, 0);
        if (own == below || toti_kaidan_chk(app, hit) || toti_kaidan_chk(app, map_data_get(app, column, row, 0)))
            return false;
        return below < own ? hit < app.atrWlk[PartClass.Wall] : hit >= app.atrWlk[PartClass.Wall] && hit <= app.atrWlk[PartClass.SolidWall] && FindLanding(app, column, row, own) > 0;
    }

    /// <summary>How many cells below somebody he lands behind an edge; below 0: nowhere.</summary>
    int FindLanding(GameLib app, int column, int from, int own)
    {
        const int NoJump = -1, Wall = -2, Farthest = 2;
        for (var cells = 1; cells <= Farthest; cells++)
        {
            var row = from + cells;
            if (!IsOnMap(app, column, row) || map_data_get(app, column, row, 0) is var hit && hit > app.atrWlk[PartClass.SolidWall])
                return Wall;
            if (map_data_get(app, column, row, 0) < app.atrWlk[PartClass.Wall])
                return (app.map_dat_height[column][row] & 0xF) < own ? cells : NoJump;
        }
        return Wall;
    }
}
