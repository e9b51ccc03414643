/// <summary>Commands with names, %c(NAME=values), for people and the picture.</summary>
public partial class gameSystem
{
    /// <summary>Reads them all, and runs them in passes that do.</summary>
    public void RunNamedCommands(GameLib app, InlineWalk walk) { } // later: by the names
}
