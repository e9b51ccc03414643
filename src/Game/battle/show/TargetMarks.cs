using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>Marks on the ground where one aims: a large one for the aim itself, and one for each other area that it covers, empty ones too.</summary>
public partial class gameSystem
{
    const int AimMark = 0, FirstAreaMark = 1, NoArea = 18;

    /// <summary>Makes them.</summary>
    public void SetTargetAreaEfect(GameLib app)
    {
        for (var mark = AimMark; mark < app.targetAreaEfe.Length; mark++)
        {
            app.targetAreaEfe[mark] = MakeMark(mark == AimMark ? "aim" : "reached", PlaceOfEnemies(app, Math.Max(mark - FirstAreaMark, 0)));
            app.isTargetAreaEfeLoad[mark] = app.targetAreaEfe[mark] != null;
            app.targetAreaTrans[mark] = app.targetAreaEfe[mark]?.Transform;
            GSYS.targetAreaSortingGroup[mark] = GroupsOf(app.targetAreaEfe[mark]);
        }
        for (var place = 0; place < app.plyTargetAreaEfe.Length; place++)
        {
            app.plyTargetAreaEfe[place] = MakeMark("reached", PlaceOfParty(app, place));
            app.isPlyTargetAreaEfeLoad[place] = app.plyTargetAreaEfe[place] != null;
            GSYS.plyTargetAreaSortingGroup[place] = GroupsOf(app.plyTargetAreaEfe[place]);
        }
        app.keepKijyunAria = NoArea;
    }

    static SortingGroup[] GroupsOf(SceneObject? mark)
    {
        var groups = new List<SortingGroup>();
        mark?.CollectInTree(groups, includeInactive: true);
        return [.. groups];
    }

    /// <summary>From content/templates/battle.</summary>
    static SceneObject? MakeMark(string name, Vector3 place)
    {
        if (uGUIObject.Templates?.Create($"battle/{name}") is not { } mark)
            return null;
        mark.Transform.LocalPosition = place;
        mark.Active = false;
        return mark;
    }

    /// <summary>Lies below whoever chooses a command.</summary>
    internal SceneObject? actorMark;

    void MarkActor(GameLib app)
    {
        var actor = app.btl_pha == BtlPha.Command && !app.btl_auto_flg && !IsActQueDataNone(app) ? GetActQueHeadChara(app) : -1;
        var place = IsMemberChoosing(app, actor) ? PlaceOfFighter(app, actor) : null;
        if (place is { } there && (actorMark = actorMark.OrNull() ?? MakeMark("acts", there)) is { } mark)
        {
            mark.Transform.LocalPosition = there;
            if (GSYS.obj_sortingGroup[BtlChrObjIdxGet(app, actor)] is [var group, ..])
                mark.Get<SortingGroup>()?.Line = group.Line;
        }
        actorMark.OrNull()?.Active = place != null;
    }

    static Vector3 PlaceOfEnemies(GameLib app, int cell)
        => new Vector3(GDAT.btl_emy_pos_dat[cell, 0], GDAT.btl_emy_pos_dat[cell, 1], GDAT.btl_emy_pos_dat[cell, 2]) + (cell < GameLib.BattleSide ? AsideOnCell(app, cell) : default);

    Vector3 PlaceOfParty(GameLib app, int area) => new(GetBtlchrPosData(app, area, 0), GetBtlchrPosData(app, area, 1), GetBtlchrPosData(app, area, 2));

    /// <summary>Prepares them for the party's side (0) or the enemies' (1): blue or red, and laid out anew in the next frame.</summary>
    public void TargetAreaEfectRset(GameLib app, int mode)
    {
        app.keepKijyunAria = NoArea;
        if (mode == AtParty)
        {
            app.isTapNearChrAreaReset = true;
            SetTargetAreaEffectColor(app, 81 / 255f, 105 / 255f, 1, 0.5f);
            ColorAimRing(app, new Color(0.6f, 0.72f, 1)); // on dark floors nobody would see a thin line as blue as the areas
        }
        else
        {
            app.isTapNearEmyAreaReset = true;
            SetTargetAreaEffectColor(app, 1, 82 / 255f, 85 / 255f, 0.5f);
            ColorAimRing(app, new Color(1, 82 / 255f, 85 / 255f));
        }
        TargetAreaEfectSortingRset(app, mode);
        TargetAreaEfectPositionRset(app, mode);
        TargetEffectScaleReset(app, mode);
        SetTargetAreaStartSize(app, mode);
    }

    /// <summary>Colours those of the areas.</summary>
    public void SetTargetAreaEffectColor(GameLib app, float r, float g, float b, float a)
    {
        foreach (var mark in app.targetAreaEfe.AsSpan(FirstAreaMark))
            mark?.GetInTree<SpriteRenderer>(includeInactive: true)?.Color = new Color(r, g, b, a);
    }

    static void ColorAimRing(GameLib app, Color color)
    {
        foreach (var half in (ReadOnlySpan<string>)["far/ring", "near/ring"])
            app.targetAreaEfe[AimMark].OrNull()?.Find(half)?.Get<SpriteRenderer>()?.Color = color;
    }

    /// <summary>Behind whom they lie.</summary>
    public void TargetAreaEfectSortingRset(GameLib app, int mode)
    {
        for (var cell = 0; cell < GameLib.BattleSide; cell++)
            PutMarkOnLayer(GSYS.targetAreaSortingGroup[FirstAreaMark + cell], GetTargetAreaLayerName(app, mode == AtParty ? cell : cell + GameLib.BattleSide));
    }

    static void PutMarkOnLayer(SortingGroup[]? groups, string layer)
    {
        foreach (var group in groups ?? [])
            group.LineName = layer;
    }

    /// <summary>Marks what is aimed at when the aim has moved.</summary>
    public void TargetAreaEffectCtrl(GameLib app)
    {
        if (app.area_check == app.keepKijyunAria || app.btlTagRange < 0) // the range is known from the second frame on
            return;
        app.keepKijyunAria = app.area_check;
        TargetAreaEfectInvalid(app);
        int area = app.area_check, target = FighterOn(app, area);
        if (app.targetAreaEfe[AimMark].OrNull() is { } aim)
        {
            aim.Active = true;
            // Below the feet of whoever is there, as wide as it is
            var isWholeSide = app.btlTagRange > SkillRange.User && IsOneBlock(app) && area >= GameLib.BattleSide;
            var place = target >= 0 && !isWholeSide ? PlaceOfFighter(app, target) : null;
            aim.Transform.LocalPosition = place ?? (area < GameLib.BattleSide ? PlaceOfParty(app, Math.Max(area, 0))
                : PlaceOfAim(app, app.btlTagRange is SkillRange.Side or SkillRange.Everyone ? 0 : area - GameLib.BattleSide));
            if (!IsOneBlock(app))
                aim.Transform.LocalScale = new Vector3(WidthOfMark(app, target), 1, 1);
            if (aim.FindDeep("above") is { } above)
            {
                above.Active = target >= 0 || area < GameLib.BattleSide; // above an empty place of the enemies it would point at who stands behind
                above.Transform.LocalPosition = new Vector3(0, HeightOfTarget(app, target), 0);
                above.Transform.LocalScale = new Vector3(1 / aim.Transform.LocalScale.X, 1, 1);
            }
            PutMarkOnLayer(GSYS.targetAreaSortingGroup[AimMark], GetTargetAreaLayerName(app, Math.Max(area, 0)));
        }
        for (var cell = 0; cell < GameLib.BattleSide; cell++)
            app.targetAreaEfe[FirstAreaMark + cell].OrNull()?.Active = app.selAreaPtnID[cell] == AlsoReached;
        if (SkillRow(app.selectSkillIdx)[SkillColumn.Range] != SkillRange.Everyone || !IsBtlSkillUse(app))
            return;
        for (var place = 0; place < app.plyTargetAreaEfe.Length; place++)
            if (app.plyTargetAreaEfe[place].OrNull() is { } mark)
            {
                mark.Active = true;
                PutMarkOnLayer(GSYS.plyTargetAreaSortingGroup[place], GetTargetAreaLayerName(app, place));
            }
    }

    static float WidthOfMark(GameLib app, int fighter)
    {
        const float Usual = 150, Widest = 2.4f;
        return fighter >= app.btl_ply_max ? Math.Clamp(app.btl_chr_width[fighter] / Usual, 1, Widest) : 1;
    }

    /// <summary>The pointer stands above the head of whoever is there, and above a gauge that hangs there, but below the message.</summary>
    float HeightOfTarget(GameLib app, int fighter)
    {
        const float OfMember = 2.5f, OfFallen = 1.1f, OfNobody = 1.2f;
        const int BelowMessage = 200;
        if (fighter < 0 || PlaceOfFighter(app, fighter) is not { } place)
            return OfNobody;
        var free = HeightInRoom(place, app.btl_chr_down_y[fighter] - BelowMessage);
        return Math.Min(free, fighter < app.btl_ply_max ? app.btl_chr_hp_write[fighter] > 0 ? OfMember : OfFallen : HeightInRoom(place, Math.Max(app.btl_chr_height[fighter], HeightOfGauge(app, fighter))));
    }

    int HeightOfGauge(GameLib app, int enemy)
    {
        const int Above = 14;
        Span<GaugePlace> places = stackalloc GaugePlace[GameLib.BattleSide];
        HangGauges(app, places);
        return app.btl_emy_stat_draw_y[enemy - app.btl_ply_max] - places[enemy - app.btl_ply_max].Y + Above;
    }

    /// <summary>Where a cell of the enemies is; one that fills them all stands in their middle.</summary>
    static Vector3 PlaceOfAim(GameLib app, int cell)
    {
        const int FirstOfGreat = 36;
        if (!IsOneBlock(app))
            return PlaceOfEnemies(app, cell);
        var place = PlaceOfEnemies(app, cell + FirstOfGreat);
        int model = app.btl_chr_img_no[app.btl_ply_max];
        place.Z += (uint)model < (uint)GDAT.emy_pos_hosei.Length ? GDAT.emy_pos_hosei[model][2] : 0;
        return place;
    }

    /// <summary>Where they lie.</summary>
    public void TargetAreaEfectPositionRset(GameLib app, int mode)
    {
        for (var cell = 0; cell < GameLib.BattleSide; cell++)
            if (app.targetAreaTrans[FirstAreaMark + cell] is { } mark)
                mark.LocalPosition = mode == AtParty ? PlaceOfParty(app, cell) : PlaceOfEnemies(app, cell);
    }

    /// <summary>The enemies' side is mirrored.</summary>
    public void TargetEffectScaleReset(GameLib app, int mode)
    {
        for (var mark = FirstAreaMark; mark < app.targetAreaTrans.Length; mark++)
            if (app.targetAreaTrans[mark] is { } place)
                place.LocalScale = ScaleOfSide(mode);
    }

    static Vector3 ScaleOfSide(int mode) => new(mode == AtParty ? 1 : -1, 1, 1);

    /// <summary>How large the mark of the aim is: an enemy that fills its side needs a large one.</summary>
    public void SetTargetAreaStartSize(GameLib app, int mode)
    {
        const float Large = 3;
        if (app.targetAreaTrans[AimMark] is { } mark)
            mark.LocalScale = mode == AtEnemies && IsOneBlock(app) ? ScaleOfSide(mode) * Large : ScaleOfSide(mode);
    }

    /// <summary>Hides them.</summary>
    public void TargetAreaEfectInvalid(GameLib app)
    {
        foreach (var marks in (ReadOnlySpan<SceneObject?[]>)[app.targetAreaEfe, app.plyTargetAreaEfe])
            foreach (var mark in marks)
                if (mark != null)
                    mark.Active = false;
    }

    /// <summary>The drawing layer of a line on the ground.</summary>
    public string GetLineSortinglayerName(GameLib app, int line) => GDAT.sortLayerNameTbl[line];

    /// <summary>The layer in which a mark on an area lies: that of whoever stands there, or a line before its place.</summary>
    public string GetTargetAreaLayerName(GameLib app, int area)
    {
        if (FighterOn(app, area) is >= 0 and var fighter && BtlChrObjIdxGet(app, fighter) is >= 0 and var model && GSYS.obj_sortingGroup[model] is [var group, ..])
            return group.LineName;
        var place = area < GameLib.BattleSide ? PlaceOfParty(app, area) : PlaceOfEnemies(app, area - GameLib.BattleSide);
        return GetLineSortinglayerName(app, ObjectSortingLayerLineIdxGet(app, place) + 1);
    }

    /// <summary>Rows of a side.</summary>
    public int GetAreaYMax(GameLib app, int area) => 3;
}
