/// <summary>What is seen of a battle. Numbers and messages move on here too, so it runs also where nobody looks.</summary>
public partial class gameSystem
{
    /// <summary>Draws a frame of the battle.</summary>
    public void btl_main_draw(GameLib app)
    {
        // later: the stage, the fighters, effects, conditions and buttons
        if (app.gamPha != Pha.BattleResult)
            BtlDamageDraw(app);
        BtlHitAndTotalDamDraw(app);
        app.BtlMessageIcon = -1;
        Array.Clear(app.BtlMessageDisp);
        if (app.btl_retry_flg == 0)
            BtlMojiDraw(app);
    }

    /// <summary>The line on the ground, 0 to 3, behind which a fighter stands.</summary>
    public int ObjectSortingLayerLineIdxGet(GameLib app, int idx) => 0; // later:

    /// <summary>Places to tap among the party, and among the enemies.</summary>
    public void SetTapNearChrArea(GameLib app) { } // later:
    public void SetTapNearEmyArea(GameLib app) { } // later:

    /// <summary>The icons of a fighter's conditions.</summary>
    public void BtlChangeStatusDraw(GameLib app, int idx, int x, int y, int stat) { } // later:

    /// <summary>The level of a resistance, 0 to 3.</summary>
    public int GetTaiseiValueIdx(GameLib app, int chrIdx, int taiseiIdx)
    {
        var levels = GDATA.GDAT.taiseiLvLineValue;
        var level = Array.FindIndex(levels, limit => app.btl_chr_taisei_value[chrIdx, taiseiIdx] <= limit);
        return level < 0 ? levels.Length - 1 : level;
    }
}
