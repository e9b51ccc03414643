using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>The stage on which a battle is fought.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The picture of the stage that is loaded, and the light of the map at that time.</summary>
        internal int pictureOfStage = -1, moodOfStage;
    }

    /// <summary>The stage of the place where the party is, or the one that a script has set.</summary>
    public int BtlMapIdxGet(GameLib app)
    {
        const int AtSea = 1, Shore = 7;
        int map = app.scr_hensu[Hensu.Map];
        if (!IsChrPosBtlMapSet(app))
            return app.scr_btl_field;
        if (map >= 1)
            return GetBtlDungeonMapIdx(app, map - 1);
        if (app.scr_flg[Flg.Vehicle] is Vehicle.Ship or Vehicle.Ship2)
            return AtSea;
        int x = app.gchr_x[app.plyIdx] / GameLib.CellSize, y = app.gchr_y[app.plyIdx] / GameLib.CellSize;
        return StageOfPart(GDAT.world_ptn_btl_btbg_tbl2[map], app.map_ex_data[x][y], app.map_ex_data2[x][y])
            ?? StageOfPart(GDAT.world_ptn_btl_btbg_tbl[map], (ushort)app.map_data_put[x][y], (ushort)app.map_data_put[x][y])
            ?? (IsSeaNear(app, x, y) ? Shore : StageAround(app, x, y) ?? GDAT.world_default_btl_btbg_tbl[map]);
    }

    /// <summary>The stage of more than half of the ground that one sees: a clearing in a wood is no meadow.</summary>
    static int? StageAround(GameLib app, int column, int row)
    {
        const int Near = 4, Half = (2 * Near + 1) * (2 * Near + 1) / 2;
        var cells = new Dictionary<int, int>();
        for (var x = column - Near; x <= column + Near; x++)
            for (var y = row - Near; y <= row + Near; y++)
                if (IsOnMap(app, x, y) && (ushort)app.map_data_put[x][y] is var part && StageOfPart(GDAT.world_ptn_btl_btbg_tbl[0], part, part) is { } stage
                    && (cells[stage] = cells.GetValueOrDefault(stage) + 1) > Half)
                    return stage;
        return null;
    }

    /// <summary>Whether the sea is that near that one smells it: a meadow would not fit. Rivers and ponds are no sea.</summary>
    static bool IsSeaNear(GameLib app, int column, int row)
    {
        const int Near = 3, Wide = 6;
        for (var x = column - Near - Wide + 1; x <= column + Near; x++)
            for (var y = row - Near - Wide + 1; y <= row + Near; y++)
                if (IsAllWater(app, x, y, Wide))
                    return true;
        return false;
    }

    static bool IsAllWater(GameLib app, int left, int top, int size)
    {
        for (var x = left; x < left + size; x++)
            for (var y = top; y < top + size; y++)
                if (!IsOnMap(app, x, y) || !IsOfClass(app, app.map_data[x][y] & HitBits, PartClass.Water))
                    return false;
        return true;
    }

    static int? StageOfPart(short[][] rules, int part, int other)
    {
        foreach (var rule in rules)
            if (part >= rule[0] && part <= rule[1] || other >= rule[0] && other <= rule[1])
                return rule[2];
        return null;
    }

    /// <summary>The place decides, and no script.</summary>
    public bool IsChrPosBtlMapSet(GameLib app)
    {
        int state = app.scr_hensu[Hensu.MessageGameState], kind = app.scr_hensu[Hensu.MessageGameKind];
        return app.scr_btl_field < 0 || app.scr_hensu[Hensu.MonsterGroup] == BtlGroup.Chain || !(state != 0 && kind is MessageGame.Battle or MessageGame.BattleMayBeLost || kind == MessageGame.BattleMayBeLeft);
    }

    /// <summary>The stage of a map, by the part of it that is seen.</summary>
    public int GetBtlDungeonMapIdx(GameLib app, int map_num)
    {
        if ((uint)map_num >= (uint)GDAT.btl_btbg_tbl.Length)
            return 0;
        return GDAT.btl_btbg_chg_tbl[map_num] is [>= 0, ..] pairs && ValueOfArea(app, pairs) is { } stage ? stage : GDAT.btl_btbg_tbl[map_num];
    }

    /// <summary>What is seen of a stage: some maps have a picture of their own for one that others share, and it may be night there.</summary>
    int PictureOfStage(GameLib app, int stage)
    {
        var picture = PictureByDay(app, stage);
        if (LightNow(app) == MoodLight.Night)
            for (var row = 0; row < GDAT.btl_btbg_night_tbl.GetLength(0); row++)
                if (GDAT.btl_btbg_night_tbl[row, 0] == picture)
                    return GDAT.btl_btbg_night_tbl[row, 1];
        return picture;
    }

    /// <summary>The moon makes everybody a little blue.</summary>
    static readonly Color moonlight = new(0.78f, 0.84f, 1);

    /// <summary>A stage has a sky, which the evening makes golden.</summary>
    static readonly Color eveningSky = new(1.02f, 0.76f, 0.6f);

    bool IsNightOnStage(GameLib app) => LightNow(app) == MoodLight.Night && app.pictureOfStage != PictureByDay(app, app.keep_btl_field);

    /// <summary>What the evening, or whatever light the map has, leaves of a stage's colours under the sky. The table of nights names those; a picture of the night has its colours already.</summary>
    Color SkyOnStage(GameLib app)
    {
        for (var row = 0; row < GDAT.btl_btbg_night_tbl.GetLength(0); row++)
            if (GDAT.btl_btbg_night_tbl[row, 0] == app.pictureOfStage)
                return app.moodOfStage == MoodLight.Dusk ? eveningSky : moodLights[app.moodOfStage] is var left ? new(left.X, left.Y, left.Z) : Color.White;
        return Color.White;
    }

    int PictureByDay(GameLib app, int stage)
    {
        int map = app.scr_hensu[Hensu.Map];
        if (map < 1 || map > GDAT.btl_btbg_own_tbl.Length || !IsChrPosBtlMapSet(app))
            return stage;
        var area = GroupHere(app);
        for (var row = 0; row < GDAT.btl_btbg_haunt_tbl.GetLength(0); row++)
            if (GDAT.btl_btbg_haunt_tbl[row, 0] == area)
                return GDAT.btl_btbg_haunt_tbl[row, 1];
        var pairs = GDAT.btl_btbg_own_tbl[map - 1];
        for (var i = 0; i + 1 < pairs.Length; i += 2)
            if (pairs[i] == stage)
                return pairs[i + 1];
        return stage;
    }

    /// <summary>The stage that is loaded belongs to another place.</summary>
    bool IsOtherStage(GameLib app, int stage) => stage != app.keep_btl_field || PictureOfStage(app, stage) != app.pictureOfStage || LightNow(app) != app.moodOfStage;

    /// <summary>What stands beside the area that is seen, in a list of pairs; null when it is not among them.</summary>
    int? ValueOfArea(GameLib app, short[] pairs) => MapScrollStopSetAreaGet(GetMapStopAreaView(app, -1), pairs) is >= 0 and var place ? pairs[place + 1] : null;

    /// <summary>Loads a stage in one of its variants; -1 for any.</summary>
    public void Btl3DMapLoad(GameLib app, int field_num, int randTblIdx)
    {
        var isLow = app.sys_save[SysByte.Quality] == Quality.ForSpeed
            || app.sys_save[SysByte.Quality] == Quality.OwnChoice && app.sys_save[SysByte.QualityBattleLight] == 0;
        GSYS.obj_color[ModelSlot.Stage] = Color.Black;
        var picture = app.pictureOfStage = PictureOfStage(app, field_num);
        app.moodOfStage = LightNow(app);
        GSYS.fbx_data_read(ModelSlot.Stage, isLow ? $"bg_map/Prefab_low/btbg{picture:00}_low" : $"bg_map/Prefab/btbg{picture:00}");
        if (GSYS.cobj3d_tbl[ModelSlot.Stage].OrNull() is not { } stage)
            return;
        KeepColoursOfStage(SkyOnStage(app));
        BtlMapEffectActiveCtrl(app, true);
        PlaceStage(app, stage);
        ChooseVariant(app, stage, randTblIdx);
    }

    /// <summary>What the stage's parts look like in full light. Lamps keep theirs when it grows dark.</summary>
    static void KeepColoursOfStage(Color sky)
    {
        GSYS.KeepParts(ModelSlot.Stage);
        var parts = GSYS.obj_renderer[ModelSlot.Stage].AsSpan();
        for (var i = 0; i < Math.Min(parts.Length, GSYS.btlMapColor.Length); i++)
        {
            var isLamp = parts[i] is StageLayer { IsLight: true };
            if (!isLamp)
                parts[i].Color *= sky;
            (GSYS.btlMapColor[i], GSYS.isBtlMapColorSet[i]) = (parts[i].Color, !isLamp);
        }
    }

    /// <summary>Has the pictures of the stage read on which a fight would begin here: each of its parts asks for its own as it is made.</summary>
    void PrepareStage(GameLib app)
    {
        uGUIObject.Templates?.Create($"bg_map/Prefab/btbg{PictureOfStage(app, BtlMapIdxGet(app)):00}")?.DestroyNow();
    }

    /// <summary>Flat shadows lie a little above the ground.</summary>
    void PlaceStage(GameLib app, SceneObject stage) => stage.Transform.LocalPosition = new Vector3(0, IsRealShadowDraw(app) ? -0.01f : -0.07f, 0);

    static void ChooseVariant(GameLib app, SceneObject stage, int variant)
    {
        if (stage.Get<InactiveTable>() is not { } scenery)
            return;
        scenery.ActiveReset();
        if (variant == -1)
            app.keepRandTblIdx = (short)scenery.Init();
        else
            scenery.Init(variant);
    }

    /// <summary>A stage that is still there from the last battle.</summary>
    void UseStageAgain(GameLib app)
    {
        if (GSYS.cobj3d_tbl[ModelSlot.Stage].OrNull() is not { } stage)
            return;
        PlaceStage(app, stage);
        ChooseVariant(app, stage, -1);
        BtlMapEffectActiveCtrl(app, false);
    }

    void ShowStage(GameLib app)
    {
        if (GSYS.isCobj3dLoad[ModelSlot.Stage])
            GSYS.cobj3d_tbl[ModelSlot.Stage].OrNull()?.Active = true;
        if (app.mayose_btl_chk < 1)
            BtlMapLightInit(app);
        if (IsBtlEndMapBloomOn(app))
            BtlImageEffectOn(app, app.keep_btl_field);
    }

    /// <summary>Shows its effects and decorations, or hides them, as the options have it.</summary>
    /// <param name="isInit">The stage was loaded just now.</param>
    public void BtlMapEffectActiveCtrl(GameLib app, bool isInit)
    {
        if (GSYS.cobj3d_tbl[ModelSlot.Stage].OrNull() is not { } stage)
            return;
        int quality = app.sys_save[SysByte.Quality], own = app.sys_save[SysByte.QualityBattleMap];
        if (quality == Quality.OwnChoice)
            app.isBtlChrTextureLow = own == 0;
        else if (!isInit && quality == app.btlMapQualitySetting && app.previousBtlField == app.keep_btl_field)
            return;
        var isHigh = quality == Quality.High || quality == Quality.OwnChoice && own == Quality.High;
        if (stage.FindDeep("effect") is { } effect)
        {
            effect.Active = isHigh;
            if (isHigh)
                HideBlur(effect);
        }
        stage.FindDeep("option")?.Active = isHigh;
        (app.btlMapQualitySetting, app.previousBtlField) = ((sbyte)quality, app.keep_btl_field);
    }

    /// <summary>Blurred copies are for cameras that this game doesn't have.</summary>
    static void HideBlur(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            if (child.Name.StartsWith("Blur", StringComparison.Ordinal))
                child.Active = false;
            HideBlur(child);
        }
    }
}
