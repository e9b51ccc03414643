using Valtena.Engine;

/// <summary>Pages of help, and texts about the game.</summary>
public partial class gameSystem
{
    /// <summary>Loads the picture of a page, and lets it go.</summary>
    public void HelpImageSet(GameLib app, int idx) { } // later: loads it
    public void HelpImageRelease(GameLib app) { } // later: lets it go

    /// <summary>A line without the commands at its start, which answer its picture, colour, place and alignment (1: centred).</summary>
    public string GetHelpTextData(GameLib app, string str, out Sprite? sprite, ref Color color, out int ofx, out int alignment)
    {
        (sprite, ofx, alignment) = (null, 0, 0);
        return str; // later: takes the commands off
    }

    /// <summary>The licence of the game's letters.</summary>
    public List<string> KenriText(GameLib app) => []; // later: its lines

    /// <summary>The version for the player (0), or with the times of the build.</summary>
    public string GetVerData(int mode) => ver_str; // later: both

    // What the party has done
    public int GetJouhouMax(GameLib app) => 0; // later: how many records there are
    public List<string> GetJyouhouName(GameLib app) => []; // later: their names
    public List<string> GetJyouhouNum(GameLib app) => []; // later: their values
}
