namespace RoREZ.Info;

/// <summary>Formations.</summary>
public sealed class Jinkei
{
    public int GetNowJinkeiID => 0; // later: a variable
    public int GetJinkeiState() => 0; // later: in battle the battle's own
    public void SetJinkeiState(int jinkeiID) { } // later: sets it
    public List<int> GetHaveJinkeiList(bool isMenu) => []; // later: those that are known
    public bool IsJinkeiMaster(int jinkeiID) => jinkeiID < 3; // later: by a bit
    public string GetJinkeiName(int jinkeiID) => "";
    public List<string> GetJinkeiDescription(int jinkeiID) => [];
    public int[] GetJinkeiAreaIconTbl(int jinkeiID) => new int[9]; // later: nine patterns
    public int GetJinkeiPosChr(int jinkeiID, int pos) => -1; // later: who stands there
    public int GetJinkeiChrPos(int jinkeiID, int chr) => 0; // later: where it stands
    public void JinkeiStandardUpDate() { } // later: the party's order becomes formation 0
    public void SetJinkeiPos(int jinkeiID) { } // later: the party's order becomes the formation
    public void SetJinkeiBtlPos(int jinkeiID) { } // later: the formation becomes the party's order
    public void ChangeJinkeiNarabiPos(int jinkeiID, int pos1, int pos2) { } // later: the two change places
}
