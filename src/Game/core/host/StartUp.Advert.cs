using Valtena.Engine;

namespace CGSYS;

/// <summary>An advert may open the game, where the platform has one. The game then begins behind it.</summary>
public sealed partial class CHK_GSYS
{
    const string AdvertFile = "/Admode";

    // What comes of asking for it
    const int None = -1, IsUp = 0, Asked = 1;

    static int AdModeWork = -1;

    static IAdvert? appopenad;

    int wait_cnt, ad_open_wait;

    /// <summary>It is settled whether one comes.</summary>
    bool ad_open;

    static void OpenAdInit()
    {
        const int Allowed = 1;
        if (GetAdMode(1) == NotSet)
            SetAdMode(Allowed);
        appopenad = Binding.Platform.LoadAdvert(GSYS.open_ad_id);
    }

    /// <summary>Without an advert true in the first frame only: the game is loaded in the second, so that the window is black by then and not empty.</summary>
    bool IsAdvertAwaited()
    {
        // Frames for one that is up already to go, and for one that was asked for to come
        const int LongestWayOut = 300, LongestWayIn = 200;
        wait_cnt++;
        if (ad_open)
            return appopenad is not { IsShown: true } && ad_open_wait-- > 0;
        var answer = OpenAdReq();
        ad_open = answer != IsUp || wait_cnt > LongestWayOut;
        ad_open_wait = answer == Asked ? LongestWayIn : 0;
        return true;
    }

    /// <summary>Whether an advert may open the game: 0 for no. With 0 it answers what was read or set last, -1 before.</summary>
    public static int GetAdMode(int chk_mode) => chk_mode == 0 ? AdModeWork : AdModeWork = ReadSetting(AdvertFile);

    public static void SetAdMode(int mode)
    {
        if (Runtime.Current.Files.Write(AdvertFile, [(byte)mode]))
            AdModeWork = mode;
    }

    /// <summary>Asks for the advert: 1 when it may come now, 0 when one is up already, -1 when none will come.</summary>
    public static int OpenAdReq()
    {
        if (appopenad == null || GetAdMode(1) is 0 or NotSet || !Binding.Platform.IsOnline)
            return None;
        if (appopenad.IsShown)
            return IsUp;
        appopenad.Show();
        return Asked;
    }
}
