using GDATA;
using RoREZ.Parts;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The bestiary. Figures are those of the monster that <see cref="SetZukanData"/> chose last.</summary>
public sealed class Zukan
{
    /// <summary>A row: a monster, or below -1 the heading of the area -2 - ZukanId.</summary>
    public readonly record struct ZukanList(int ZukanId, int ZukanIdx);

    public int SelectZukanID;

    public List<ZukanList> GetZukanList(int tab) => gs.GetZukanList(app, tab);
    public string GetEnemyName(int id) => gs.GetZukanEnemyName(app, id);
    public string GetZukanLabelName(int id, int idx, int tab) => gs.GetZukanLabelName(app, id, idx, tab);
    public List<bool> GetVaildManaSpot(int id) => gs.GetVaildManaSpot(app, id);

    /// <summary>The place of its race's icon; the last one stands for an unknown enemy.</summary>
    public int GetZokuIdx(int id, bool isSeen) => isSeen ? GDAT.monster_dat_tbl2[id][4] : gs._zukan_zoku_icon.Length - 1;
    public List<Sprite?> GetZokuIcon() => [.. gs._zukan_zoku_icon.Select(static icon => UiPattern.GetSprite(UiPattern.Icons, icon))];

    public void SetZukanData(int id) => gs.SetZukanData(app, id);
    public bool IsZukanDrawFlg(int id) => gs.IsZukanDrawFlg(app, id);
    public bool IsNewZukan(int id) => gs.IsNewZukan(app, id);
    public void SetZukanNewFlag(int id, bool flag) => gs.SetZukanNewFlag(app, id, flag);

    public string GetZukanRace(int id) => $"：{gs.GetZukanRace(app, id)}";
    public string GetZukanHP(int id)
    {
        const int Endless = 287;
        return id == Endless ? "：∞" : $"：{gs.GetZukanHP(app, id)}";
    }

    public string GetZukanGold(int id) => Spoils(gs.GetZukanGold(app, id));
    public string GetZukanExp(int id) => Spoils(gs.GetZukanExp(app, id));

    static string Spoils(int count) => count == 0 ? "：------" : $"：{count}";

    public string GetZukanItemText(int id, int mode, bool colon) => gs.GetZukanItemText(app, id, mode, colon ? 1 : 0);

    // Its figure
    public void SetZukanCamera() => gs.SetZukanCamera(app);
    public void ZukanEnemyImageRead(int id, SceneObject parent) => gs.ZukanEnemyImageRead(app, id, parent);
    public void ZukanEnemyImageDraw() => gs.ZukanEnemyImageDraw(app);
    public float GetShadowWidth() => gs.ZukanShadowWidth(app);
    public void ZukanEnemyImageDelete() => gs.zukan_mon_img_del(app, 0);
    public void MenuLightDel() => gs.MenuLightDel(app);

    public void SetTabIndex(int tab) { }
    public int GetTabIndex() => 0;
}
