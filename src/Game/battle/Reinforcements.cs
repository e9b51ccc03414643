/// <summary>Enemies that call others.</summary>
public partial class gameSystem
{
    /// <summary>A skill calls or divides.</summary>
    public void BtlNakamaYobuCtrl(GameLib app) { } // later:

    /// <summary>What the new enemy is like.</summary>
    public void BtlEmyNakamaYobuDataSet(GameLib app, int mon_no) { } // later:
}
