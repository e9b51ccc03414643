/*
 * Tests a whole step of a character's box. mov_hit_chk goes through the corners that matter for
 * the direction and asks for each about map edge, height, shape, then people and doors; the first
 * obstacle ends the search. The answer is a hit number, blocked from atrWlk[Wall] on, or one with
 * the Somebody bit, and IsBlocked reads both. The test also has effects: it can begin a crossing,
 * lock slides, set ply_hit_mst and, with mod 0, store new corner heights for a free step.
 */
using GDATA;

/// <summary>Answers of a move's test besides the numbers of parts.</summary>
static class MoveHit
{
    /// <summary>Somebody or an event's door is in the way, not the map.</summary>
    public const int Somebody = 0x2000;

    /// <summary>
    /// mov_hit_chk removes this bit from its final answer.
    /// </summary>
    public const int SecondForm = 0x4000;
}

/// <summary>Whether a step is free: map, heights, shapes, and whoever stands there.</summary>
public partial class gameSystem
{
    /// <summary>
    /// Covers both causes. Whoever has to tell people from walls tests the Somebody bit as well, as
    /// gctrl_gchr_move_sub does.
    /// </summary>
    public bool IsBlocked(GameLib app, int hit) => (hit & MoveHit.Somebody) != 0 || hit >= app.atrWlk[PartClass.Wall];

    /// <summary>
    /// Whether a character can move its box to a place. The answer is blocked by the map from atrWlk[Wall] on. Crossings are
    /// entered here, and ply_hit_mst is set when the leader meets somebody.
    /// </summary>
    /// <param name="mod">0: a free move changes the heights of its corners.</param>
    public int mov_hit_chk(GameLib app, int num, int x, int y, int vec, int mod)
    {
        // Moving floors pass before anything is looked up or changed.
        if (app.gchr_move_type[num] == MoveKind.MovingFloor)
            return 0;
        int width = app.gchr_atr_size_x[num], height = app.gchr_atr_size_y[num], wall = app.atrWlk[PartClass.Wall], stairsEnd = app.atrWlk[PartClass.Stairs];
        var isStep = IsGchrHeightStep(app, num);
        var isStraight = vec < 4;
        var climbsDiagonally = false;
        // Both are indexed by the order of testing, not by corner number, so results have to be
        // written back through corners[i].
        Span<int> hits = stackalloc int[Corner.Count], levels = stackalloc int[Corner.Count];
        var corners = GDAT.move_point_tbl[vec & 7];
        var (hit, probed) = (0, 0);
        for (var i = 0; i < corners.Length; i++)
        {
            int corner = corners[i];
            var (toX, toY) = Corner.Of(corner, (short)x, (short)y, width, height);
            // The way starts at the goal of the last step, not at the pixel now shown, so a test
            // in the middle of a step still begins where that step ends.
            var (fromX, fromY) = Corner.Of(corner, app.gchr_object_x[num], app.gchr_object_y[num], width, height);
            int column = toX / GameLib.CellSize, row = toY / GameLib.CellSize, fromColumn = fromX / GameLib.CellSize, fromRow = fromY / GameLib.CellSize;
            if (toX < 0 || toY < 0 || map_over_chk(app, num, column, row))
            {
                hit = wall;
                break;
            }
            hit = hits[i] = map_hit_get(app, num, column, row, 0, -1);
            // map_hit_base is read directly after the lookup, before another one, such as that in
            // IsTotiKaidan, is made.
            int ground = app.map_hit_base, level = app.map_dat_height[column][row] & WallHeight;
            var isCrossing = IsOnMLCData(column, row);
            // On a crossing its height holds for all corners. On a bridge cell, or diagonally down
            // from a height step, the lower height counts; elsewhere it is the corner's own.
            levels[i] = m_IsMultiLevelCrossing ? m_HeiMultiLevelCrossing
                : isCrossing || (vec is Direction.DownLeft or Direction.DownRight && isStep) ? GetGchrHeightLow(app, num) : app.gchr_height[num][corner];

            if (num == app.plyIdx && IsInAir(app))
            {
                if (level == WallHeight)
                    return Locked();
                // In the air the ground's height is replaced by his own, so the comparison below
                // finds no difference and just walls stop him.
                level = levels[i];
            }
            else if (level == WallHeight)
                return wall;

            if (app.gchr_move_type[num] != MoveKind.Reflected && levels[i] != level) // those go over any height
            {
                // Positive means that the target is lower. On stairs a difference of 2 or more,
                // say from 5 to 3, is refused and locks the slide check too.
                var difference = levels[i] - level;
                var isStairs = IsTotiKaidan(app, hits[i], num, column, row);
                if (isStairs && Math.Abs(difference) >= 2)
                    return Locked();
                if (difference > 0)
                {
                    // Down from a bridge cell is blocked and locks slides. Down stairs the corner
                    // takes the lower height, and any other drop is blocked.
                    if (difference <= 13 && IsOnMLCData(fromColumn, fromRow))
                    {
                        m_IsLockNuruMoveCheck = true;
                        Block();
                    }
                    else if (difference <= 13 && isStairs && !m_IsMultiLevelCrossing)
                        levels[i] = level;
                    else
                        Block();
                }
                else
                {
                    // Going up, the cell he comes from replaces the target in hits, because
                    // climbing needs stairs at both ends. The comparison of levels after the loop
                    // uses this number too.
                    hits[i] = map_hit_get(app, num, fromColumn, fromRow, 0, -1);
                    ground = app.map_hit_base;
                    if (!isStraight && !m_IsOnStairs && difference >= -13 && !m_IsMultiLevelCrossing)
                    {
                        // Remembered until the end: off a bridge, a diagonal climb that is
                        // otherwise free is still answered as if somebody were in the way.
                        climbsDiagonally |= !isCrossing;
                        EnterCrossing(levels[i]);
                    }
                    else if (isCrossing)
                    {
                        if (!m_IsMultiLevelCrossing)
                            EnterCrossing(levels[i]);
                    }
                    else if (isStairs && IsTotiKaidan(app, hits[i], num, fromColumn, fromRow) && -difference <= 13 && !m_IsMultiLevelCrossing)
                        levels[i] = level;
                    else
                        Block();
                }
            }
            // Things that are pushed can't go onto stairs. The Somebody bit makes this an obstacle
            // and not a wall.
            if (app.gchr_char_type[num] == ChrKind.Pushable && (hit < stairsEnd || ground < stairsEnd))
            {
                hit |= MoveHit.Somebody;
                break;
            }
            // Under a bridge the wall number belongs to what is above, so it is exchanged for the
            // highest free one.
            if (hit >= wall && CanMoveHeightUnderMLC(app, levels[i], column, row))
                hit = move_ok_hit_get(app);
            if (hit > app.atrWlk[PartClass.Solid] && !IsStoppedByShape(app, hit, corner, fromX, fromY, toX, toY, x, y, width - 1, height - 1, column, row))
                hit = 0;

            if (IsBlocked(app, hit))
            {
                // With the first corner at a wall, somebody or a door at the second would go
                // unnoticed. Looking there lets the caller treat the step as a meeting.
                if (isStraight && i == 0 && app.gchr_char_type[num] == ChrKind.Standing && (hit & MoveHit.Somebody) == 0)
                {
                    var (otherX, otherY) = Corner.Of(corners[1], (short)x, (short)y, width, height);
                    if (chr_hit_chk_sub(app, num, otherX, otherY, 0, 0, -1, false) >= 1)
                        (app.ply_hit_mst, hit) = (1, MoveHit.Somebody);
                    else if (gctrl_ex_worp_hit_chk(app, num, otherX, otherY) == 0)
                        hit |= MoveHit.Somebody;
                }
                break;
            }
            // People are searched for after the map has let the corner through, so a wall hides
            // whoever stands behind it.
            var other = chr_hit_chk_sub(app, num, toX, toY, 2, 0, -1, false);
            if (other >= 0 || gctrl_ex_worp_hit_chk(app, num, toX, toY) == 0)
            {
                hit |= MoveHit.Somebody;
                if (other >= 0 && num == app.plyIdx && app.gchr_char_type[other] == ChrKind.Walker)
                    app.ply_hit_mst = 1;
                break;
            }
            probed = i + 1;

            // Blocks without leaving the loop, so the bridge and shape tests that follow can still
            // free this corner.
            void Block() => hit = ground = wall;

            // On a diagonal there is no way onto a bridge: the character stays below.
            void EnterCrossing(int own)
            {
                BeginCrossing(app, own);
                if (isStraight)
                    return;
                // On a height step or stairs the diagonal is refused, and the character's height
                // is set to the one he entered with.
                if (isStep || m_IsOnStairs)
                {
                    Block();
                    gchr_hig_set(app, num, own);
                }
                else if (app.map_dat_height[column][row] == WallHeight)
                {
                    Block();
                    m_IsMultiLevelCrossing = false;
                }
            }
        }
        if (!IsBlocked(app, hit))
        {
            // Runs before heights are stored, so a refused step leaves them alone. Levels 3 and 4
            // on ground that isn't stairs are refused.
            for (var i = 1; i < probed; i++)
                if (hits[0] >= stairsEnd && hits[i] >= stairsEnd && levels[0] != levels[i])
                    return wall; // it would stand on two levels at once
            // With mod 0 a free test already changes the character, even if the caller doesn't
            // take the step afterwards.
            for (var i = 0; i < probed && mod == 0; i++)
                app.gchr_height[num][corners[i]] = (sbyte)levels[i];
            if (climbsDiagonally)
                hit |= MoveHit.Somebody;
        }
        return hit & ~MoveHit.SecondForm;

        int Locked()
        {
            m_IsLockNuruMoveCheck = true;
            return wall;
        }
    }

    /// <summary>
    /// True when the corner is kept out. A number that no shape test takes keeps its value and so
    /// counts as stopped.
    /// </summary>
    bool IsStoppedByShape(GameLib app, int hit, int corner, int fromX, int fromY, int toX, int toY, int x, int y, int width, int height, int column, int row)
    {
        // The limit of the halves is the last of the three that isn't 0.
        var lastHalf = app.atrWlk[11] != 0 ? app.atrWlk[11] : app.atrWlk[10] != 0 ? app.atrWlk[10] : app.atrWlk[9];
        var answer = hit;
        // Each count is part of its condition, so a number in the range of the halves goes on to
        // the next test when there are no halves.
        if (hit <= lastHalf && app.atrCnt_hedge_hit >= 1)
            answer = hedge_hit_chk(app, hit, corner, fromX, fromY, toX, toY, column, row);
        else if (hit <= app.atrWlk[PartClass.LastThreeQuarters] && app.atrCnt_L_hit > 0)
            answer = L_hit_chk(app, hit, corner, fromX, fromY, toX, toY, column, row);
        else if (hit <= app.atrWlk[PartClass.LastShape] && app.atrCnt_blk_hit > 0)
            answer = blk_hit_chk(app, hit, corner, x, y, width, height, column, row);
        return answer != -1;
    }
}
