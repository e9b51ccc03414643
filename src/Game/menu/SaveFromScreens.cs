/// <summary>Saving and loading for the screens.</summary>
public partial class gameSystem
{
    /// <summary>Saves into a slot and into the automatic save. False when the slot was not written.</summary>
    public bool MenuGameSave(GameLib app, int idx, bool disable_ad) => false; // later: saves it

    /// <summary>False when the slot cannot be read: the running game goes on.</summary>
    public bool MenuGameLoad(GameLib app, int idx, bool MenuKill) => menu_game_load(app, idx, MenuKill);
}
