/// <summary>The moments at which adverts are due, and their places on the platform. The system record keeps how often each has come.</summary>
public partial class GSYS
{
    public enum TypeTolvaAds
    {
        Save,
        BattleResult,
        MapWarp,
        TitleRet,
    }

    public enum AdCheckPoint
    {
        Flg,
        Hensu,
    }

    /// <summary>
    /// Its place, none for the publisher's notices only; the byte that counts; and every how many times it is due: with an advert that is loaded and
    /// without; the last two where <see cref="isAdCheckPoint"/> says so.
    /// </summary>
    public sealed record TolvaAdsData(TypeTolvaAds Type, string AdID, int SaveIdx, int CntOnline, int CntOffline, int CntOnline2, int CntOffline2);

    /// <summary>Reached when that flag or variable has the number.</summary>
    public sealed record TolvaAdCheckPoint(AdCheckPoint type, int index, int number);

    public static readonly TolvaAdsData[] m_TolvaAdmobDataTbl =
    [
        new(TypeTolvaAds.Save, "save", 350, 1, 1, 1, 1),
        new(TypeTolvaAds.BattleResult, "battle", 351, 4, 4, 4, 4),
        new(TypeTolvaAds.MapWarp, "map", 352, 6, 6, 6, 6),
        new(TypeTolvaAds.TitleRet, "", 353, 1, 1, 1, 1),
    ];

    /// <summary>Further places: over the start, at the lower edge, and the platform's own notices.</summary>
    public const string open_ad_id = "start", bunnerID = "edge", NoticeID = "notice";

    public static readonly TolvaAdCheckPoint[] TolvaAdCheckPointTbl = [new(AdCheckPoint.Hensu, 12, 1)];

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
