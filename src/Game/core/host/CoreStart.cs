/// <summary>What happens once, between the making of the core and its first step.</summary>
public partial class gameSystem
{
    public void game_sys_init() { }
}
