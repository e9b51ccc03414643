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

    public int GetCharaSakusenNo(int index) => gs.GetCharaSakusenType(app, index);
    public static string GetTypeName(int type) => gs.GetSakusenType(type);
    public string GetSakusenName(int index) => gs.GetCharaSakusenText(app, index);

    /// <summary>How often the character does one of six things: 0 often to 3 never.</summary>
    public int GetCharaSakusen(int charaID, int index) => gs.GetCharaSakusen(app, charaID, index);
    public string GetLevelName(int level) => gameSystem.GetSakusenLevelText(level);
    public void SetCharaSakusen(int chrID, int add) => gs.SetSakusen(app, chrID, add);
    public void SetCharaSakusenType(int charaID, int type) => gs.SetCharaSakusenType(app, charaID, type);
    public void SetTypeCopyCustom(int charaID, int type) => gs.SetTypeCopyCustom(app, charaID, type);
    public void SetSakusenCustomValue(int chrID, int index, int dir) => gs.SetSakusenCustomValue(app, chrID, index, dir);
}
