namespace RoREZ.Info;

/// <summary>The system's services as screens see them.</summary>
public sealed partial class System
{
    static gameSystem.GameLib App => Bridge.app;

    /// <summary>Name and value of an option of a new game.</summary>
    public string[] GetNewGameOptionLabel(int index) => Bridge.game_system.GetNewGameOptionLabel(App, index);

    public string[] GetNewGameOpitonSetumeiArray(int index) => Bridge.game_system.GetNewGameOpitonSetumeiArray(App, index);

    public void SelectNewGame(int index, bool add) => Bridge.game_system.SelectNewGame(App, index, add);

    public bool IsGraphicSettingButtonSelect(int index) => Bridge.game_system.IsGraphicSettingButtonSelect(index);

    public bool IsGraphicSettingCustom() => Bridge.game_system.IsGraphicSettingCustom(App);

    /// <summary>How far cursors and arrows sway now.</summary>
    public float GetCursorMove() => App.curMov;
}
