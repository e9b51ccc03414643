using gatya_inf;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The lottery: boxes with a known number of each prize.</summary>
public sealed class Gatya
{
    public bool IsGatyaOpen() => gs.StoryHensuChk(app, 23);
    public int GetTicketNum() => gs.GetTicket(app);
    public List<GatyaItem> GetGatyaItem(int box) => []; // later: what is left in it
    public void SetGatyaRate(int box) { }

    /// <summary>Prepares a draw and asks for consent with two texts. False with the reason when the party cannot pay.</summary>
    public bool GatyaPointCheck(int gatyaType, int gatyaPoint, int count, out string text1, out string text2)
    {
        text1 = text2 = "";
        return false; // later: the rules prepare it
    }

    /// <summary>The last draw again.</summary>
    public bool RetryGatyaPointCheck(out string text1, out string text2) => GatyaPointCheck(0, 0, 0, out text1, out text2); // later: prepares it

    /// <summary>There may be no room for a prize.</summary>
    public bool IsGetGatyaOverItem(int gatyaType, int count, out string text, out string sub)
    {
        text = sub = "";
        return false; // later: asks the rules
    }

    public bool IsGetRetryGatyaOverItem(out string text, out string sub) => IsGetGatyaOverItem(0, 0, out text, out sub); // later: of the last draw

    /// <summary>Draws. Answers the effect to show and its frames.</summary>
    public void SetGatyaReslut(out int efeID, out int wait) => efeID = wait = 0; // later: pays, draws and saves

    public void GatyaEffectRequest(int x, int y, int efeID) { } // later: begins the effect
    public void GatyaResultEffectRequest() { } // later: one for each prize
    public void GatyaEffectDraw() { }
    public bool IsGatyaEffectEnd() => true; // later: when it is over
    public void GatyaEffectDestroy() { } // later: ends it

    public string[] GetGatyaItemCockpitText() => []; // later: from the texts
    public string[] GetGatyaMedamText => []; // later: from the texts

    // The doll of the lottery
    public void GatyaDollImageRead(SceneObject parent) { } // later: loads it
    public void GatyaMedamaImgDel() { } // later: lets it go
    public void SetGatyaDoll(bool isOff) => Bridge.Menu.SetGatyaDoll(isOff);
    public void SetDollCamera() { } // later: places the camera
    public void OnGatyaLight() { } // later: its light
    public void SetGatyaMedamaAnimation() { }

    /// <summary>The party is where premium stones are spent: what it saves is saved again after a purchase.</summary>
    public void SetKakinShopFlg(bool flg) => app.kakin_shop_flg = (byte)(flg ? 1 : 0);

    // Nothing is shared from here.
    public bool IsTwitterReq() => false;
    public string GetShareText => "";
    public bool IsTwitterFlgGatya => false;
    public void RequestTwitterShare() { }
}
