file static class Balloon
{
    /// <summary>Lifetimes: frames up to 99, a single one at 100, or until the message window is cleared or goes on.</summary>
    public const int ForGood = 101, UntilCleared = -2, UntilNextMessage = -3;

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
            if (mode == Balloon.End || app.gchr_fuk_mode[i] == (sbyte)mode)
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
            if (app.gchr_fuk_move_cnt[i] > 0 && (app.gchr_flg[i] & ChrFlg.Balloon) == 0) // that of who has something to say opens as it is drawn
                app.gchr_fuk_move_cnt[i]--;
        }
    }

    /// <summary>The box that a press opens now, or who is right ahead and speaks; -1 for none. The next step looks anew.</summary>
    int answersAhead = -1;

    /// <summary>Who did so in the last picture in which nothing held the field.</summary>
    int answeredAhead = -1;

    /// <summary>Another one comes to the front and comes down as he stood, a fight begins, or the field is held for a moment: who answers keeps his sign.</summary>
    bool StaysWhoAnswers(GameLib app) => app.top_chg_flg != 0 || IsFightBeginning(app) || (heldFor > 0 && IsHardlyHeld);

    /// <summary>Whom a press means: who is ahead, else who is beside.</summary>
    int WhoAnswers => answersAhead != -1 ? answersAhead : gchr_rinsetu_idx;

    static bool IsClosedBox(GameLib app, int num)
        => num is >= 0 and < GameLib.MapCharacters && app.gchr_char_type[num] == ChrKind.Box && (app.gchr_flg[num] & ChrFlg.BoxIsOpen) == 0;

    /// <summary>The sign over somebody, -1 for none.</summary>
    public int check_up_ptn(GameLib app, int chr_num)
    {
        if (chr_num < 0)
            return -1;
        var ofEvent = SignOfEvent(app, chr_num);
        if (ofEvent != 0 && !IsHardlyHeld)
        {
            if (app.fuki_disp_cancel_wait > 0)
                app.fuki_disp_cancel_wait--;
            if (app.fuki_disp_cancel_wait == 0)
                ofEvent = 0;
        }
        var answers = chr_num == WhoAnswers && IsHardlyHeld;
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
        signsSeen.Clear();
        if (StaysWhoAnswers(app))
            answersAhead = answeredAhead;
        answeredAhead = answersAhead;
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (!IsMet(app, i) || !chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0))
                continue;
            if (app.gchr_image_num[i] != 0 && check_up_ptn(app, i) is > 0 and var sign)
                DrawSign(app, i, sign);
            if ((app.gchr_flg[i] & ChrFlg.Balloon) != 0 && IsHardlyHeld)
                DrawTalkSign(app, i, PlaceOf(app, i));
        }
        answersAhead = -1;
    }

    /// <summary>Where somebody stands on the screen.</summary>
    (int X, int Y) PlaceOf(GameLib app, int num)
        => PointOnScreen(app, app.gchr_x[num], app.gchr_y[num] - app.gchr_z[num] / 4096);

    /// <summary>Where a point of the map is on the screen.</summary>
    (int X, int Y) PointOnScreen(GameLib app, int x, int y)
        => (x + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x - screen_ofx, y + app.map_write_ofy - app.scr_y - screen_ofy);

    /// <summary>
    /// The tip of a sign touches whoever answers: the head of somebody, also of who answers for a counter or a stall, the lid of a box, or the
    /// upper edge of a thing, above the part of a long one before which the leader stands. Where it would cover a face it leans aside. Then it never seems to
    /// belong to the ground, or to somebody else.
    /// </summary>
    (int X, int Y, int Lean) PlaceOfSign(GameLib app, int num, float zoom)
    {
        const int Cell = GameLib.CellSize, Hair = 21, Temple = 11, Lid = 10, Within = 6, Aside = 14, Leans = 60, Little = 60, Long = 3 * Cell, Highest = 2 * Cell;
        var who = SpeakerFor(app, num);
        int x, y, right = Aside, down = Temple;
        if (!HasNoPicture(app.gchr_image_num[who]))
        {
            (x, y) = PlaceOf(app, who);
            (x, y) = (x + Cell / 2, PlacePeople.IsPerson(app.gchr_image_num[who]) ? y - Hair - RiseOfPerson(app, who) : y + Lid);
        }
        else
        {
            var (left, top, width, height) = PictureOf(app, who);
            x = width < Long ? left + width / 2 : Math.Clamp(app.gchr_x[app.plyIdx] + Cell / 2, left, left + width);
            (x, y) = PointOnScreen(app, x, Math.Max(top + Math.Min(Within, height / 2), app.gchr_y[who] - Highest)); // that of a tower would be out of sight
            (right, down) = (Math.Min(Aside, width / 4), 0);
        }
        if (HiddenFaces(app, who, x, y, 0, zoom) < Little)
            return (x, y, 0);
        var isLeft = HiddenFaces(app, who, x - right, y + down, -Leans, zoom) < HiddenFaces(app, who, x + right, y + down, Leans, zoom);
        return isLeft ? (x - right, y + down, -Leans) : (x + right, y + down, Leans);
    }

    /// <summary>How much a sign would hide of other faces than its owner's, in pixels: the leader's, those of who follows him, and of who stands behind.</summary>
    float HiddenFaces(GameLib app, int owner, int x, int y, int lean, float zoom)
    {
        const int HalfSign = 24, HalfWidth = 16, HalfHeight = 18, FaceX = GameLib.CellSize / 2, FaceY = 6;
        var (middleX, middleY) = MiddleOfSign(x, y, lean, zoom);
        var hidden = 0f;
        for (var i = 0; i < app.eveChrCnt; i++)
            if (i != owner && PlacePeople.IsPerson(app.gchr_image_num[i]) && IsMet(app, i))
                hidden += Part(PlaceOf(app, i));
        for (var i = 0; i < app.fairy_narabi.Length && app.scr_flg[Flg.FairyMayLeave] != 0; i++)
            if (app.fairy_narabi[i] >= 0 && !IsUnseen(app, i))
                hidden += Part(PointOnScreen(app, app.fairy_x[i], app.fairy_y[i]));
        return hidden;

        float Part((int X, int Y) figure)
            => Math.Max(HalfSign * zoom + HalfWidth - Math.Abs(figure.X + FaceX - middleX), 0) * Math.Max(HalfSign * zoom + HalfHeight - Math.Abs(figure.Y + FaceY - middleY), 0);
    }

    /// <summary>How far somebody rises above others, or does not reach up to them.</summary>
    int RiseOfPerson(GameLib app, int who) => HasNoPicture(app.gchr_image_num[who]) ? 0 : HeightSeen(app, who) - (PictureHeight - AboveHair);

    /// <summary>A shelf or a tub that one can look at, and that has nothing to do with the story.</summary>
    bool IsMereThing(GameLib app, int num)
        => num == WhoAnswers && HasNoPicture(app.gchr_image_num[num]) && app.gchr_fuk[num] == -1 && SpeakerFor(app, num) == num
            && SignOfEvent(app, num) == 0;

    /// <summary>The signs of all but the party, near or far, as they were drawn last: whose, and the middle of the map's part that it covers.</summary>
    readonly List<(int Owner, int X, int Y, int Radius)> signsSeen = [];

    /// <summary>Whom a sign belongs to that is seen at a point of the map; -1 for nobody.</summary>
    int OwnerOfSignAt(GameLib app, int x, int y)
    {
        for (var i = signsSeen.Count - 1; i >= 0; i--) // the last one lies above the others
            if (signsSeen[i] is var (owner, middleX, middleY, radius) && gchr_chk_life(app, owner) && Math.Max(Math.Abs(x - middleX), Math.Abs(y - middleY)) <= radius)
                return owner;
        return -1;
    }

    /// <summary>From its tip, and from the upper left corner of its picture, to the middle about which a sign leans; from there to the middle of what is written in it.</summary>
    const int SignRise = 22, SignMiddle = 27, SignHeart = 5;

    static (float X, float Y) MiddleOfSign(int x, int y, int lean, float zoom)
    {
        var (sideways, up) = MathF.SinCos(lean * MathF.PI / 180);
        return (x + SignRise * zoom * sideways, y - SignRise * zoom * up);
    }

    /// <summary>That of a mere thing is smaller.</summary>
    void DrawSign(GameLib app, int num, int sign)
    {
        const float Quiet = 0.72f;
        var zoom = IsMereThing(app, num) ? Quiet : 1;
        var (tipX, tipY, lean) = PlaceOfSign(app, num, zoom);
        var (x, y) = MiddleOfSign(tipX, tipY, lean, zoom);
        if (num > 1)
            signsSeen.Add((num, (int)x + app.gchr_x[num] - PlaceOf(app, num).X, (int)y + app.gchr_y[num] - PlaceOf(app, num).Y, (int)(SignMiddle * zoom)));
        Draw(Balloon.Bubble, x, y, lean);
        if (app.gchr_fuk_move_cnt[num] != 0 || sign > hukidasi_ptn_tbl.Length)
            return;
        var icons = hukidasi_ptn_tbl[sign - 1];
        var icon = icons[1] != -1 ? icons[app.sysTim / Balloon.FramesOfIcon % 2] : icons[0];
        var (sideways, up) = MathF.SinCos(lean * MathF.PI / 180);
        if (icon != -1)
            Draw(icon, x + 1 + SignHeart * zoom * sideways, y + SignHeart * zoom * (1 - up), 0); // upright, so that one can read it

        void Draw(int ptn, float middleX, float middleY, int turn)
            => draw_ptn_sub2F(app, ptn, middleX - SignMiddle * zoom, middleY - SignMiddle * zoom, 100 * zoom, 100 * zoom, 0, 100, 100, turn);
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
