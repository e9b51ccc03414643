/// <summary>Moments at which adverts would be due. The game shows none, but keeps their counters in the system record.</summary>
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

    /// <summary>The byte that counts, and every how many times it is due: with and without a network; the last two where <see cref="isAdCheckPoint"/> says so.</summary>
    public sealed record TolvaAdsData(TypeTolvaAds Type, int SaveIdx, int CntOnline, int CntOffline, int CntOnline2, int CntOffline2);

    /// <summary>Reached when that flag or variable has the number.</summary>
    public sealed record TolvaAdCheckPoint(AdCheckPoint type, int index, int number);

    public static readonly TolvaAdsData[] m_TolvaAdmobDataTbl =
    [
        new(TypeTolvaAds.Save, 350, 1, 1, 1, 1),
        new(TypeTolvaAds.BattleResult, 351, 4, 4, 4, 4),
        new(TypeTolvaAds.MapWarp, 352, 6, 6, 6, 6),
        new(TypeTolvaAds.TitleRet, 353, 1, 1, 1, 1),
    ];

    public static readonly TolvaAdCheckPoint[] TolvaAdCheckPointTbl = [new(AdCheckPoint.Hensu, 12, 1)];
}
