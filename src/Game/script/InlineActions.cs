/// <summary>Commands of one letter: flags, items, sounds, effects, jumps, warps, portraits.</summary>
public partial class gameSystem
{
    /// <summary>Runs the command at the walk's place, or steps over it. False for a letter that is none of these.</summary>
    public bool RunActionCommand(GameLib app, InlineWalk walk) => false; // later: by the letter
}
