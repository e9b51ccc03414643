/// <summary>Flight from a battle.</summary>
public partial class gameSystem
{
    /// <summary>A frame of the party's flight.</summary>
    public void BtlPlyEscapeCtrl(GameLib app) { } // later:

    /// <summary>The question, asked without a screen of its own.</summary>
    public void BtlPlyEscapeAskCtrl(GameLib app) { } // later:

    /// <summary>A frame of an enemy's flight.</summary>
    public void BtlActionEscapeEmy(GameLib app) { } // later:
}
