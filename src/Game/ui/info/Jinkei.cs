using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Formations.</summary>
public sealed class Jinkei
{
    /// <summary>The one chosen outside of battles.</summary>
    public int GetNowJinkeiID => app.scr_hensu[Hensu.FormationType];

    /// <summary>The one taken up now.</summary>
    public int GetJinkeiState() => gs.GetJinkeiState(app);
    public void SetJinkeiState(int jinkeiID) => gs.SetJinkeiState(app, jinkeiID, false);
    public List<int> GetHaveJinkeiList(bool isMenu) => gs.GetHaveJinkeiList(app, isMenu);
    public bool IsJinkeiMaster(int jinkeiID) => gs.IsJinkeiMaster(app, jinkeiID);
    public string GetJinkeiName(int jinkeiID) => gs.GetJinkeiName(app, jinkeiID);
    public List<string> GetJinkeiDescription(int jinkeiID) => gs.GetJinkeiDesc(app, jinkeiID);

    const int Fighters = 3;

    /// <summary>He has a place in each formation, but only the first of the party fight.</summary>
    public bool IsWaiting(int chr) => gs.hen_narabi_idx_get(app, chr, -1) >= Fighters;

    /// <summary>Who stands on cells 0 to 8; -1 for nobody. The party's own order keeps its last row for those who wait.</summary>
    public int[] GetPeople(int jinkeiID)
    {
        const int Reserve = 6;
        if (jinkeiID != 0)
            return gs.GetJinkeiNarabi(app, jinkeiID);
        var people = new int[9];
        people.AsSpan().Fill(-1);
        for (var place = 0; place < Hensu.PartySlots; place++)
            if ((app.battle_flg ? app.HenTairetu_back[place] : gs.GetCharaID(app, place)) is >= 0 and var chr && (place < Fighters ? GetJinkeiChrPos(0, chr) : Reserve + place - Fighters) is >= 0 and var cell)
                people[cell] = chr;
        return people;
    }

    public int[] GetJinkeiAreaIconTbl(int jinkeiID) => gs.GetJinkeiAreaIconTbl(app, jinkeiID);
    public int GetJinkeiPosChr(int jinkeiID, int pos) => gs.GetJinkeiPosChr(app, jinkeiID, pos);
    public int GetJinkeiChrPos(int jinkeiID, int chr) => gs.GetJinkeiChrPos(app, jinkeiID, chr);
    public void JinkeiStandardUpDate() => gs.JinkeiStandardUpDate(app);
    public void SetJinkeiPos(int jinkeiID) => gs.SetJinkeiPos(app, jinkeiID);
    public void SetJinkeiBtlPos(int jinkeiID) => gs.SetJinkeiBtlPos(app, jinkeiID);
    public void MoveInLine(int pos1, int pos2) => gs.MoveInLine(app, pos1, pos2);
    public void LeaveFormation() => gs.LeaveFormation(app);
    public void ChangeJinkeiNarabiPos(int jinkeiID, int pos1, int pos2) => gs.ChangeJinkeiNarabiPos(app, jinkeiID, pos1, pos2);
}
