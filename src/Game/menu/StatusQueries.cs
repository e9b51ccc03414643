/// <summary>What the screens of the status ask of the core.</summary>
public partial class gameSystem
{
    /// <summary>The story is over.</summary>
    public bool IsEnding(GameLib app) => false; // later: by the stage of the story

    /// <summary>The enemies of the cell that the leader stands on.</summary>
    public int GetMonsterGroup(GameLib app) => 0; // later: asks the map

    /// <summary>The title that a character has earned, and the row of its profile.</summary>
    public int shougouIdxGet(GameLib app, int chr) => 0; // later: by the table
    public int GetPersonalDataTblIdx(GameLib app, int charaID) => charaID; // later: by the table

    public int GetGrayDownTextColor() => 0xCCCCCC;
}
