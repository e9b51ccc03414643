/*
 * Shows one tab for each level of the world that the country knows and keeps the place list on the
 * layer below in step with them. The controller opens that list with the clamped starting tab, and
 * each later choice replaces it through ChangeWorldMap.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Game01_Walk;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The levels of the world that the party knows, beside their places. It opens the list itself.</summary>
public sealed class Game01_Walk_Tab_View : Menu_ComTab_View
{
    const int Globe = 59;

    [ModuleInitializer]
    internal static new void Register()
        => ScreenRegistry.Add("Game01_Walk_Tab", static () => new Game01_Walk_Tab_View(), static () => new Game01_Walk_Tab_Controller());

    protected override void Initialize(UiMapper map)
    {
        var tabs = Param.TabsOf(Bridge.Instance.GetParam(Layer, Param.WORLD));
        // Names and pictures need equal length, and are set before the base builds from them.
        TabName = [.. Enumerable.Repeat("世界地図", tabs)];
        TabSprite = [.. Enumerable.Repeat(Bridge.Sprite.GetSys00(Globe), tabs)];
        base.Initialize(map);
    }
}

public sealed class Game01_Walk_Tab_Controller : Menu_ComTab_Controller
{
    protected override void Initialize()
    {
        base.Initialize();
        (SetTabIdx, IsSendCommand, ActionSelect) = (Param.LevelOf(Layer), false, ChangeWorldMap);
        Bridge.Instance.RoREZAdd(EPrefab.Game01_Walk, Layer - 1, 0, ParamOf(SetTabIdx), ETransition.FadeLayer);
    }

    /// <summary>
    /// Keeps the order of Param.WORLD and Param.TAB_IDX, by which the list reads them.
    /// </summary>
    int[] ParamOf(int tab) => [Bridge.Instance.GetParam(Layer, Param.WORLD), tab];

    void ChangeWorldMap(int tab) => Bridge.Instance.RoREZChange(EPrefab.Game01_Walk, Layer - 1, 0, ParamOf(tab));
}
