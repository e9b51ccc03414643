using CGSYS;
using GDATA;
using MENUSTR;

/// <summary>How much the picture may cost: a preset (item 0), or seven things one by one.</summary>
public partial class gameSystem
{
    /// <summary>The value's text. Without an own choice the preset decides.</summary>
    public string GetQualityText(GameLib app, int index)
        => index > 0 && GetQualitySaveValue(app, 0) is < Quality.OwnChoice and var preset
            ? MSTR.quality_str[preset][index - 1]
            : MSTR.quality_dat_str[index][GetQualitySaveValue(app, index)];

    public int GetQualitySelectMax(GameLib app, int idx) => GDAT.quality_idx_cnt[idx];

    public int GetQualitySaveValue(GameLib app, int index) => ReadChoice(app, GDAT.quality_sys_sav_tbl[index], GDAT.quality_idx_cnt[index]);

    public void SetQualitySaveValue(GameLib app, int index, int value) => app.sys_save[GDAT.quality_sys_sav_tbl[index]] = (sbyte)value;

    /// <summary>Sets a value, stores it and has it take effect.</summary>
    public void SetQualityState(GameLib app, int index, int dat)
    {
        if (dat == GetQualitySaveValue(app, index))
            return;
        SetQualitySaveValue(app, index, Math.Clamp(dat, 0, GDAT.quality_idx_cnt[index] - 1));
        SaveSystemRecord(app);
        var isGame = !IsTitleShown(app);
        switch (GDAT.quality_sys_sav_tbl[index])
        {
            case SysByte.Quality:
                CHK_GSYS.setQuality(app.sys_save[SysByte.Quality]);
                CHK_GSYS.ScreenResolutionReset();
                ReleaseModelsOfQuality(app);
                if (isGame)
                    ImageEffectRset(app);
                break;
            case SysByte.QualityMapLight when isGame:
                ImageEffectRset(app);
                break;
            case SysByte.QualityBloom when isGame:
                MapBloomOff();
                break;
            case SysByte.QualityBattleLight:
                ReleaseModelsOfQuality(app);
                break;
        }
    }

    /// <summary>Fighters and the battle's stage are built anew when they are shown next.</summary>
    void ReleaseModelsOfQuality(GameLib app)
    {
        for (var fighter = ModelSlot.Party; fighter < ModelSlot.Enemies; fighter++)
            ReleaseFigure(fighter, fighter + ModelSlot.Shadows);
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            ReleaseFigure(chr + ModelSlot.Dolls, chr + ModelSlot.DollShadows);
        deleteSceneObjectRec(ModelSlot.Stage);
        app.def_chr_obj_num = 0;
    }

    /// <summary>What an item is for, in three lines.</summary>
    public string[] GetQualitySetumei(GameLib app, int idx) => MSTR.quality_setumei_tbl[(3 * idx)..(3 * idx + 3)];

    /// <summary>The options screen comes back from the quality.</summary>
    public void SetQualityBackFlg(GameLib app, bool ret) => app.QualitySettingBackFlg = ret;
}
