using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>What each character prefers to do when it fights by itself.</summary>
public sealed class Sakusen
{
    public Sakusen() => Refresh();

    public int PartyMax { get; private set; }
    public List<int> PartyList { get; private set; } = [];

    public void Refresh()
    {
        app.sakusen_all_change = false;
        (PartyMax, PartyList) = (Bridge.Menu.PartyMemberMax, Bridge.Menu.GetListPartyMember());
    }

    public bool IsSakusenAllChange => app.sakusen_all_change;
    public void SakuseAllChangeFlgOff() => app.sakusen_all_change = false;

    public int GetCharaSakusenNo(int index) => 0; // later: by a variable
    public string GetSakusenName(int index) => ""; // later: its name

    /// <summary>How often the character does one of six things: 0 often to 3 never.</summary>
    public int GetCharaSakusen(int charaID, int index) => 1; // later: by table or variable
    public void SetCharaSakusen(int chrID, int add) { } // later: the next type
    public void SetCharaSakusenType(int charaID, int type) { } // later: sets it
    public void SetTypeCopyCustom(int charaID, int type) { } // later: begins the character's own with a type
    public void SetSakusenCustomValue(int chrID, int index, int dir) { } // later: the next value
}
