using GDATA;
using Valtena.Engine;

/// <summary>In which light a battle is seen.</summary>
public partial class gameSystem
{
    /// <summary>What the stage's light makes of a white thing.</summary>
    Color lightOfStage = Color.White;

    /// <summary>The stage's light: its own at the highest quality, else the fighters' alone.</summary>
    public void BtlMapLightInit(GameLib app)
    {
        const int SpotLight = 1;
        var isOwnChoice = app.sys_save[SysByte.Quality] == Quality.OwnChoice;
        int quality = isOwnChoice ? app.sys_save[SysByte.QualityBattleLight] : app.sys_save[SysByte.Quality];
        int type = (uint)app.keep_btl_field < (uint)GDAT.btbgLightType.Length ? GDAT.btbgLightType[app.keep_btl_field] : 0;
        lightOfStage = Color.White;
        switch (quality)
        {
            case Quality.ForSpeed:
                app.d_light.OrNull()?.Enabled = false;
                SwitchOffLightOfStage(type);
                break;
            case Quality.Usual:
                BtlLightInit(app);
                SwitchOffLightOfStage(type);
                break;
            case Quality.High when type == 0 || IsBtbgLightTypeException(app):
                BtlLightInit(app);
                if (type == SpotLight)
                    SwitchOffLightOfStage(type);
                break;
            case Quality.High:
                app.d_light.OrNull()?.Enabled = false;
                break;
        }
    }

    static void SwitchOffLightOfStage(int type)
    {
        if (type != 0 && GSYS.isCobj3dLoad[ModelSlot.Stage])
            GSYS.cobj3d_tbl[ModelSlot.Stage].OrNull()?.FindDeep(type == 1 ? "Spot Light" : "Directional light")?.Active = false;
    }

    /// <summary>The fighters' light. Some places of a map have another one.</summary>
    public void BtlLightInit(GameLib app)
    {
        int row = app.keep_btl_field, map = app.scr_hensu[Hensu.Map];
        if ((uint)map < (uint)GDAT.btlLightUseScrollStopTbl.Length && GDAT.btlLightUseScrollStopTbl[map] is [not -1, ..] pairs)
            row = ValueOfArea(app, pairs) ?? row;
        LightFighters(app, row);
        lightOfStage = IsNightOnStage(app) ? moonlight : lightOfStage * Color.Mix(Color.White, SkyOnStage(app), 0.4f);
    }

    void LightFighters(GameLib app, int row)
    {
        if ((uint)row >= (uint)GDAT.btl_d_light_tbl.Length)
            return;
        var (ambient, data) = (GDAT.btlAmbientLightTbl[row], GDAT.btl_d_light_tbl[row]);
        lightOfStage = new Color(Lit(0), Lit(1), Lit(2));
        if (app.d_light.OrNull() is not { } light)
            return;
        light.Enabled = true;
        light.Transform.Rotation = Turned(data[1], data[2], data[3]);
        light.Intensity = data[4];
        light.Color = new Color(data[9] / 255, data[10] / 255, data[11] / 255);

        // From everywhere, and the rest from the one direction in which all figures are drawn
        float Lit(int part) => data[9 + part] / 255 * (ambient[part] / 255 + (1 - ambient[part] / 255) * data[4]);
    }

    /// <summary>A stage with a light of its own takes the battle's here all the same.</summary>
    public bool IsBtbgLightTypeException(GameLib app) => GDAT.btbgLightTypeException.Contains((byte)app.scr_hensu[Hensu.Map]);

    /// <summary>The stage's glow and edges.</summary>
    public void BtlImageEffectOn(GameLib app, int btbgIdx)
    {
        BtlBloomOn(app, btbgIdx);
        BtlVignetteOn(app, btbgIdx);
    }
}
