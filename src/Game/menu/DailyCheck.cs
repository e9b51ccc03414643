/// <summary>Once a day, something for those who play.</summary>
public partial class gameSystem
{
    public void reward_daily_bonus_chk(GameLib app) { } // later: the daily bonus
}
