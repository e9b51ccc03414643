/// <summary>Formations during a battle.</summary>
public partial class gameSystem
{
    /// <summary>Moves the party to the places of a formation.</summary>
    public void BtlJinkeiChange(GameLib app, int formation) { } // later: moves it

    /// <summary>The party's icons on the cells.</summary>
    public int[] GetBtlJinkeiPtnTbl(GameLib app) => new int[6]; // later: their patterns
}
