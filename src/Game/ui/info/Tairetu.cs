namespace RoREZ.Info;

/// <summary>Who fights where: three rows of three cells, the last one for those who wait.</summary>
public sealed class Tairetu
{
    public Tairetu() => Refresh(true, -1);

    /// <summary>Who stands in each cell; -1 for nobody.</summary>
    public List<int> NarabiList { get; private set; } = [-1, -1, -1, -1, -1, -1, -1, -1, -1];

    /// <summary>Reads the party's order, or above 0 a formation.</summary>
    public void Refresh(bool initChk, int jinkeiID)
        => NarabiList = [.. jinkeiID < 1 ? InfoCore.gs.GetTairetuNarabi(InfoCore.app, 0) : InfoCore.gs.GetJinkeiNarabi(InfoCore.app, jinkeiID)];
    public int GetNarabiPosChr(int pos) => InfoCore.gs.GetNarabiPosChr(InfoCore.app, pos);
    public void ChangePosition(int pos1, int pos2, bool hikaeChnge) => InfoCore.gs.TairetuChange(InfoCore.app, pos1, pos2, hikaeChnge ? 1 : 0);

    /// <summary>Lets the figures go that no longer fight.</summary>
    public void CheckBattleMember() => InfoCore.gs.CheckBattleMember(InfoCore.app);
    public void TairetuEnd() => InfoCore.gs.TairetuEnd(InfoCore.app);
}
