using GDATA;

file static class Probe
{
    /// <summary>What is looked for: somebody to talk to, who is in the way (1: a step further), counters.</summary>
    public const int Talk = 0, InTheWay = 1, Counter = 3, CounterAt = 99;

    /// <summary>Options: without doors; boxes too.</summary>
    public const int NoDoors = 0x100, Boxes = 0x200, Options = NoDoors | Boxes;

    public const int NoCorner = 4;

    /// <summary>What a probe has found.</summary>
    public const int Cell = 0, Character = 1, AtDoor = 2;
}

/// <summary>Who stands before somebody, and which way he turns when he is spoken to.</summary>
public partial class gameSystem
{
    public int talk_chk(GameLib app, int x, int y, int muki, int mode)
    {
        if (mode is not (0 or 3 or 5))
            return -1;
        if (mode == 5)
            (x, y) = Beside(x, y, muki, GameLib.CellSize);
        hit_chk(app, x, y, 0, 0);
        var found = chr_idx_search(app, app.plyIdx, x, y, mode);
        if (found is < 0 or >= GameLib.MapCharacters)
            return -1;
        return IsTalkable(app.gchr_char_type[found]) == (mode != 5) ? found : -1;
    }

    /// <summary>What a character at a place finds before it: somebody, a part of the map, or -1.</summary>
    public int talk_chk_sub(GameLib app, int num, int x, int y, int vec, int mode, int not_chk, int dist)
    {
        var sought = mode & ~Probe.Options;
        vec &= 7;
        if (sought == Probe.InTheWay)
            (x, y) = (x + Horizontal(vec) * app.gchr_spd[num], y + Vertical(vec) * app.gchr_spd[num]);
        var isCounter = sought is Probe.Counter or Probe.CounterAt;
        var looksAhead = (num == 0 && app.ply_efe_num == 1 && app.ply_efe_cnt >= 1) || (app.gchr_flg[num] & ChrFlg.LooksAhead) != 0;
        var (found, counters, slopes) = (0, 0, 0);
        var isAllRound = isCounter || looksAhead;
        if (isAllRound)
            vec = app.gchr_muki[num] & 3;
        var corners = isAllRound ? GDAT.move_point_tbl2[vec] : GDAT.move_point_tbl[vec];
        var count = isAllRound || (sought != Probe.Talk && vec > 3) ? corners.Length : 2;
        for (var i = 0; i < app.chkID.Length; i++)
            (app.chkID[i][0], app.savVer[i]) = (-1, Probe.NoCorner);
        for (var i = 0; i < count; i++)
        {
            var (px, py) = Corner.Of(corners[i], x, y, app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
            int column = px / GameLib.CellSize, row = py / GameLib.CellSize;
            if (px <= -GameLib.CellSize || py <= -GameLib.CellSize || column >= app.map_size_x || row >= app.map_size_y)
                continue;
            if (!isCounter)
                found += FindSomebody(app, num, px, py, mode, sought, not_chk, i) ? 1 : 0;
            else if (!FindCounter(app, num, x, y, column, row, sought, corners[i], i, ref found, ref counters, ref slopes))
                break;
        }
        return found == 0 ? -1 : Choose(app, num, vec, sought, dist, counters, slopes);
    }

    bool FindSomebody(GameLib app, int num, int px, int py, int mode, int sought, int not_chk, int probe)
    {
        app.worp_ret = -1;
        int who;
        if (sought != Probe.Talk)
        {
            who = chr_hit_chk_sub(app, num, px, py, 0, mode == Probe.InTheWay ? 1 : 0, not_chk, false);
            if (who < 0 || app.gchr_char_type[who] == ChrKind.Solid2)
                return false;
        }
        else
        {
            who = gctrl_chr_idx_search_sub(app, num, px, py, 0x80 | (mode & Probe.NoDoors), 0);
            if (who is < 0 or >= GameLib.MapCharacters || !chk_scr_area(app, who, app.gchr_x[who], app.gchr_y[who], 0)
                || !(IsTalkable(app.gchr_char_type[who]) || ((mode & Probe.Boxes) != 0 && app.gchr_char_type[who] == ChrKind.Box)))
                return false;
        }
        Note(app, probe, who, px, py, app.worp_ret != -1 && who == app.worp_chr_idx ? Probe.AtDoor : Probe.Character);
        return true;
    }

    static void Note(GameLib app, int probe, int what, int x, int y, int kind)
        => (app.chkID[probe][0], app.chkID[probe][1], app.chkID[probe][2], app.chkID[probe][3]) = (what, x, y, kind);

    /// <summary>Counters, and floors on which one slips. False when the search is over.</summary>
    bool FindCounter(
        GameLib app, int num, int x, int y, int column, int row, int sought, int corner, int probe, ref int found, ref int counters, ref int slopes)
    {
        const int Half = GameLib.CellSize / 2, Near = 16;
        var hit = map_hit_get(app, num, column, row, 0, -1);
        int counterEnd = app.atrWlk[PartClass.Water], slopeEnd = app.atrWlk[PartClass.Slippery], last = app.atrWlk[7] != 0 ? app.atrWlk[7] : Math.Max(counterEnd, slopeEnd);
        if (hit <= 0 || hit < app.atrWlk[PartClass.Hole] || hit > last)
            return true;
        var (fromX, fromY) = sought == Probe.CounterAt ? (x, y) : (app.gchr_x[num], app.gchr_y[num]);
        int width = app.gchr_atr_size_x[num], height = app.gchr_atr_size_y[num];
        int across = Math.Abs(width / 2 + fromX - column * GameLib.CellSize - Half), down = Math.Abs(row * GameLib.CellSize + Half - fromY - height / 2 - height / 4);
        if (hit <= counterEnd)
        {
            if (probe == 1 && slopes > 0)
                app.chkID[0][0] = -1;
            if (mov_flo_dis_chk(app, num, 0, 0) > 0)
                return false;
            var reach = num <= 1 && app.now_mov_flg >= 1 ? Half - StepUnit : Half;
            if ((across > reach || down > reach) && counters == 0)
                return true;
            app.savVer[Math.Min(counters, app.savVer.Length - 1)] = (sbyte)corner;
            Note(app, probe, hit, column, row, Probe.Cell);
            counters += num == app.plyIdx && probe >= 1 && counters == 0 ? 2 : 1;
            found++;
        }
        else if (hit <= slopeEnd)
        {
            if (probe > 0 && slopes == 0)
                return true;
            Note(app, probe, hit, column, row, Probe.Cell);
            slopes++;
            found++;
        }
        else if (across <= Near && down <= Near)
        {
            Note(app, probe, hit, column, row, Probe.Cell);
            found++;
            return false;
        }
        return true;
    }

    /// <summary>The nearest of what the probes have found, and whether it is near enough.</summary>
    int Choose(GameLib app, int num, int vec, int sought, int dist, int counters, int slopes)
    {
        int width = app.gchr_atr_size_x[num], height = app.gchr_atr_size_y[num], best = -1, nearest = dist;
        for (var i = 0; i < app.chkID.Length; i++)
        {
            if (app.chkID[i][0] == -1)
                continue;
            var (left, top, w, h) = BoxOf(i);
            if (nearest == -1)
                nearest = (Math.Abs(width / 2 + w / 2) + Math.Abs(height / 2 + h / 2)) / 2;
            var distance = (Math.Abs(app.gchr_x[num] + width / 2 - left - w / 2) + Math.Abs(app.gchr_y[num] + height / 2 - top - h / 2)) / 2;
            if (distance < nearest)
                (best, nearest) = (i, distance);
        }
        if (best == -1)
            return -1;
        int what = app.chkID[best][0], kind = app.chkID[best][3];
        if (sought is Probe.Counter or Probe.CounterAt)
        {
            if (what > app.atrWlk[PartClass.Water])
                return what <= app.atrWlk[PartClass.Slippery] && slopes < ((vec & 1) == 0 ? 4 : 2) ? -1 : what;
            if (sought == Probe.Counter)
                PlaceAtCounter(app, num, app.chkID[best][1] * GameLib.CellSize, app.chkID[best][2] * GameLib.CellSize, counters);
            return what;
        }
        if (kind == Probe.Cell)
            return what;
        if (IsTalkable(app.gchr_char_type[what]))
        {
            if (app.gchr_move_type[what] == MoveKind.MovingFloor)
            {
                if (num == app.plyIdx)
                    app.gchr_flg[num] |= ChrFlg.LooksAhead;
            }
            else if (kind == Probe.AtDoor && !IsWithin(what))
                return -1;
            return what;
        }
        if (app.gchr_char_type[what] == ChrKind.Walker)
            return what;
        var near = StepUnit / 2;
        var isFar = app.gchr_atr_size_x[what] + near < nearest && app.gchr_atr_size_y[what] + near < nearest;
        return isFar && app.gchr_weight[what] % 10 == 0 ? -1 : what;

        (int Left, int Top, int Width, int Height) BoxOf(int i) => app.chkID[i] is var one && one[3] == Probe.Cell
            ? (one[1] * GameLib.CellSize, one[2] * GameLib.CellSize, GameLib.CellSize, GameLib.CellSize)
            : (app.gchr_object_x[one[0]], app.gchr_object_y[one[0]], app.gchr_atr_size_x[one[0]], app.gchr_atr_size_y[one[0]]);

        bool IsWithin(int other)
            => Math.Abs(app.gchr_x[num] + width / 2 - app.gchr_x[other] - app.gchr_atr_size_x[other] / 2) <= app.gchr_atr_size_x[other] / 2
                && Math.Abs(app.gchr_y[num] + height / 2 - app.gchr_y[other] - app.gchr_atr_size_y[other] / 2) <= app.gchr_atr_size_y[other] / 2;
    }

    /// <summary>Where an event at a counter takes place: the cell, or the character's own place where the counter goes round it.</summary>
    static void PlaceAtCounter(GameLib app, int num, int x, int y, int counters)
    {
        (app.chr_eve_pos_x, app.chr_eve_pos_y) = ((short)x, (short)y);
        if (counters < 2 || (counters <= 3 && (app.savVer[0] == Probe.NoCorner || app.savVer[1] == Probe.NoCorner)))
            return;
        (app.chr_eve_pos_x, app.chr_eve_pos_y) = (app.gchr_x[num], app.gchr_y[num]);
        if (counters > 3)
            return;
        int right = app.gchr_x[num] + app.gchr_atr_size_x[num] - 1, bottom = app.gchr_y[num] + app.gchr_atr_size_y[num] - 1;
        switch (GDAT.chr_ver_chk_tbl[app.savVer[0]][app.savVer[1]])
        {
            case 0:
                app.chr_eve_pos_x = Cell(right);
                break;
            case 1:
                app.chr_eve_pos_y = Cell(app.gchr_y[num]);
                break;
            case 2:
                app.chr_eve_pos_x = Cell(app.gchr_x[num]);
                break;
            case 3:
                app.chr_eve_pos_y = Cell(bottom);
                break;
        }

        static short Cell(int place) => (short)(place / GameLib.CellSize * GameLib.CellSize);
    }

    /// <summary>
    /// Somebody who can be spoken to, or a thing to look at. Whoever has vanished in a scene no longer answers, though he keeps his place
    /// until the people are made anew.
    /// </summary>
    static bool AnswersFromBeside(GameLib app, int who)
        => app.gchr_spc_type[who] is AnswerKind.FromBeside or AnswerKind.FromBesideFaced && (app.gchr_alpha[who] > 0 || HasNoPicture(app.gchr_image_num[who]));

    /// <summary>
    /// Somebody, or any part of a thing, is beside the leader. Steps are half cells: he also reaches him with half a cell between them, or
    /// standing half a cell aside. Who is drawn two cells wide or wider he reaches from where the picture ends.
    /// </summary>
    static bool IsWithinReach(GameLib app, int who)
    {
        const int Cell = GameLib.CellSize, Half = Cell / 2;
        if (who == 0 || who == app.plyIdx)
            return false;
        var (x, y) = WayTo(app, who);
        if (Math.Max(Math.Abs(x), Math.Abs(y)) <= Cell)
            return true;
        if (HasTapTarget(app))
            return false; // a click leads right up to him
        var beyondCell = (int)(Math.Max(app.gchr_scaleW[who] - 1, 0) * Half);
        if (beyondCell >= Half && !HasNoPicture(app.gchr_image_num[who]))
            (x, y) = (x - Math.Clamp(x, -beyondCell, beyondCell), y - Math.Clamp(y, 0, beyondCell)); // he rises from the lower edge of his cell
        return IsRightBeside((x, y));
    }

    /// <summary>
    /// A thing beside or behind the leader, who looks at another one: it is not meant, even where that one has nothing to say. Who stands before a
    /// drawer does not want the bed next to him. People answer whoever is near.
    /// </summary>
    bool LooksAtAnotherThing(GameLib app, int thing)
    {
        const int Cell = GameLib.CellSize;
        if (HasTapTarget(app) || FromCellAhead(app, thing) <= Cell || PlacePeople.IsPerson(app.gchr_image_num[thing]))
            return false;
        var leader = app.plyIdx;
        var (x, y) = Beside(app.gchr_x[leader] + Cell / 2, app.gchr_y[leader] + Cell / 2, app.gchr_muki[leader] & 3, Cell);
        return IsOnMap(app, x / Cell, y / Cell) && app.map_ex_data[x / Cell][y / Cell] >= 0 && !IsWalkable(app, x, y)
            && !PlacePeople.IsPerson(app.gchr_image_num[SpeakerFor(app, thing)]);
    }

    /// <summary>Where somebody turns who is spoken to, -1 for those who don't.</summary>
    public int talk_dir_chk(GameLib app, int chr_id, int ply_id)
    {
        if ((app.gchr_flg[chr_id] & ChrFlg.FixedFacing) != 0 || (app.gchr_flg2[chr_id] & ChrFlg2.KeepsFacing) != 0)
            return -1;
        if (app.gchr_atr_size_x[chr_id] != GameLib.CellSize || app.gchr_atr_size_y[chr_id] != GameLib.CellSize)
            return app.gchr_muki[chr_id];
        int dx = app.gchr_x[chr_id] - app.gchr_x[ply_id], dy = app.gchr_y[chr_id] - app.gchr_y[ply_id];
        if (dx == 0 && dy == 0)
            return -1;
        return Math.Abs(dy) >= Math.Abs(dx) ? dy > 0 ? Direction.Up : Direction.Down : dx > 0 ? Direction.Left : Direction.Right;
    }

    /// <summary>Pictures of large figures that are treated like people.</summary>
    public bool IsReigaiTalkChr(GameLib app, int chrID)
        => chrID == PlacePeople.Robot || PlacePeople.IsLook(chrID) || Array.IndexOf(dmapIdlingChk, chrID) >= 0;

    /// <summary>Whom somebody touches.</summary>
    public int chr_touch_chk(GameLib app, int num, int x, int y)
    {
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (num == app.plyIdx && i == gchr_rinsetu_idx)
                return i;
            if (i != num && app.gchr_char_type[i] != ChrKind.Vehicle && IsMet(app, i) && chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0, 0)
                && (Math.Abs(app.gchr_x[i] - x) + Math.Abs(app.gchr_y[i] - y)) / 2 < app.gchr_atr_size_x[num] - 16)
                return i;
        }
        return -1;
    }
}
