using System.Numerics;
using BloomProc;
using CGSYS;
using Valtena.Engine;

file static class EffectRow
{
    public const int AnyArea = 99, Battle = 0x8000, Evening = 1;
}

/// <summary>
/// Which glow, edges and light a map or battle has: by map and area, by the battle's stage, and as far as the picture quality
/// allows. They change only when another row of their tables or another quality is due.
/// </summary>
public partial class gameSystem
{
    /// <summary>The object that glows while it is active, and its settings.</summary>
    public SceneObject? bloomObj;
    public BloomCtrl? bloomCtr;

    /// <summary>What the glow was set for last; -1 is nothing.</summary>
    public int cameraBloomQuality = -1, cameraBloomTblIdx = -1, cameraBloomIdx = -1;

    /// <summary>The picture is sepia, and up to which layer.</summary>
    public bool isSepiaFeature;
    public int sepiaMode;

    public readonly ColorCorrection[] cameraColorCorrection = [new()];

    /// <summary>Over everything.</summary>
    internal FightTransition? fightTransition;

    /// <summary>Puts the effects on the layers' cameras, all switched off.</summary>
    void ImageEffectInit()
    {
        foreach (var layer in (int[])[1, 2, Layer.Last])
            gcam_tbl[layer]!.Layer = layer;
        if (gcam_tbl[1]!.Get<FogControl>() == null)
            gcam_tbl[1]!.Add<FogControl>();
        AddEffect<WhiteFog>(1);
        AddEffect<WaveFog>(1);
        AddEffect<HeatFog>(1);
        AddEffect<RippleEffect>(1);
        AddEffect<FeedbackEffect>(1);
        AddEffect<FadeShader>(1);
        fightTransition = AddEffect<FightTransition>(Layer.Last);
        AddEffect<TwirlEffect>(1);
        AddEffect<VortexEffect>(1);
        AddEffect<SepiaEffect>(1);
        AddEffect<SepiaEffect>(2);
        AddEffect<InvertEffect>(1);
        AddEffect<VignetteEffect>(1);
        cameraColorCorrection[0].effect = AddEffect<CurvesEffect>(1);

        if (GetCamera<ReqChromaticAberration>() == null)
            gcam_tbl[1]!.Add<ReqChromaticAberration>();

        MapBloomInit();
        MapBloomOff();
        MapVignetteInit();
        MapVignetteOff();
        AddDirectionalLight(gameLibWork);
    }

    T AddEffect<T>(int layer) where T : PictureEffect, new()
    {
        var effect = gcam_tbl[layer]!.Get<T>() ?? gcam_tbl[layer]!.Add<T>();
        effect.Enabled = false;
        return effect;
    }

    static void AddDirectionalLight(GameLib app)
    {
        if (app.d_light.Exists())
            return;
        var light = new SceneObject("Directional light").Add<DirectionalLight>();
        light.Enabled = false;
        (app.d_light, app.d_lightTrans) = (light, light.Transform);
    }

    internal void SetSepia(bool on, int reach)
    {
        (isSepiaFeature, sepiaMode) = (on, reach);
        SepiaEffect lower = GetCamera<SepiaEffect>()!, upper = gcam_tbl[2]!.Get<SepiaEffect>()!;
        lower.Enabled = on;
        upper.Enabled = on && reach != 0;
        lower.Above = upper.Enabled ? gcam_tbl[2] : null;
    }

    // Glow

    /// <summary>What the quality level allows.</summary>
    static bool MayGlow(GameLib app)
        => CHK_GSYS.qualityLevel != QualityLevel.ForSpeed && (CHK_GSYS.qualityLevel != QualityLevel.OwnChoice || app.sys_save[SysByte.QualityBloom] != 0);

    public void MapBloomInit()
    {
        if (!bloomObj.Exists())
        {
            bloomObj = new SceneObject("CameraBloom") { Layer = 1 };
            bloomCtr = bloomObj.Add<BloomCtrl>();
        }
        bloomCtr!.bloom_on = true;
        ForgetBloom();
    }

    void ForgetBloom() => cameraBloomQuality = cameraBloomTblIdx = cameraBloomIdx = -1;

    public void MapBloomOn()
    {
        if (!MayGlow(gameLibWork) || bloomObj == null)
            return;
        bloomObj.Active = true;
        bloomCtr!.bloom_on = true;
    }

    public void MapBloomOff()
    {
        ForgetBloom();
        if (bloomObj == null)
            return;
        bloomObj.Active = false;
        bloomCtr!.bloom_on = false;
        bloomCtr.add_col_plus = def_color;
    }

    /// <summary>The glow of the map and area that the player is in.</summary>
    public void MapBloomSet(GameLib app)
    {
        if (!MayGlow(app))
        {
            MapBloomOff();
            return;
        }
        var row = MapBloomTblIdxGet(app);
        if (row == cameraBloomTblIdx && cameraBloomQuality == CHK_GSYS.qualityLevel)
            return;
        MapBloomOff();
        if (row >= 0)
            GlowAs(row);
        (cameraBloomTblIdx, cameraBloomIdx, cameraBloomQuality) = (row, 0, CHK_GSYS.qualityLevel);
    }

    void GlowAs(int row)
    {
        MapBloomOn();
        var data = bloomDataTbl[row];
        bloomCtr!.bloom_pow = CHK_GSYS.qualityLevel == 0 ? MathF.Min(data[0], 1) : data[0];
        bloomCtr.SetBloomColor(new Color(data[1] / 256, data[2] / 256, data[3] / 256));
        bloomCtr.col_pow = data[4] + 1;
    }

    public void MapBloomRset(GameLib app, bool isKyousei)
    {
        if (IsBtlEndMapBloomOn(app))
            MapBloomOn();
        else
            MapBloomOff();
    }

    public int MapBloomTblIdxGet(GameLib app)
    {
        int map = app.scr_hensu[Hensu.Map], area = GetMapStopAreaView(app, -1, 0), chosen = app.scr_hensu[Hensu.Bloom];
        var areasOfChoice = RowOf(bloomHensuuUseScrollStopTbl, map);
        if (chosen > 0 && areasOfChoice[0] != EffectRow.AnyArea && (areasOfChoice[0] == -1 || areasOfChoice.AsSpan(1).Contains((short)area)))
            return chosen - 1;
        return RowOfArea(bloomUseScrollStopTbl, map, area) ?? ValueOf(bloomUseMapTbl, map);
    }

    /// <summary>The row that a map's list of pairs has for an area, if any.</summary>
    static int? RowOfArea(short[][] table, int map, int area)
    {
        var pairs = RowOf(table, map);
        return pairs[0] >= 0 && MapScrollStopSetAreaGet(area, pairs) is >= 0 and var place ? pairs[place + 1] : null;
    }

    /// <summary>Where a list of pairs has an area, or one that stands for all of them; -1 for nowhere.</summary>
    public static int MapScrollStopSetAreaGet(int area, short[] tbl)
    {
        for (var i = 0; i + 1 < tbl.Length; i += 2)
            if (tbl[i] == area || tbl[i] == EffectRow.AnyArea)
                return i;
        return -1;
    }

    // The colour of the evening, which comes with the glow

    void MapColorCorrectionCtrl(int bloomTblIdx)
    {
        if (bloomTblIdx == EffectRow.Evening)
            MapColorCorrectionOn();
        else
            MapColorCorrectionOff();
    }

    public void MapColorCorrectionOn()
    {
        if (CHK_GSYS.qualityLevel != QualityLevel.ForSpeed)
            bloomCtr?.SetBloomAddColor(yugata_color);
    }

    public void MapColorCorrectionOff() => bloomCtr?.SetBloomAddColor(def_color);

    // Edges

    public void MapVignetteInit()
    {
        cameraVignetteTblIdx = -1;
        cameraVignette.effect = GetCamera<VignetteEffect>();
    }

    public void MapVignetteSet(GameLib app)
    {
        if (CHK_GSYS.qualityLevel != QualityLevel.High)
        {
            MapVignetteOff();
            return;
        }
        var row = MapVignetteIdxGet(app);
        if (row == cameraVignetteTblIdx)
            return;
        cameraVignetteTblIdx = row;
        if (row < 1 || vignetteDataTbl[row][0] == 0)
        {
            MapVignetteOff();
            return;
        }
        cameraVignette.DataSet(vignetteDataTbl[row][0], vignetteDataTbl[row][1]);
        isVignetteActive = true;
    }

    public void MapVignetteOn(GameLib app)
    {
        if (CHK_GSYS.qualityLevel != QualityLevel.High || isVignetteActive || cameraVignette.GetVignetting() == 0 || MapVignetteIdxGet(app) < 1)
            return;
        cameraVignette.SetEnabled(true);
        isVignetteActive = true;
    }

    public void MapVignetteOff()
    {
        if (!isVignetteActive)
            return;
        cameraVignette.SetEnabled(false);
        isVignetteActive = false;
    }

    public void MapVignetteRset(GameLib app)
    {
        if (CHK_GSYS.qualityLevel == QualityLevel.High)
            MapVignetteOn(app);
        else
            MapVignetteOff();
    }

    public int MapVignetteIdxGet(GameLib app)
    {
        var map = app.scr_hensu[Hensu.Map];
        return RowOfArea(vignetteUseScrollStopTbl, map, GetMapStopAreaView(app, -1, 0)) ?? ValueOf(vignetteUseMapTbl, map);
    }

    // Light from one side

    public void MapDLightOn(GameLib app)
    {
        if (app.sys_save[SysByte.Quality] == Quality.ForSpeed
            || (app.sys_save[SysByte.Quality] == Quality.OwnChoice && app.sys_save[SysByte.QualityMapLight] == 0))
            return;
        var map = app.scr_hensu[Hensu.Map];
        var row = RowOfArea(lightUseScrollStopTbl, map, GetMapStopAreaView(app, -1, 0)) ?? ValueOf(lightMapTbl, map);
        if (row == mapLightTblIdx || row < 0 || app.d_light.OrNull() is not DirectionalLight light)
            return;
        mapLightTblIdx = row;
        var data = map_d_light_tbl[row];
        light.Enabled = true;
        light.Transform.Rotation = Quaternion.CreateFromYawPitchRoll(toRadians(data[2]), toRadians(data[1]), toRadians(data[3]));
        light.Intensity = data[4];
        light.Color = new Color(data[9] / 255, data[10] / 255, data[11] / 255);
    }

    public void MapDLightOff(GameLib app)
    {
        mapLightTblIdx = -1;
        if (app.d_light.OrNull() is { } light)
            light.Enabled = false;
    }

    public void MapDLightRset(GameLib app)
    {
        if (CHK_GSYS.qualityLevel == QualityLevel.High)
            MapDLightOn(app);
        else
            MapDLightOff(app);
    }

    // Battle

    /// <summary>The glow of a battle's stage.</summary>
    public void BtlBloomOn(GameLib app, int btbgIdx)
    {
        MapBloomOff();
        if (!MayGlow(app) || (uint)btbgIdx >= GDATA.GDAT.btbgBloomTbl.Length)
            return;
        int row = GDATA.GDAT.btbgBloomTbl[btbgIdx];
        GlowAs(row);
        (cameraBloomTblIdx, cameraBloomIdx) = (row + EffectRow.Battle, 0);
        MapColorCorrectionCtrl(row);
    }

    public void BtlBloomOn() => MapBloomOn();

    public void BtlBloomOff() => MapBloomOff();

    public void BtlVignetteOn(GameLib app, int btbgIdx)
    {
        const float Least = 0.2f;
        var row = CHK_GSYS.qualityLevel == QualityLevel.High ? MapVignetteIdxGet(app) : 0;
        if (row < 1)
            MapVignetteOff();
        else if (vignetteDataTbl[row][0] < Least)
        {
            cameraVignette.DataSet(Least, vignetteDataTbl[row][1]);
            isVignetteActive = true;
        }
        else
            MapVignetteOn(app);
    }

    public void BtlVignetteOn(GameLib app) => MapVignetteOn(app);

    public void BtlVignetteOff() => MapVignetteOff();

    /// <summary>The question whether to quit hides the battle's stage, and shows it again (true) when it closes.</summary>
    public void EndDialogBtlMapChk(GameLib app, bool chkFlg)
    {
        if (!GSYS.isCobj3dLoad[ModelSlot.Stage] || GSYS.cobj3d_tbl[ModelSlot.Stage].OrNull() is not { } stage)
            return;
        if (!chkFlg)
            stage.Active = false;
        else if (app.battle_flg || app.battle_end_flg)
        {
            BtlBloomOn(app, app.keep_btl_field);
            stage.Active = true;
        }
    }
}
