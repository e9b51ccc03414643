namespace RoREZ.Info;

/// <summary>
/// Where the information classes get all they tell. They are asked by screens and keep nothing of their own, so that no screen
/// shows what was true before a purchase, a load or a battle.
/// </summary>
static class InfoCore
{
    internal static gameSystem gs => Bridge.game_system;

    internal static gameSystem.GameLib app => Bridge.app;
}
