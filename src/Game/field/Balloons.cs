file static class Balloon
{
    /// <summary>Lifetimes: frames up to 99, or until the message window is cleared or goes on.</summary>
    public const int ForGood = 100, UntilCleared = -2, UntilNextMessage = -3;

    public const int Count = 100, End = -1, PopFrames = 12;

    public const int Bubble = 112, FirstFrame = 108, Talk = 116, FramesOfIcon = 8, Near = 120;
}

/// <summary>Signs over people's heads: a surprise, an idea, or that one can talk to them.</summary>
public partial class gameSystem
{
    /// <summary>Takes balloons of a kind away: -1 all, 100 counts their time.</summary>
    public void fukidasi_ctrl(GameLib app, int mode)
    {
        for (var i = 0; i < GameLib.MapCharacters; i++)
        {
            if (mode == Balloon.End || (mode != Balloon.Count && app.gchr_fuk_mode[i] == (sbyte)mode))
            {
                app.gchr_fuk[i] = -1;
                app.gchr_fuk_move_cnt[i] = 0;
                continue;
            }
            if (mode != Balloon.Count)
                continue;
            if (app.gchr_fuk_mode[i] < Balloon.ForGood && app.gchr_fuk[i] != -1 && app.gchr_fuk_mode[i] is not (Balloon.UntilCleared or Balloon.UntilNextMessage)
                && --app.gchr_fuk_mode[i] < 0)
                app.gchr_fuk_mode[i] = app.gchr_fuk[i] = -1;
            if (app.gchr_fuk_move_cnt[i] > 0)
                app.gchr_fuk_move_cnt[i]--;
        }
    }

    /// <summary>The box that a press opens now; -1 for none. The next step looks anew.</summary>
    int closedBoxAhead = -1;

    static bool IsClosedBox(GameLib app, int num)
        => num is >= 0 and < GameLib.MapCharacters && app.gchr_char_type[num] == ChrKind.Box && (app.gchr_flg[num] & ChrFlg.BoxIsOpen) == 0;

    /// <summary>The sign over somebody, -1 for none.</summary>
    public int check_up_ptn(GameLib app, int chr_num)
    {
        if (chr_num < 0)
            return -1;
        var ofEvent = SignOfEvent(app, chr_num);
        if (ofEvent != 0 && (Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0))
        {
            if (app.fuki_disp_cancel_wait > 0)
                app.fuki_disp_cancel_wait--;
            if (app.fuki_disp_cancel_wait == 0)
                ofEvent = 0;
        }
        var answers = chr_num == (closedBoxAhead != -1 ? closedBoxAhead : gchr_rinsetu_idx) && Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0;
        return answers ? 1 : app.gchr_fuk[chr_num] != -1 ? app.gchr_fuk[chr_num] : ofEvent != 0 ? ofEvent : -1;
    }

    /// <summary>Somebody asks for something, or has the reward for it: the list of places marks his town as long.</summary>
    int SignOfEvent(GameLib app, int num)
    {
        const int Quest = 5;
        int asked = (byte)app.gchr_eve[num];
        return asked == 0 ? 0 : app.scr_hensu[Hensu.EventSigns + asked] is not 0 and var sign ? sign
            : asked <= Hensu.SubQuestCount && IsWarpQuestActive(app, asked - 1) && app.scr_flg[Flg.Quests + QuestNumber.FirstSub + asked - 1] != QuestState.UnderWay ? Quest : 0;
    }

    public void fukidasi_draw(GameLib app)
    {
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (!IsMet(app, i) || !chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0))
                continue;
            if (app.gchr_image_num[i] != 0 && check_up_ptn(app, i) is > 0 and var sign)
                DrawSign(app, i, sign, PlaceOfSign(app, i));
            if ((app.gchr_flg[i] & ChrFlg.Balloon) != 0 && Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0)
                DrawTalkSign(app, i, PlaceOf(app, i));
        }
        closedBoxAhead = -1;
    }

    /// <summary>Where somebody stands on the screen.</summary>
    (int X, int Y) PlaceOf(GameLib app, int num)
        => PointOnScreen(app, app.gchr_x[num], app.gchr_y[num] - app.gchr_z[num] / 4096);

    /// <summary>Where a point of the map is on the screen.</summary>
    (int X, int Y) PointOnScreen(GameLib app, int x, int y)
        => (x + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x - screen_ofx, y + app.map_write_ofy - app.scr_y - screen_ofy);

    /// <summary>
    /// Over the middle of what one sees, and over the part of a long wall or table before which the leader stands; where it would cover a
    /// face of the party, beside it and as low as the thing itself: it must not seem to belong to the ground next to him.
    /// </summary>
    (int X, int Y) PlaceOfSign(GameLib app, int num)
    {
        const int Beside = 45, Past = 105, BesideThing = 25, Long = 6 * GameLib.CellSize;
        int above = PersonBehind(app, num), leader = app.plyIdx;
        var (x, y) = PlaceOf(app, above);
        int width = app.gchr_atr_size_x[above], foot = y;
        x += width < Long ? Math.Max(width - GameLib.CellSize, 0) / 2 : NearestX(app, above, leader) - app.gchr_x[above];
        y -= RiseOfThing(app, above);
        if (num == leader || FaceBelow(app, x, y) is not { } face)
            return (x, y);
        var side = x < face ? -1 : 1;
        y = Math.Max(y, foot + BesideThing);
        foreach (var aside in (ReadOnlySpan<int>)[side * Beside, -side * Beside, side * Past, -side * Past])
            if (FaceBelow(app, face + aside, y) == null)
                return (face + aside, y);
        return (face + side * Beside, y);
    }

    /// <summary>Where the face is that a sign would cover: the leader's, or that of somebody who follows him.</summary>
    int? FaceBelow(GameLib app, int x, int y)
    {
        const int Beside = 45, Lowest = 95;
        var (leaderX, leaderY) = PlaceOf(app, app.plyIdx);
        if (IsCovered(leaderX, leaderY))
            return leaderX;
        for (var i = 0; i < app.fairy_narabi.Length && app.scr_flg[Flg.FairyMayLeave] != 0; i++)
            if (app.fairy_narabi[i] >= 0 && !IsStillGathered(app, i) && PointOnScreen(app, app.fairy_x[i], app.fairy_y[i]) is var (faceX, faceY) && IsCovered(faceX, faceY))
                return faceX;
        return null;

        bool IsCovered(int faceX, int faceY) => Math.Abs(x - faceX) < Beside && y - faceY is > 0 and < Lowest;
    }

    /// <summary>How far somebody who is drawn larger, or a thing that the map shows, rises above his place: the sign hangs over it, not on it.</summary>
    int RiseOfThing(GameLib app, int thing)
    {
        const int Cell = GameLib.CellSize, Patch = Cell / MapSheet.CoverSide, Most = 3 * Cell, Figure = 78;
        if (!HasNoPicture(app.gchr_image_num[thing]))
            return (int)(Math.Max(HeightDrawn(app, thing) - 1, 0) * Figure);
        int middle = app.gchr_x[thing] + Math.Max((int)app.gchr_atr_size_x[thing], Cell) / 2, foot = app.gchr_y[thing] / Cell * Cell, rise = 0;
        for (var height = Patch; height <= Math.Min(Most, foot) && height <= rise + Cell; height += Patch)
            if (IsCoveredByThing(app, middle - Patch, foot - height) || IsCoveredByThing(app, middle + Patch - 1, foot - height))
                rise = height;
        return rise < Most ? rise : 0; // higher things are trees and houses in front of it
    }

    /// <summary>Whether a thing of the map's picture hides what is behind it at a point of the map.</summary>
    bool IsCoveredByThing(GameLib app, int x, int y)
        => thingsSheet is { } sheet && !app.map_convert_flg && x >= 0 && y >= 0 && IsOnMap(app, x / GameLib.CellSize, y / GameLib.CellSize)
            && sheet.Covers((ushort)app.map_ex2_data[x / GameLib.CellSize][y / GameLib.CellSize], x % GameLib.CellSize, y % GameLib.CellSize);

    /// <summary>Who stands behind a counter, as the leader sees it: the counter's sign would cover his face. Otherwise it is the thing itself.</summary>
    int PersonBehind(GameLib app, int thing)
    {
        if (!HasNoPicture(app.gchr_image_num[thing]))
            return thing;
        var leader = app.plyIdx;
        int x = app.gchr_x[thing], y = app.gchr_y[thing], across = Away(x - app.gchr_x[leader]), down = Away(y - app.gchr_y[leader]);
        for (var i = 0; i < app.eveChrCnt; i++)
            if (i != leader && IsMet(app, i) && app.gchr_image_num[i] != 0 && !HasNoPicture(app.gchr_image_num[i])
                && (IsAt(app, i, x + across, y) || IsAt(app, i, x, y + down)))
                return i;
        return thing;
    }

    /// <summary>One cell further, if it is that way at all.</summary>
    static int Away(int distance) => Math.Abs(distance) < GameLib.CellSize / 2 ? 0 : Math.Sign(distance) * GameLib.CellSize;

    static bool IsAt(GameLib app, int num, int x, int y) => Math.Max(Math.Abs(app.gchr_x[num] - x), Math.Abs(app.gchr_y[num] - y)) < GameLib.CellSize / 2;

    /// <summary>A shelf or a tub that one can look at, and that has nothing to do with the story.</summary>
    bool IsMereThing(GameLib app, int num)
        => num == gchr_rinsetu_idx && HasNoPicture(app.gchr_image_num[num]) && app.gchr_fuk[num] == -1 && PersonBehind(app, num) == num
            && SignOfEvent(app, num) == 0;

    /// <summary>Whom the sign belongs to that says who can be spoken to, where a point of the map lies below it; -1 for nobody.</summary>
    int OwnerOfSignAt(GameLib app, int x, int y)
    {
        var owner = gchr_rinsetu_idx;
        if (owner < 0 || check_up_ptn(app, owner) <= 0)
            return -1;
        var ((left, tip), (pointX, pointY)) = (PlaceOfSign(app, owner), PointOnScreen(app, x, y));
        var (across, down) = (pointX - left - SignX, pointY - tip + SignRise);
        return across >= 0 && across < get_ptn_width(app, Balloon.Bubble) && down >= 0 && down < get_ptn_height(app, Balloon.Bubble) ? owner : -1;
    }

    /// <summary>Where its picture begins, seen from the place of the sign.</summary>
    const int SignX = 3, SignRise = 70;

    void DrawSign(GameLib app, int num, int sign, (int X, int Y) place)
    {
        var (x, y) = place;
        if (IsMereThing(app, num))
        {
            DrawQuietSign(app, x, y);
            return;
        }
        draw_ptn(app, Balloon.Bubble, x + SignX, y - SignRise);
        if (app.gchr_fuk_move_cnt[num] != 0 || sign > hukidasi_ptn_tbl.Length)
            return;
        var icons = hukidasi_ptn_tbl[sign - 1];
        var icon = icons[1] != -1 ? icons[app.sysTim / Balloon.FramesOfIcon % 2] : icons[0];
        if (icon != -1)
            draw_ptn(app, icon, x + SignX + 1, y - SignRise);
    }

    /// <summary>Smaller, with its tip where that of the large one is.</summary>
    void DrawQuietSign(GameLib app, int x, int y)
    {
        const int Zoom = 72, Opaque = 100;
        int width = get_ptn_width(app, Balloon.Bubble), height = get_ptn_height(app, Balloon.Bubble);
        float left = x + SignX + width * (100 - Zoom) / 200f, top = y - SignRise + height * (100 - Zoom) / 100f;
        draw_ptn_sub2F(app, Balloon.Bubble, left, top, Zoom, Zoom, 0, Opaque, 100);
        draw_ptn_sub2F(app, Balloon.Talk, left + 1, top, Zoom, Zoom, 0, Opaque, 100);
    }

    /// <summary>Those who have something to say show it to whoever comes near.</summary>
    void DrawTalkSign(GameLib app, int num, (int X, int Y) place)
    {
        var (x, y) = place;
        var leader = app.plyIdx;
        if (get_distance(app.gchr_x[leader], app.gchr_y[leader], app.gchr_x[num], app.gchr_y[num]) >= Balloon.Near)
        {
            app.gchr_fuk_move_cnt[num] = 0;
            return;
        }
        var count = app.gchr_fuk_move_cnt[num] = app.gchr_fuk_move_cnt[num] switch
        {
            0 => Balloon.PopFrames,
            > 1 and var left => (sbyte)(left - 1),
            _ => -1,
        };
        var frame = count < 1 ? 3 + app.sysTim / Balloon.FramesOfIcon % 2 : 3 - count / 4;
        var offset = fuki_ptn_ofs_tbl[frame];
        draw_ptn(app, Balloon.FirstFrame + frame, x - offset[0], y - offset[1] - 60);
        if (frame >= 3)
            draw_ptn(app, Balloon.Talk, x, y - 60);
    }
}
