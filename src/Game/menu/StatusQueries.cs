using GDATA;

/// <summary>What the screens of the status ask of the core.</summary>
public partial class gameSystem
{
    /// <summary>The story has come to its ending.</summary>
    public bool IsEnding(GameLib app)
    {
        const int LastBefore = 4;
        return app.scr_hensu[Hensu.StoryStage] > LastBefore;
    }

    /// <summary>The enemies of the cell that the leader stands on.</summary>
    public int GetMonsterGroup(GameLib app)
    {
        var (x, y) = EnemyCellOfLeader(app);
        return monster_group_get(app, x, y, 1);
    }

    /// <summary>The title that a character has earned: how many conditions (variable, least value) are met, one after the other.</summary>
    public int shougouIdxGet(GameLib app, int chr) => CountMet(app, GDAT.shougouNameJyoukenTbl[chr], 2);

    /// <summary>The row of a character's profile. It changes with the story: variable, least value, the row from then on.</summary>
    public int GetPersonalDataTblIdx(GameLib app, int charaID)
    {
        const int Width = 3;
        var changes = GDAT.parsonalJyoukenTbl[charaID];
        var met = CountMet(app, changes, Width);
        return met == 0 ? charaID : changes[met * Width - 1];
    }

    static int CountMet(GameLib app, short[] conditions, int width)
    {
        var met = 0;
        while ((met + 1) * width <= conditions.Length && app.scr_hensu[conditions[met * width]] >= conditions[met * width + 1])
            met++;
        return met;
    }

    public int GetGrayDownTextColor() => 0xCCCCCC;
}
