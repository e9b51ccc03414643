namespace RoREZ.Info;

/// <summary>Who fights where: three rows of three cells, the last one for those who wait.</summary>
public sealed class Tairetu
{
    public Tairetu() => Refresh(true, -1);

    /// <summary>Who stands in each cell; -1 for nobody.</summary>
    public List<int> NarabiList { get; private set; } = [-1, -1, -1, -1, -1, -1, -1, -1, -1];

    /// <summary>Reads the party's order, or above 0 a formation.</summary>
    public void Refresh(bool initChk, int jinkeiID) { } // later: reads it
    public int GetNarabiPosChr(int pos) => -1; // later: looks for it
    public void ChangePosition(int pos1, int pos2, bool hikaeChnge) { } // later: the two change places

    /// <summary>Lets the figures go that no longer fight.</summary>
    public void CheckBattleMember() { } // later: lets them go
    public void TairetuEnd() { } // later: the script goes on
}
