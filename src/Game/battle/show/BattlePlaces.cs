using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>Who stands before whom on the stage, and where fighters are seen on the screen: numbers, gauges and taps hang from there.</summary>
public partial class gameSystem
{
    /// <summary>Lines on the ground that part far from near (see BattleLines.cs): one behind the far row, one after each row.</summary>
    const int SortingLinesOnGround = 4;

    /// <summary>Makes the lines. Their distance is that of the rows.</summary>
    static void MakeSortingLines(GameLib app, Scene scene)
    {
        const float First = 0.2f, Between = 4.7f;
        var lines = scene.Find("sortingBaseObj") ?? new SceneObject("sortingBaseObj");
        for (var line = 0; line < app.sortingBaseObj.Length; line++)
        {
            var place = (lines.Find($"line {line}") ?? new SceneObject($"line {line}", lines)).Transform;
            place.LocalPosition = new Vector3(0, 0, First + Between * line);
            app.sortingBaseObj[line] = place;
        }
    }

    /// <summary>The depth of a line; with use_ofs the line before it, as far away as the first two are from each other.</summary>
    public float GetSortingLineData(GameLib app, int idx, bool use_ofs)
    {
        var depth = DepthOfLine(app, idx);
        return use_ofs ? depth - (DepthOfLine(app, 1) - DepthOfLine(app, 0)) : depth;
    }

    static float DepthOfLine(GameLib app, int line) => app.sortingBaseObj[line]?.LocalPosition.Z ?? 0;

    /// <summary>The line on the ground, 0 to 3, behind which a fighter stands.</summary>
    public int ObjectSortingLayerLineIdxGet(GameLib app, int idx)
        => PlaceOfFighter(app, idx) is { } place ? ObjectSortingLayerLineIdxGet(app, place) : 0;

    public int ObjectSortingLayerLineIdxGet(GameLib app, Vector3 place)
    {
        for (var line = 0; line < SortingLinesOnGround - 1; line++)
            if (DepthOfLine(app, line) > place.Z)
                return line;
        return SortingLinesOnGround - 1;
    }

    /// <summary>Null while its figure is not there.</summary>
    Vector3? PlaceOfFighter(GameLib app, int idx) => BtlChrObjIdxGet(app, idx) is >= 0 and var model ? PlaceOf(model)?.LocalPosition : null;

    /// <summary>Gives each fighter a layer of its own, from the far ones to the near ones.</summary>
    public void ObjectSortingLayerCtrl(GameLib app)
    {
        var fighters = SortByDepth(app);
        var (layer, next) = (0, 0);
        for (var line = 0; line < SortingLinesOnGround; line++)
        {
            for (; next < fighters.Length && (line == SortingLinesOnGround - 1 || app.zSortPos[fighters[next]].Z < DepthOfLine(app, line)); next++)
            {
                PutOnLayer(app, fighters[next], layer);
                layer = Math.Min(layer + 1, GDAT.layerNameTbl.Length - 1);
            }
            layer = Math.Min(Math.Max(layer, LayersOfBand * (line + 1)), GDAT.layerNameTbl.Length - 1);
        }
    }

    ReadOnlySpan<short> SortByDepth(GameLib app)
    {
        var (count, party) = (0, FightersOfParty(app));
        for (var area = 0; area < GameLib.Battlers; area++)
            if (BtlAreaChrGet(app, area) is >= 0 and var fighter && (fighter < party || app.btl_chr_hp[fighter] > 0) && PlaceOfFighter(app, fighter) is { } place)
            {
                app.zSortPos[fighter] = place;
                // Those of one depth stay in the order of their areas
                var at = count++;
                for (; at > 0 && app.zSortPos[app.zSortIdx[at - 1]].Z > place.Z; at--)
                    app.zSortIdx[at] = app.zSortIdx[at - 1];
                app.zSortIdx[at] = (short)fighter;
            }
        return app.zSortIdx.AsSpan(0, count);
    }

    void PutOnLayer(GameLib app, int fighter, int layer)
    {
        var model = BtlChrObjIdxGet(app, fighter);
        if (GSYS.obj_sortingGroupIdx[model] == layer || GSYS.obj_sortingGroup[model] is not { Length: > 0 })
            return;
        GSYS.obj_sortingGroupIdx[model] = layer;
        var line = SortingLines.Of(GDAT.layerNameTbl[layer]);
        PutGroups(model, line);
        PutRenderers(BtlChrObjIdxGetKage(app, fighter), line);
        if (!IsBtlPlayer(app, fighter))
            return; // others have no doll
        PutGroups(model + ModelSlot.Dolls, line);
        PutRenderers(model + ModelSlot.DollShadows, line);

        static void PutGroups(int model, int line)
        {
            foreach (var group in GSYS.obj_sortingGroup[model] ?? [])
                group.Line = line;
        }

        static void PutRenderers(int model, int line)
        {
            foreach (var renderer in GSYS.obj_renderer[model] ?? [])
                renderer.SortingLine = line;
        }
    }

    // The party

    public partial class GameLib
    {
        /// <summary>First row of the small party's places that are used; null while the near column is taken.</summary>
        internal int? smallParty;
    }

    /// <summary>One or two members come nearer than their columns are, or the stage would be empty where the player looks.</summary>
    void ChooseStands(GameLib app)
    {
        const int Few = 2;
        var (members, nearest) = (0, 0);
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) is >= 0 and var character)
                (members, nearest) = (members + 1, Math.Max(nearest, AreaOfMember(app, character) % BtlRow.Width));
        app.smallParty = members <= Few && nearest < BtlRow.Width - 1 ? nearest * BtlRow.Areas : null;
    }

    // On the screen

    /// <summary>Where the camera at rest sees a place, in units from the top left corner of the screen.</summary>
    internal Vector2 OnScreen(Vector3 place)
    {
        var seen = SeenByBattleCamera(place);
        return new Vector2(screen_width / 2f + seen.X, screen_height / 2f - seen.Y);
    }

    /// <summary>How high above a place something stands that is so many units of the screen higher there.</summary>
    float HeightInRoom(Vector3 place, int height) => SeenByBattleCamera(place) is { Z: > 0 } seen ? height / seen.Z : 0;

    /// <summary>Units of the screen to the right of its middle and above it; Z: units of the screen for a unit of the room.</summary>
    Vector3 SeenByBattleCamera(Vector3 place)
    {
        if (camPosTrans == null)
            return default;
        var seen = Vector3.Transform(place - camPosTrans.LocalPosition, Quaternion.Conjugate(camPosTrans.Rotation));
        var size = screen_height / (2 * MathF.Tan(toRadians(GDAT.btl_cam_dat[0, 6]) / 2) * seen.Z);
        return new Vector3(seen.X * size, seen.Y * size, size);
    }

    /// <summary>Finds where a fighter is seen.</summary>
    public void btl_chr_2d_pos_set(GameLib app, int idx, int obj_idx)
    {
        var place = PlaceOf(obj_idx)?.LocalPosition;
        var feet = place is { } there ? OnScreen(there) : PlaceWithoutFigure(app, idx);
        short x = ToShort(feet.X), y = ToShort(feet.Y);
        app.btl_chr_keep_pos[idx] = place ?? default;
        (app.btl_chr_down_x[idx], app.btl_chr_down_y[idx]) = (x, y);
        (app.btl_chr_cen_x[idx], app.btl_chr_cen_xd[idx], app.btl_chr_cen_y[idx]) = (x, x, (short)(y - app.btl_chr_height[idx] / 2));
        var enemy = idx - app.btl_ply_max;
        if (enemy < 0 || !app.btl_emy_stat_draw_pos_set[enemy])
            return;
        (app.btl_emy_stat_draw_x[enemy], app.btl_emy_stat_draw_y[enemy]) = (x, y);
        app.btl_emy_stat_draw_pos_set[enemy] = false;
    }

    /// <summary>How large a fighter is on the screen, of whom no table says it, and where its numbers stand.</summary>
    void MeasureFigure(GameLib app, int idx)
    {
        const int AboveHead = 12;
        if (PlaceOf(BtlChrObjIdxGet(app, idx)) is not { } foot || SeenFigure(app, idx) is not var (one, other))
            return;
        var stands = OnScreen(foot.LocalPosition);
        app.btl_chr_width[idx] = ToShort(Math.Abs(one.X - other.X));
        app.btl_chr_height[idx] = ToShort(stands.Y - other.Y);
        app.btl_chr_pos_ofs_x[idx] = app.btl_chr_dam_ofx[idx] = ToShort((one.X + other.X) / 2 - stands.X);
        app.btl_chr_dam_posY[idx] = ToShort(2 * (stands.Y - other.Y + AboveHead));
    }

    /// <summary>The lower corner of a figure, as it stands or lies now, and the upper one on the other side. Null for somebody without one.</summary>
    (Vector2 Lower, Vector2 Upper)? SeenFigure(GameLib app, int fighter)
    {
        var model = BtlChrObjIdxGet(app, fighter);
        if (PlaceOf(model) == null || GSYS.cobj3d_tbl[model]!.GetInTree<JointedFigure>(includeInactive: true) is not { } figure)
            return null;
        var (least, most) = figure.Extent();
        return (Seen(least), Seen(most));

        Vector2 Seen(Vector2 corner) => OnScreen(Vector3.Transform(new Vector3(corner, 0), figure.Transform.World));
    }

    static short ToShort(float value) => float.IsFinite(value) ? (short)Math.Clamp(value, short.MinValue, short.MaxValue) : (short)0;

    Vector2 PlaceWithoutFigure(GameLib app, int idx)
    {
        var pair = idx < app.btl_ply_max ? idx : app.btl_chr_area[idx] - GameLib.BattleSide;
        return pair < 0 ? new Vector2(0, screen_height)
            : new Vector2(GDAT.cpos_tbl[2 * pair] * screen_width, (1 - GDAT.cpos_tbl[2 * pair + 1]) * screen_height);
    }

    // Taps

    /// <summary>Finds the places to tap among the party: the fighters, then all areas, if an empty one can be meant.</summary>
    public void SetTapNearChrArea(GameLib app)
    {
        ReadOnlySpan<int> further = [0, 100, 150], down = [0, 78, 168];
        var count = 0;
        AddFighters(app, 0, app.btl_ply_max, app.btlChrTapPosData, app.btlChrTapAreaData, ref count);
        app.btlChrTapAreaDataMax = count;
        if (count > 0 && IsAimedAtOne(app))
            return;
        for (var area = 0; area < GameLib.BattleSide; area++)
        {
            int row = area / BtlRow.Width, column = area % BtlRow.Width;
            app.btlChrTapPosData[count] = new(705 + 25 * column + further[row] + screen_ofx, 232 + down[column] + screen_ofy);
            app.btlChrTapAreaData[count++] = area;
        }
        app.btlChrTapAreaDataMax = count;
    }

    /// <summary>The same among the enemies.</summary>
    public void SetTapNearEmyArea(GameLib app)
    {
        const int Further = 120, Slant = 20, Down = 89;
        var count = 0;
        AddFighters(app, app.btl_ply_max, app.btl_chr_max, app.btlEmyTapPosData, app.btlEmyTapAreaData, ref count);
        app.btlEmyTapAreaDataMax = count;
        if (count > 0 && IsAimedAtOne(app))
            return;
        for (var cell = 0; cell < GameLib.BattleSide; cell++)
        {
            int row = cell / BtlRow.Width, column = cell % BtlRow.Width;
            app.btlEmyTapPosData[count] = new(496 - column * Slant - row * Further + screen_ofx, 276 + Down * column + screen_ofy);
            app.btlEmyTapAreaData[count++] = cell + GameLib.BattleSide;
        }
        app.btlEmyTapAreaDataMax = count;
    }

    void AddFighters(GameLib app, int first, int end, Vector2[] places, int[] areas, ref int count)
    {
        for (var fighter = first; fighter < end; fighter++)
            if (app.btl_chr_hp_write[fighter] > 0 && MiddleOf(app, fighter) is { } middle)
                (places[count], areas[count++]) = (OnScreen(middle), app.btl_chr_area[fighter]);
    }

    /// <summary>The middle of a fighter's figure; null when it has none.</summary>
    Vector3? MiddleOf(GameLib app, int fighter)
        => BtlChrObjIdxGet(app, fighter) is >= 0 and var model && GSYS.isCobj3dLoad[model] && GSYS.obj_all_transform[model] is { } parts
            && GetBtlChrObjCenterBoneTransFormIdx(app, fighter) is >= 0 and var bone && bone < parts.Length ? parts[bone].Position : null;
}
