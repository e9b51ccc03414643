using System.Numerics;
using Valtena.Engine;

/// <summary>Columns of the tables of requests. Durations are frames, which the battle's speed counts off.</summary>
file static class Asked
{
    /// <summary>Whose figure it is; -1 for a free row.</summary>
    public const int Figure = 0;

    // Colour and opacity
    public const int Opacity = 1, OpacityTime = 2, Red = 1, Green = 2, Blue = 3, ColorTime = 4;

    // All that moves, and what goes
    public const int Time = 1;
    public const int View = 4, Easing = 6;

    /// <summary>Columns of the values: where it is to come, and where it began.</summary>
    public const int Target = 0, Start = 1;

    /// <summary>From here on a figure is meant that makes room for a called fighter.</summary>
    public const int Leaving = ModelSlot.LeavingShadows;

    public const int Opaque = 100;

    /// <summary>The columns behind the duration: how long it still waits, and how much of it is over.</summary>
    public static ref short Wait(short[,] table, int row, int time) => ref table[row, time + 1];
    public static ref short Done(short[,] table, int row, int time) => ref table[row, time + 2];
}

/// <summary>Movements and colours of figures that are asked for, frame by frame. They wait, run, and are over one frame after their last.</summary>
public partial class gameSystem
{
    static int FreeRow(short[,] table)
    {
        for (var row = 0; row < table.GetLength(0); row++)
            if (table[row, Asked.Figure] == -1)
                return row;
        return -1;
    }

    /// <summary>Takes a free row. Without one nothing is asked for.</summary>
    static bool TakeRow(short[,] table, int idx, int timeColumn, int time, int wait, out int row)
    {
        row = FreeRow(table);
        if (row < 0)
            return false;
        table[row, Asked.Figure] = (short)idx;
        table[row, timeColumn] = (short)time;
        Asked.Wait(table, row, timeColumn) = (short)wait;
        Asked.Done(table, row, timeColumn) = 0;
        return true;
    }

    // Asked for: idx is a fighter's figure; time and wait are frames

    /// <summary>Opacity in percent.</summary>
    public void BtlObjAlphaChangeReq(GameLib app, int idx, int alpha, int time, int wait)
    {
        if (TakeRow(app.btl_chr_alpha_req, idx, Asked.OpacityTime, time, wait, out var row))
            app.btl_chr_alpha_req[row, Asked.Opacity] = (short)alpha;
    }

    /// <summary>Colour, 0 to 255.</summary>
    public void BtlObjColorChangeReq(GameLib app, int idx, int r, int g, int b, int time, int wait)
    {
        if (TakeRow(app.btl_chr_color_req, idx, Asked.ColorTime, time, wait, out var row))
            (app.btl_chr_color_req[row, Asked.Red], app.btl_chr_color_req[row, Asked.Green], app.btl_chr_color_req[row, Asked.Blue]) = ((short)r, (short)g, (short)b);
    }

    /// <summary>It goes.</summary>
    public void BtlObjDestroyReq(GameLib app, int idx, int time, int wait) => TakeRow(app.btl_chr_destroy_req, idx, Asked.Time, time, wait, out _);

    /// <summary>It goes somewhere. easing 1 slows down at the end, 2 begins slowly, 0 is early there.</summary>
    public void BtlObjPositionChgReq(GameLib app, int idx, float vec_x, float vec_y, float vec_z, float fov, int time, int wait, int easing)
    {
        if (!TakeRow(app.btl_chr_trans_req, idx, Asked.Time, time, wait, out var row))
            return;
        (app.btl_chr_trans_req[row, Asked.View], app.btl_chr_trans_req[row, Asked.Easing]) = ((short)(fov * 100), (short)easing);
        (app.btl_chr_trans_reqf[row, Asked.Target], app.btl_chr_trans_reqf[row, Asked.Start]) = (new Vector3(vec_x, vec_y, vec_z), Vector3.Zero);
        app.chr_move_flg = true;
    }

    /// <summary>It turns.</summary>
    public void BtlObjRotationChgReq(GameLib app, int idx, float vec_x, float vec_y, float vec_z, int time, int wait)
        => AskToTurn(app, idx, Turned(vec_x, vec_y, vec_z), time, wait);

    public void BtlObjRotationChgReq(GameLib app, int idx, float qua_x, float qua_y, float qua_z, float qua_w, int time, int wait)
        => AskToTurn(app, idx, new Quaternion(qua_x, qua_y, qua_z, qua_w), time, wait);

    void AskToTurn(GameLib app, int idx, Quaternion target, int time, int wait)
    {
        if (!TakeRow(app.btl_chr_rotate_req, idx, Asked.Time, time, wait, out var row))
            return;
        (app.btl_chr_rotate_reqf[row, Asked.Target], app.btl_chr_rotate_reqf[row, Asked.Start]) = (target, Quaternion.Identity);
        app.chr_move_flg = true;
    }

    /// <summary>It grows or shrinks; one number is percent in all directions.</summary>
    public void BtlObjScaleChgReq(GameLib app, int idx, int scale, int time, int wait)
        => BtlObjScaleChgReq(app, idx, scale / 100f, scale / 100f, scale / 100f, time, wait);

    public void BtlObjScaleChgReq(GameLib app, int idx, float scale_x, float scale_y, float scale_z, int time, int wait)
    {
        if (!TakeRow(app.btl_chr_scale_req, idx, Asked.Time, time, wait, out var row))
            return;
        var now = new Vector3(app.btl_chr_scale[idx, 0], app.btl_chr_scale[idx, 1], app.btl_chr_scale[idx, 2]);
        (app.btl_chr_scale_reqf[row, Asked.Target], app.btl_chr_scale_reqf[row, Asked.Start]) = (new Vector3(scale_x, scale_y, scale_z), IsBtlChrHanten(app, idx) ? now with { X = -now.X } : now);
        app.chr_move_flg = true;
    }

    /// <summary>It moves.</summary>
    public void BtlObjAnimationReq(GameLib app, int obj_idx, string ani_name, float fade_time, int mode, int wait)
    {
        foreach (ref var request in app.btl_obj_ani_req.AsSpan())
            if (request is null or { obj_idx: -1 })
            {
                request ??= new ObjAniReq();
                (request.obj_idx, request.ani_name, request.fade_time, request.mode, request.wait) = (obj_idx, ani_name, fade_time, mode, wait);
                return;
            }
    }

    /// <summary>What it was to do is dropped.</summary>
    public void BtlObjAnimationReqReset(GameLib app, int obj_idx)
    {
        foreach (var request in app.btl_obj_ani_req)
            if (request?.obj_idx == obj_idx)
                Free(request);
    }

    static void Free(ObjAniReq request) => (request.obj_idx, request.ani_name, request.fade_time, request.mode, request.wait) = (-1, "", 0, 0, 0);

    /// <summary>A movement ends.</summary>
    public void BtlObjAnimationStopReq(GameLib app, int no, int obj_idx, int wait)
    {
        var table = app.chr_ani_end_req;
        for (var row = 0; row < table.GetLength(0); row++)
            if (table[row, 0] == -1)
            {
                (table[row, 0], table[row, 1], table[row, 2]) = ((sbyte)no, (sbyte)obj_idx, (sbyte)wait);
                return;
            }
    }

    /// <summary>A thing is drawn for some frames.</summary>
    public void ShortTimeDrawObjectReq(GameLib app, SceneObject? obj, int drawTime)
    {
        var row = Array.IndexOf(app.isSTDrawObjLoad, false);
        if (row < 0)
            return;
        (app.shortTimeDrawObject[row], app.shortTimeDrawObjectValue[row], app.isSTDrawObjLoad[row]) = (obj, (sbyte)drawTime, true);
        app.shortTimeObjectTrans[row] = obj.OrNull() is { } thing ? GSYS.TransformsOf(thing) : null;
    }

    /// <summary>Nothing is to move.</summary>
    public void BtlTransformChangeReqInit(GameLib app)
    {
        foreach (var table in (ReadOnlySpan<short[,]>)[app.btl_chr_trans_req, app.btl_chr_rotate_req])
            for (var row = 0; row < table.GetLength(0); row++)
                for (var column = 0; column < table.GetLength(1); column++)
                    table[row, column] = -1;
        Array.Clear(app.btl_chr_trans_reqf);
        for (var row = 0; row < app.btl_chr_rotate_reqf.GetLength(0); row++)
            app.btl_chr_rotate_reqf[row, Asked.Target] = app.btl_chr_rotate_reqf[row, Asked.Start] = Quaternion.Identity;
    }

    // One step of each, in this order

    /// <summary>One step of a request that is there; false while it waits.</summary>
    /// <param name="now">How many of its frames are over.</param>
    /// <param name="isLast">It ends with this step, and its row is free.</param>
    bool StepRequest(short[,] table, int row, int timeColumn, out int now, out int time, out bool isLast)
    {
        ref var wait = ref Asked.Wait(table, row, timeColumn);
        ref var done = ref Asked.Done(table, row, timeColumn);
        (now, time, isLast) = (done, table[row, timeColumn], done >= table[row, timeColumn]);
        if (wait >= 1)
        {
            wait -= (short)ply_speed;
            return false;
        }
        if (isLast)
            table[row, Asked.Figure] = -1;
        else
            done = (short)Math.Min(done + (int)ply_speed, time);
        return true;
    }

    /// <summary>Colours.</summary>
    public void BtlObjColorChangeReqChk(GameLib app)
    {
        var table = app.btl_chr_color_req;
        for (var row = 0; row < table.GetLength(0); row++)
        {
            int fighter = table[row, Asked.Figure];
            if (fighter < 0 || !StepRequest(table, row, Asked.ColorTime, out var now, out var time, out var isLast))
                continue;
            var share = isLast ? 1 : Math.Clamp(now / (float)time, 0, 1);
            float r = At(0), g = At(1), b = At(2);
            g3d_col_set_chr_sub(app, fighter, r, g, b, app.btl_chr_alpha[fighter] / 100f, 0, 0);
            if (isLast && fighter < app.btl_chr_max)
                (app.btl_chr_col[fighter, 0], app.btl_chr_col[fighter, 1], app.btl_chr_col[fighter, 2]) = (r, g, b);

            float At(int part) => app.btl_chr_col[fighter, part] + (table[row, Asked.Red + part] / 255f - app.btl_chr_col[fighter, part]) * share;
        }
    }

    /// <summary>Opacity.</summary>
    public void BtlObjAlphaChangeReqChk(GameLib app)
    {
        var table = app.btl_chr_alpha_req;
        for (var row = 0; row < table.GetLength(0); row++)
        {
            int figure = table[row, Asked.Figure], target = table[row, Asked.Opacity];
            if (figure < 0 || !StepRequest(table, row, Asked.OpacityTime, out var now, out var time, out var isLast))
                continue;
            if (figure >= Asked.Leaving)
            {
                var fighter = figure - Asked.Leaving;
                // His place has the opacity of who comes
                ShowLeaving(app, figure, fighter, isLast ? target : target == 0 ? Asked.Opaque - Num.Div(Asked.Opaque * now, time) : app.btl_chr_alpha[fighter] + Num.Div(target * now, time));
                continue;
            }
            var isFighter = figure < app.btl_chr_max;
            var from = isFighter ? app.btl_chr_alpha[figure] : Asked.Opaque;
            var opacity = isLast ? target : from + Num.Div((target - from) * now, time);
            if (isLast && isFighter)
                app.btl_chr_alpha[figure] = (short)target;
            if (figure < GameLib.Battlers)
                g3d_col_set_chr_sub(app, figure, app.btl_chr_col[figure, 0], app.btl_chr_col[figure, 1], app.btl_chr_col[figure, 2], opacity / 100f, 0, 0);
        }
    }

    void ShowLeaving(GameLib app, int shadow, int fighter, int opacity)
    {
        foreach (var model in (ReadOnlySpan<int>)[shadow - Asked.Leaving + ModelSlot.Leaving, shadow])
            g3d_col_set(app, model, app.btl_chr_col[fighter, 0], app.btl_chr_col[fighter, 1], app.btl_chr_col[fighter, 2], opacity / 100f);
    }

    /// <summary>What goes.</summary>
    public void BtlObjDestroyReqChk(GameLib app)
    {
        var table = app.btl_chr_destroy_req;
        for (var row = 0; row < table.GetLength(0); row++)
        {
            int figure = table[row, Asked.Figure];
            if (figure < 0 || !StepRequest(table, row, Asked.Time, out _, out _, out var isLast) || !isLast)
                continue;
            if (figure >= Asked.Leaving)
            {
                var model = figure - Asked.Leaving + ModelSlot.Leaving;
                if (GSYS.isCobj3dLoad[model])
                    GSYS.cobj3d_tbl[model].OrNull()?.Active = false;
                LetGo(app, model, figure);
            }
            else if ((app.btl_chr_flg2[figure] & BtlFlg2.Doll) != 0 && figure >= FightersOfParty(app) && figure < app.btl_chr_max
                && GSYS.isCobj3dLoad[BtlChrObjIdxGet(app, figure)])
            {
                LetGo(app, BtlChrObjIdxGet(app, figure), BtlChrObjIdxGetKage(app, figure));
                app.btl_chr_flg2[figure] &= ~BtlFlg2.Doll;
            }
        }
    }

    void LetGo(GameLib app, int model, int shadow)
    {
        deleteSceneObjectRec(model);
        if (!HasFlatShadows(app) || !GSYS.isCobj3dLoad[shadow] || GSYS.cobj3d_tbl[shadow].OrNull()?.Get<BoneStalkerXZ>() is not { } follower)
            return;
        follower.boneTransRelease();
        deleteSceneObjectRec(shadow);
    }

    /// <summary>Places.</summary>
    public void BtlObjPositionChgReqChk(GameLib app)
    {
        var (table, places) = (app.btl_chr_trans_req, app.btl_chr_trans_reqf);
        for (var row = 0; row < table.GetLength(0); row++)
        {
            int fighter = table[row, Asked.Figure];
            if (fighter < 0)
                continue;
            app.chr_move_flg = true;
            if (!StepRequest(table, row, Asked.Time, out var now, out var time, out var isLast))
                continue;
            var model = BtlChrObjIdxGet(app, fighter);
            if (now == 0 && PlaceOf(model) is { } transform)
                places[row, Asked.Start] = transform.LocalPosition;
            var place = isLast ? places[row, Asked.Target] : Vector3.Lerp(places[row, Asked.Start], places[row, Asked.Target], ShareOfWay(table[row, Asked.Easing], now, time));
            M_postTranslate2(model, place.X, place.Y, place.Z);
            if (fighter >= app.btl_ply_max)
                app.btl_emy_stat_draw_pos_set[fighter - app.btl_ply_max] = true;
            if (isLast)
                places[row, Asked.Target] = places[row, Asked.Start] = Vector3.Zero;
        }
    }

    static float ShareOfWay(int easing, int now, float time) => Math.Clamp(now / time is var share && easing == 1 ? MathF.Pow(share - 1, 3) + 1
        : easing == 2 ? 1 - MathF.Cos(share * MathF.PI / 2)
        : now < 1 ? 0 : share + share * share / 2, 0, 1);

    /// <summary>Fast at first, then slower.</summary>
    static float SlowingDown(int now, float time) => Math.Clamp(now / time - now * (now - 1) / (2 * time * time), 0, 1);

    /// <summary>Turns.</summary>
    public void BtlObjRotationChgReqChk(GameLib app)
    {
        var (table, turns) = (app.btl_chr_rotate_req, app.btl_chr_rotate_reqf);
        for (var row = 0; row < table.GetLength(0); row++)
        {
            int fighter = table[row, Asked.Figure];
            if (fighter < 0)
                continue;
            app.chr_move_flg = true;
            if (!StepRequest(table, row, Asked.Time, out var now, out var time, out var isLast))
                continue;
            var transform = PlaceOf(BtlChrObjIdxGet(app, fighter));
            if (now == 0 && transform != null)
                turns[row, Asked.Start] = transform.Rotation;
            transform?.Rotation = isLast ? turns[row, Asked.Target] : Quaternion.Lerp(turns[row, Asked.Start], turns[row, Asked.Target], SlowingDown(now, time));
            if (isLast)
                turns[row, Asked.Target] = turns[row, Asked.Start] = Quaternion.Identity;
        }
    }

    /// <summary>Sizes.</summary>
    public void BtlObjScaleChgReqChk(GameLib app)
    {
        var (table, sizes) = (app.btl_chr_scale_req, app.btl_chr_scale_reqf);
        for (var row = 0; row < table.GetLength(0); row++)
        {
            int fighter = table[row, Asked.Figure];
            if (fighter < 0)
                continue;
            app.chr_move_flg = true;
            if (!StepRequest(table, row, Asked.Time, out var now, out var time, out var isLast))
                continue;
            var size = isLast ? sizes[row, Asked.Target] : Vector3.Lerp(sizes[row, Asked.Start], sizes[row, Asked.Target], SlowingDown(now, time));
            M_postScale(BtlChrObjIdxGet(app, fighter), size.X, size.Y, app.btl_chr_scale[fighter, 2]);
            if (!isLast)
                continue;
            (app.btl_chr_scale[fighter, 0], app.btl_chr_scale[fighter, 1]) = (MathF.CopySign(size.X, app.btl_chr_scale[fighter, 0]), size.Y); // some models are always mirrored
            if (fighter >= app.btl_ply_max)
            {
                UpdateEnemyHPOffset(app, fighter);
                UpdateEnemyShadowOffset(app, fighter);
            }
            sizes[row, Asked.Target] = sizes[row, Asked.Start] = Vector3.Zero;
        }
    }

    /// <summary>Movements that begin.</summary>
    public void BtlObjAnimationReqChk(GameLib app)
    {
        ShowMoods(app);
        foreach (var request in app.btl_obj_ani_req)
        {
            if (request is null or { obj_idx: -1 })
                continue;
            if (request.wait != 0)
            {
                request.wait = Math.Max(request.wait - (int)ply_speed, 0);
                continue;
            }
            BtlObjAnimationSet(app, request.obj_idx, request.ani_name ?? "");
            Free(request);
        }
    }

    /// <summary>Movements that end. Their frames are the same at every speed.</summary>
    public void BtlObjAnimationStopReqChk(GameLib app)
    {
        var table = app.chr_ani_end_req;
        for (var row = 0; row < table.GetLength(0); row++)
        {
            if (table[row, 0] == -1)
                continue;
            if (table[row, 2] > 0)
            {
                table[row, 2]--;
                continue;
            }
            BtlObjAnimationStop(app, table[row, 1], GDATA.GDAT.anime_name_tbl[table[row, 0]]);
            (table[row, 0], table[row, 1], table[row, 2]) = (-1, 0, 0);
        }
    }
}
