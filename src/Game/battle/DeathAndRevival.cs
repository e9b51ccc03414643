/// <summary>Who falls, and who comes back.</summary>
public partial class gameSystem
{
    /// <summary>Somebody falls: as usual (0), as a battle is cut short (1), without a trace (2, 3). actChrIdx has done it; -1 for whoever acts.</summary>
    public void BtlDeathSet(GameLib app, int idx, int mode, int actChrIdx) { } // later:

    /// <summary>Comes back with percent of HP, or with so many. Answers how many.</summary>
    public int BtlRevivalSet(GameLib app, int idx, int dat, int healNum) => 0; // later:

    /// <summary>The skill in use when it has this effect, else -1.</summary>
    public int GetBtlSkillWithFlg(GameLib app, int actChrIdx, int flgID) => -1; // later:
}
