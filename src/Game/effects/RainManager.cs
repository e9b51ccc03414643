using System.Numerics;
using Valtena.Engine;

/// <summary>Rain on the map, and in fights that begin there. It falls while it is asked for in every frame.</summary>
public sealed class RainManager : Component
{
    const int OnMap = 1002, InBattle = 1003, Layer = 1;

    /// <summary>Seconds that it has fallen already when it is first seen.</summary>
    const float START_TIME = 0.5f;

    const float MiddleRow = 7;

    SceneObject? mapRain, battleRain;
    bool isWanted, battleFlag;

    public void Ask(bool isBattle) => (isWanted, battleFlag) = (true, isBattle);

    protected override void OnAfterFrame()
    {
        mapRain = Fall(mapRain, OnMap, isWanted && !battleFlag);
        battleRain = Fall(battleRain, InBattle, isWanted && battleFlag);
        isWanted = false;
    }

    static SceneObject? Fall(SceneObject? rain, int effect, bool isSeen)
    {
        if (isSeen && !rain.Exists())
            rain = Begin(effect);
        rain?.Active = isSeen;
        return rain;
    }

    static SceneObject? Begin(int effect)
    {
        if (LooseEffect.Make(effect) is not { } rain)
            return null;
        if (effect == OnMap)
            rain.Transform.LocalPosition = new Vector3(VirtualScreen.Width / 2f, VirtualScreen.Height / 2f, 1000);
        else
        {
            rain.Transform.LocalPosition = new Vector3(0, 0, MiddleRow);
            rain.Add<SortingGroup>().LineName = GDATA.GDAT.sortLayerNameTbl[^1];
        }
        rain.SetLayerOfTree(Layer);
        var drops = new List<ParticleSystem>();
        rain.CollectInTree(drops, includeInactive: true);
        foreach (var drop in drops)
            drop.Simulate(START_TIME);
        return rain;
    }
}

public partial class gameSystem
{
    RainManager? rain;

    /// <summary>Where the tables of maps want it, unless the player wants the fastest pictures.</summary>
    void RainControl(GameLib app)
    {
        if (!IsRainMap(app) || IsSysLowQuality())
            return;
        if (!rain.Exists())
            rain = new SceneObject("rain").Add<RainManager>();
        rain.Ask(app.battle_flg);
    }
}
