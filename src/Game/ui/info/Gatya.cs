using gatya_inf;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The lottery: boxes with a known number of each prize.</summary>
public sealed class Gatya
{
    public bool IsGatyaOpen() => gs.StoryHensuChk(app, 23);
    public int GetTicketNum() => gs.GetTicket(app);
    public List<GatyaItem> GetGatyaItem(int box) => gs.GetGatyaItem(app, box);
    public void SetGatyaRate(int box) { }

    /// <summary>Prepares a draw and asks for consent with two texts. False with the reason when the party cannot pay.</summary>
    public bool GatyaPointCheck(int gatyaType, int gatyaPoint, int count, out string text1, out string text2)
        => gs.GatyaPointCheck(app, gatyaType, gatyaPoint, count, out text1, out text2);

    /// <summary>The last draw again.</summary>
    public bool RetryGatyaPointCheck(out string text1, out string text2) => gs.RetryGatyaPointCheck(app, out text1, out text2);

    /// <summary>There may be no room for a prize.</summary>
    public bool IsGetGatyaOverItem(int gatyaType, int count, out string text, out string sub)
        => gs.IsGetGatyaOverItem(app, gatyaType, count, out text, out sub);

    public bool IsGetRetryGatyaOverItem(out string text, out string sub) => gs.IsGetRetryGatyaOverItem(app, out text, out sub);

    /// <summary>Draws. Answers the effect to show and its frames.</summary>
    public void SetGatyaReslut(out int efeID, out int wait) => gs.SetGatyaReslut(app, out efeID, out wait);

    public void GatyaEffectRequest(int x, int y, int efeID) => gs.GatyaEffectRequest(app, x, y, efeID);
    public void GatyaResultEffectRequest() => gs.GatyaResultEffectRequest(app);
    public void GatyaEffectDraw() { }
    public bool IsGatyaEffectEnd() => gs.IsGatyaEffectEnd(app);
    public void GatyaEffectDestroy() => gs.GatyaEffectDestroy(app);

    public string[] GetGatyaItemCockpitText() => gs.GetGatyaItemCockpitText();
    public string[] GetGatyaMedamText => MENUSTR.MSTR.gatyaMedamaText;

    // The doll of the lottery
    public void GatyaDollImageRead(SceneObject parent) => gs.GatyaDollImageRead(app, parent);
    public void GatyaMedamaImgDel() => gs.GatyaMedamaImgDel(app);
    public void SetGatyaDoll(bool isOff) => Bridge.Menu.SetGatyaDoll(isOff);
    public void SetDollCamera() => gs.SetGatyaDollCamera(app);
    public void OnGatyaLight() => gs.OnGatyaLight(app);
    public void SetGatyaMedamaAnimation() { }

    /// <summary>The party is where premium stones are spent: what it saves is saved again after a purchase, until it leaves.</summary>
    public void SetKakinShopFlg(bool flg)
    {
        app.kakin_shop_flg = (byte)(flg ? 1 : 0);
        if (!flg)
            gs.indexAutoSaveKakinShop = -1;
    }

    // Nothing is shared from here.
    public bool IsTwitterReq() => false;
    public string GetShareText => "";
    public bool IsTwitterFlgGatya => false;
    public void RequestTwitterShare() { }
}
