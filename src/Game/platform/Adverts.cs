using GKey;
using Slb;
using Valtena.Engine;

/// <summary>
/// Adverts over the game, where the platform has any. Each moment is counted, and every few times one is due. When it is not loaded
/// the platform's own notice comes; without a network, and on the way to the title, the game's. They begin with the end of the start.
/// </summary>
public partial class GSYS
{
    enum PhaseTolvaAds
    {
        Stop, Active, Create, RequestShow, WaitShow,
    }

    PhaseTolvaAds m_PhaseTolvaAds;

    /// <summary>The moment that has asked, and whether its advert was loaded.</summary>
    TypeTolvaAds m_TypeTolvaAds;
    bool m_IsOnlineAds;

    bool m_IsEnableAds, m_IsCreateAds, m_IsShowingAds;

    /// <summary>[moment]</summary>
    readonly IAdvert?[] adverts = new IAdvert?[m_TolvaAdmobDataTbl.Length];

    IAdvert? tolvaAd, m_TolvaAdmobBunner;

    /// <summary>For the platform: its advert has a sound of its own.</summary>
    public static bool bgm_mute;

    const float NotSilenced = -1;

    /// <summary>How loud the music was.</summary>
    static float bk_bgm_vol = NotSilenced;

    /// <summary>Begins with them, once in a run: after <see cref="DisableTolvaAds"/> they do not begin again.</summary>
    public void CreateTolvaAds()
    {
        if (m_IsCreateAds)
            return;
        m_IsEnableAds = m_IsCreateAds = true;
        m_PhaseTolvaAds = PhaseTolvaAds.Create;
    }

    public void DisableTolvaAds()
    {
        m_TolvaAdmobBunner?.Close();
        m_IsEnableAds = false;
    }

    /// <summary>The player sees an advert and not the game, which takes no keys meanwhile.</summary>
    public static bool IsShowingTolvaAds() => get is { } host && ((host.m_IsEnableAds && host.m_IsShowingAds) || host.tolvaAd is { IsShown: true });

    /// <summary>Follows every step of the game.</summary>
    public void UpdateTolvaAds()
    {
        if (!m_IsEnableAds)
            return;
        switch (m_PhaseTolvaAds)
        {
            case PhaseTolvaAds.Create:
                LoadAdverts();
                m_PhaseTolvaAds = PhaseTolvaAds.Active;
                break;
            case PhaseTolvaAds.RequestShow:
                (m_IsOnlineAds ? adverts[(int)m_TypeTolvaAds] : tolvaAd)?.Show();
                m_IsShowingAds = true;
                m_PhaseTolvaAds = PhaseTolvaAds.WaitShow;
                break;
            case PhaseTolvaAds.WaitShow when m_IsOnlineAds || tolvaAd is not { IsShown: true }: // an advert holds the whole game until it is closed
                m_IsShowingAds = false;
                m_PhaseTolvaAds = PhaseTolvaAds.Active;
                break;
        }
        if (tolvaAd is { IsShown: true } && GKEY.GetKeyDown(Key.Escape))
            tolvaAd.Close();
        ad_bgm_vol();
    }

    void LoadAdverts()
    {
        var platform = Binding.Platform;
        foreach (var data in m_TolvaAdmobDataTbl)
            if (data.AdID.Length > 0)
                adverts[(int)data.Type] = platform.LoadAdvert(data.AdID);
        (m_TolvaAdmobBunner, tolvaAd) = (platform.LoadAdvert(bunnerID), platform.LoadAdvert(NoticeID));
    }

    // True when the moment was counted. The caller then writes the system record, which holds the counters.

    public bool SaveRequestShowTolvaAds() => RequestShowTolvaAds(TypeTolvaAds.Save);

    /// <summary>Comes before the result is seen.</summary>
    public bool BattleResultRequestShowTolvaAds()
    {
        var isCounted = RequestShowTolvaAds(TypeTolvaAds.BattleResult);
        UpdateTolvaAds();
        UpdateTolvaAds();
        return isCounted;
    }

    public bool MapWarpRequestShowTolvaAds() => RequestShowTolvaAds(TypeTolvaAds.MapWarp);

    /// <summary>Due at every return to the title, without being counted.</summary>
    public void TitleRequestShowTolvaAds()
    {
        if (m_IsEnableAds)
            HouseNotice.Show();
    }

    public bool RequestShowTolvaAds(TypeTolvaAds type)
    {
        if (!m_IsEnableAds)
            return false;
        var isOnline = Binding.Platform.IsOnline;
        var isLoaded = isOnline && adverts[(int)type] is { IsLoaded: true };
        if (!IsShowAds(type, isLoaded))
            return true;
        if (!isOnline)
            HouseNotice.Show();
        else if (isLoaded || tolvaAd != null) // for nothing at all no key is dropped
            (m_TypeTolvaAds, m_IsOnlineAds, m_PhaseTolvaAds) = (type, isLoaded, PhaseTolvaAds.RequestShow);
        return true;
    }

    /// <summary>A strip of adverts at the lower edge, and no news in its place. With a mode, what is there stays.</summary>
    public void RequestShowBuunerTolvaAds(int mode)
    {
        if (mode == 0)
        {
            m_TolvaAdmobBunner?.Close();
            Binding.news_release();
        }
        if (m_IsEnableAds && Binding.Platform.IsOnline && m_TolvaAdmobBunner is { IsLoaded: true, IsShown: false })
            m_TolvaAdmobBunner.Show();
    }

    public void RequestCloseBuunerTolvaAds()
    {
        if (m_IsEnableAds)
            m_TolvaAdmobBunner?.Close();
    }

    /// <summary>The music is silent while <see cref="bgm_mute"/> asks for it, and then as loud as before.</summary>
    static void ad_bgm_vol()
    {
        const float Unheard = 0, AsItIs = -1;
        if (bgm_mute == (bk_bgm_vol != NotSilenced))
            return;
        var before = SndDrv.bgm_vol;
        SndDrv.vol_set(bgm_mute ? Unheard : bk_bgm_vol, AsItIs, AsItIs);
        bk_bgm_vol = bgm_mute ? before : NotSilenced;
    }
}
