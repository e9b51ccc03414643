using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>Marks on the ground for those who are aimed at: a large one for the aim itself, and one for each area that it covers.</summary>
public partial class gameSystem
{
    const int AimMark = 0, FirstAreaMark = 1, NoArea = 18;

    /// <summary>Makes them.</summary>
    public void SetTargetAreaEfect(GameLib app)
    {
        for (var mark = AimMark; mark < app.targetAreaEfe.Length; mark++)
        {
            app.targetAreaEfe[mark] = MakeMark(app, PlaceOfEnemies(Math.Max(mark - FirstAreaMark, 0)));
            app.isTargetAreaEfeLoad[mark] = app.targetAreaEfe[mark] != null;
            app.targetAreaTrans[mark] = app.targetAreaEfe[mark]?.Transform;
        }
        for (var place = 0; place < app.plyTargetAreaEfe.Length; place++)
        {
            app.plyTargetAreaEfe[place] = MakeMark(app, PlaceOfParty(app, place));
            app.isPlyTargetAreaEfeLoad[place] = app.plyTargetAreaEfe[place] != null;
        }
        app.keepKijyunAria = NoArea;
    }

    SceneObject? MakeMark(GameLib app, Vector3 place)
    {
        const int Mark = 486;
        var mark = efe_particle_set_sub(app, Mark, place, 0, 1, default, default, "", 0, false, 0);
        if (mark != null)
            mark.Active = false;
        return mark;
    }

    static Vector3 PlaceOfEnemies(int cell) => new(GDAT.btl_emy_pos_dat[cell, 0], GDAT.btl_emy_pos_dat[cell, 1], GDAT.btl_emy_pos_dat[cell, 2]);

    Vector3 PlaceOfParty(GameLib app, int area) => new(GetBtlchrPosData(app, area, 0), GetBtlchrPosData(app, area, 1), GetBtlchrPosData(app, area, 2));

    /// <summary>Prepares them for the party's side (0) or the enemies' (1): blue or red, and laid out anew in the next frame.</summary>
    public void TargetAreaEfectRset(GameLib app, int mode)
    {
        app.keepKijyunAria = NoArea;
        if (mode == AtParty)
        {
            app.isTapNearChrAreaReset = true;
            SetTargetAreaEffectColor(app, 81 / 255f, 105 / 255f, 1, 0.5f);
        }
        else
        {
            app.isTapNearEmyAreaReset = true;
            SetTargetAreaEffectColor(app, 1, 82 / 255f, 85 / 255f, 0.5f);
        }
        TargetAreaEfectSortingRset(app, mode);
        TargetAreaEfectPositionRset(app, mode);
        TargetEffectScaleReset(app, mode);
        SetTargetAreaStartSize(app, mode);
    }

    /// <summary>Colours them: they share a material.</summary>
    public void SetTargetAreaEffectColor(GameLib app, float r, float g, float b, float a)
    {
        if (app.targetAreaEfe[FirstAreaMark]?.GetInTree<MeshRenderer>(includeInactive: true) is { Materials: [var material, ..] })
            material.Set("_TintColor", new Color(r, g, b, a));
    }

    /// <summary>Behind whom they lie.</summary>
    public void TargetAreaEfectSortingRset(GameLib app, int mode) { } // later: GetTargetAreaLayerName, when the marks can be drawn in layers

    /// <summary>Where they lie.</summary>
    public void TargetAreaEfectPositionRset(GameLib app, int mode)
    {
        for (var cell = 0; cell < GameLib.BattleSide; cell++)
            if (app.targetAreaTrans[FirstAreaMark + cell] is { } mark)
                mark.LocalPosition = mode == AtParty ? PlaceOfParty(app, cell) : PlaceOfEnemies(cell);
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
            mark.LocalScale = mode == AtEnemies && IsOneBlock(app) ? ScaleOfSide(mode) * Large : ScaleOfSide(mode); // later: its particles too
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

    /// <summary>The one before all others.</summary>
    public string GetLineTopSortinglayerName(GameLib app) => GDAT.sortLayerNameTbl[^1];

    /// <summary>The layer in which a mark on an area lies: that of whoever stands there.</summary>
    public string GetTargetAreaLayerName(GameLib app, int area)
        => FighterOn(app, area) is >= 0 and var fighter ? GetLineSortinglayerName(app, ObjectSortingLayerLineIdxGet(app, fighter))
            : GetLineSortinglayerName(app, area % GameLib.BattleSide / BtlRow.Width + 1); // later: by the lines of the stage

    /// <summary>Rows of a side.</summary>
    public int GetAreaYMax(GameLib app, int area) => 3;
}
