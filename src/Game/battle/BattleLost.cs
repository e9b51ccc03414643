/// <summary>A lost battle. RoREZ.Info.GameOver brings its texts to the screen.</summary>
public partial class gameSystem
{
    void PhaBtlGameOverInit(GameLib app) => app.gamPha = Pha.TitleSetUp; // later: opens the screen of a lost battle
    void BtlGameOverCtrl(GameLib app) => app.gamPha = Pha.TitleSetUp; // later: again, back to the town, or the title

    /// <summary>Three ways to go on, and what they cost.</summary>
    public string[] GetGameOverButtonText(GameLib app) => ["", "", ""]; // later: from the texts
    public string GetGameOverItemText(GameLib app) => ""; // later: what there is to pay with
    public string[] GetBtlGameOverHintText(GameLib app) => ["", "", ""]; // later: three hints

    /// <summary>Chooses one and asks for consent.</summary>
    public string[] GetGameOverSelectText(GameLib app, int index) => ["", ""]; // later: chooses it
    public bool IsGameOverGrayDown(GameLib app, int index) => false; // later: it cannot be paid
    public string GetGrayDownDialog(GameLib app) => ""; // later: why not
    public void SetGameOverFadeOut(GameLib app) { } // later: the way begins
}
