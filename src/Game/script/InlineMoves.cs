/// <summary>Moves inside texts, %m: who goes where, step by step.</summary>
public partial class gameSystem
{
    /// <summary>Reads the command at the walk's place, and in the first pass begins the moves.</summary>
    public void RunMoveCommand(GameLib app, InlineWalk walk) { } // later: step by step
}
