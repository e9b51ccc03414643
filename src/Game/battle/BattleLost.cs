/// <summary>A lost battle. RoREZ.Info.GameOver brings its texts to the screen.</summary>
public partial class gameSystem
{
    // The way on

    /// <summary>Keeps everything as it is, to fight again.</summary>
    public void BtlRetryInit(GameLib app) { } // later:

    /// <summary>Opens the screen of a lost battle.</summary>
    void PhaBtlGameOverInit(GameLib app) => app.gamPha = Pha.TitleSetUp; // later:

    /// <summary>Again, on with new strength, or back.</summary>
    void BtlGameOverCtrl(GameLib app) => app.gamPha = Pha.TitleSetUp; // later:

    /// <summary>What lies under the screen.</summary>
    public void BtlGameOverDraw(GameLib app) { } // later:

    /// <summary>Begins the same battle again.</summary>
    public void BtlRetry(GameLib app) { } // later:

    /// <summary>Clears what an earlier battle left.</summary>
    void PhaBtlRetryInit(GameLib app) => app.gamPha = Pha.BattlePictures; // later:

    /// <summary>The party as it was before the battle.</summary>
    public void PartyDataRestore(GameLib app) { } // later:

    /// <summary>Nobody is brought back in this battle.</summary>
    public bool IsNoRestartBtl(GameLib app) => false; // later:

    /// <summary>The question, asked without a screen of its own.</summary>
    public void PhaBtlGameOverCtrl(GameLib app) { } // later:

    // For the screen

    /// <summary>Three ways to go on, and what they cost.</summary>
    public string[] GetGameOverButtonText(GameLib app) => ["", "", ""]; // later:

    /// <summary>What there is to pay with.</summary>
    public string GetGameOverItemText(GameLib app) => ""; // later:

    /// <summary>Three hints.</summary>
    public string[] GetBtlGameOverHintText(GameLib app) => ["", "", ""]; // later:

    /// <summary>Chooses one and asks for consent.</summary>
    public string[] GetGameOverSelectText(GameLib app, int index) => ["", ""]; // later:

    /// <summary>It cannot be paid.</summary>
    public bool IsGameOverGrayDown(GameLib app, int index) => false; // later:

    /// <summary>Why not.</summary>
    public string GetGrayDownDialog(GameLib app) => ""; // later:

    /// <summary>The way begins.</summary>
    public void SetGameOverFadeOut(GameLib app) { } // later:
}
