/// <summary>
/// Moments at which adverts are due: each is counted, and every few times the platform may show one. They count from the end of
/// the start on.
/// </summary>
public partial class GSYS
{
    bool m_IsEnableAds, m_IsCreateAds;

    /// <summary>Begins the counting, once in a run: after <see cref="DisableTolvaAds"/> it does not begin again.</summary>
    public void CreateTolvaAds()
    {
        if (!m_IsCreateAds)
            m_IsEnableAds = m_IsCreateAds = true;
    }

    public void DisableTolvaAds() => m_IsEnableAds = false;

    public static bool IsShowingTolvaAds() => HouseNotice.IsShown;

    // True when the moment was counted. The caller then writes the system record, which holds the counters.

    public bool SaveRequestShowTolvaAds() => RequestShowTolvaAds(TypeTolvaAds.Save);

    public bool BattleResultRequestShowTolvaAds() => RequestShowTolvaAds(TypeTolvaAds.BattleResult);

    public bool MapWarpRequestShowTolvaAds() => RequestShowTolvaAds(TypeTolvaAds.MapWarp);

    /// <summary>Due at every return to the title, without being counted.</summary>
    public void TitleRequestShowTolvaAds()
    {
        if (m_IsEnableAds)
            Binding.Platform.ShowAdvert(TypeTolvaAds.TitleRet);
    }

    public bool RequestShowTolvaAds(TypeTolvaAds type)
    {
        if (m_IsEnableAds && IsShowAds(type, false))
            Binding.Platform.ShowAdvert(type);
        return m_IsEnableAds;
    }

    /// <summary>Counts a moment. True when an advert is due, and the count begins anew.</summary>
    public static bool IsShowAds(TypeTolvaAds type, bool isOnline)
    {
        var (app, data) = (Glb.Wk.game_system.gameLibWork, m_TolvaAdmobDataTbl[(int)type]);
        var every = isAdCheckPoint(app)
            ? isOnline ? data.CntOnline2 : data.CntOffline2
            : isOnline ? data.CntOnline : data.CntOffline;
        if (every < 1)
            return false;
        ref var count = ref app.sys_save[data.SaveIdx];
        if (++count < every)
            return false;
        count = 0;
        return true;
    }

    /// <summary>The second pair of rates counts: as long as one of the flags and variables has another number than its point of the story.</summary>
    static bool isAdCheckPoint(gameSystem.GameLib app)
    {
        foreach (var point in TolvaAdCheckPointTbl)
            if ((point.type == AdCheckPoint.Flg ? app.scr_flg[point.index] : app.scr_hensu[point.index]) != point.number)
                return true;
        return false;
    }
}
