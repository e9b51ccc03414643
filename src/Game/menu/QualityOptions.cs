/// <summary>How much the picture may cost: a preset (item 0), or seven things one by one.</summary>
public partial class gameSystem
{
    public string GetQualityText(GameLib app, int index) => ""; // later: the value's text
    public int GetQualitySelectMax(GameLib app, int idx) => 1; // later: how many values there are
    public int GetQualitySaveValue(GameLib app, int index) => 0; // later: from the system record
    public void SetQualitySaveValue(GameLib app, int index, int value) { } // later: into the system record

    /// <summary>Sets a value, stores it and has it take effect.</summary>
    public void SetQualityState(GameLib app, int index, int dat) { } // later: sets it

    /// <summary>What an item is for, in three lines.</summary>
    public string[] GetQualitySetumei(GameLib app, int idx) => ["", "", ""]; // later: from the texts

    /// <summary>The options screen comes back from the quality.</summary>
    public void SetQualityBackFlg(GameLib app, bool ret) { } // later: tells it
}
