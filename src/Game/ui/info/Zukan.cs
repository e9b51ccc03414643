using Valtena.Engine;

namespace RoREZ.Info;

/// <summary>The bestiary. Figures are those of the monster that <see cref="SetZukanData"/> chose last.</summary>
public sealed class Zukan
{
    /// <summary>A row: a monster, or below -1 the heading of the area -2 - ZukanId.</summary>
    public readonly record struct ZukanList(int ZukanId, int ZukanIdx);

    public int SelectZukanID;

    public List<ZukanList> GetZukanList(int tab) => []; // later: by the table
    public string GetEnemyName(int id) => "？？？？？？？？？？？"; // later: of those that were met
    public string GetZukanLabelName(int id, int idx, int tab) => ""; // later: the area
    public int GetZokuIdx(int id, bool isSeen) => 7; // later: by the table
    public List<Sprite?> GetZokuIcon() => []; // later: the elements' icons

    public void SetZukanData(int id) { } // later: chooses it
    public bool IsZukanDrawFlg(int id) => false; // later: it was met
    public bool IsNewZukan(int id) => false; // later: nobody has looked at it yet
    public void SetZukanNewFlag(int id, bool flag) { } // later: marks it

    public string GetZukanRace(int id) => ""; // later: from its data
    public string GetZukanHP(int id) => ""; // later: from its data
    public string GetZukanGold(int id) => ""; // later: from its data
    public string GetZukanExp(int id) => ""; // later: from its data
    public string GetZukanItemText(int id, int mode, bool colon) => ""; // later: from its data

    // Its figure
    public void SetZukanCamera() { } // later: places the camera
    public void ZukanEnemyImageRead(int id, SceneObject parent) { } // later: loads it
    public void ZukanEnemyImageDraw() { } // later: places it
    public void ZukanEnemyImageDelete() { } // later: lets it go
    public void MenuLightDel() { } // later: its light

    public void SetTabIndex(int tab) { }
    public int GetTabIndex() => 0;
}
