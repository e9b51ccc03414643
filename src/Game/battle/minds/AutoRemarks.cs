using RoREZ.Info;

/// <summary>What the party says about automatic fighting, each once in a game.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Somebody speaks of it, and the fight waits.</summary>
        internal bool speaksOfAuto;

        /// <summary>An enemy has done what it had announced, while nobody could guard.</summary>
        internal bool isAutoHit;
    }

    /// <summary>Before a turn. True when somebody begins to speak.</summary>
    bool SpeaksOfAuto(GameLib app, int actor)
    {
        const int Begins = 190, IsHit = 196, Frames = 200; // first of six rows, one for each character
        var isBlowStillToCome = (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) != 0;
        var (remark, line) = !app.btl_auto_flg_keep || isBlowStillToCome ? (-1, 0)
            : !Chart.WasShown(Chart.AUTO_BEGINS) ? (Chart.AUTO_BEGINS, Begins)
            : app.isAutoHit && !Chart.WasShown(Chart.AUTO_IS_HIT) ? (Chart.AUTO_IS_HIT, IsHit) : (-1, 0);
        var speaker = remark < 0 ? -1 : Array.FindIndex(app.btl_chr_hp, 0, app.btl_ply_max, static hp => hp > 0);
        if (speaker < 0)
            return false;
        Chart.SetChartEnd(remark);
        BtlEmyMessageSet(app, line + GetCharaID(app, speaker), Frames * (int)ply_speed);
        app.btl_moji_flg |= BtlMsg.Speech;
        return app.kaiwa_flg = app.speaksOfAuto = true;
    }

    /// <summary>What was said is still read. A press ends it.</summary>
    bool IsRemarkOpen(GameLib app)
    {
        if (!app.speaksOfAuto)
            return false;
        if (app.moji_time != 0 && (app.joyTrg & Keys.ReadOn) == 0)
            return true;
        app.joyTrg &= ~Keys.ReadOn;
        BtlMessageClear(app);
        app.moji_time = app.btl_moji_flg = 0;
        return app.kaiwa_flg = app.speaksOfAuto = false;
    }
}
