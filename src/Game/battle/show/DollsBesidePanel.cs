using System.Numerics;
using Valtena.Engine;

/// <summary>The panel on which the player aims lies over the edge of the stage. A doll that it would cut steps beside it, or quite behind it.</summary>
public partial class gameSystem
{
    /// <summary>Where the panel begins on the screen; null while there is none.</summary>
    float? leftOfPanel;

    /// <summary>In every frame, before the panel is drawn anew.</summary>
    void KeepDollsWhole(GameLib app)
    {
        const float Soft = 0.3f;
        for (var member = 0; member < app.btl_ply_max; member++)
            if (IsBtlPlayer(app, member) && GSYS.cobj3d_tbl[ModelSlot.Dolls + GetCharaID(app, member)].OrNull()?.Get<DollStalker>() is { } doll)
                doll.Aside += ((leftOfPanel is { } panel ? WayOffPanel(doll, panel) : 0) - doll.Aside) * Soft;
        leftOfPanel = null;
    }

    float WayOffPanel(DollStalker doll, float panel)
    {
        const float HalfWidth = 0.8f;
        var home = doll.Transform.Position - new Vector3(doll.Aside, 0, 0);
        var x = OnScreen(home).X;
        var unit = OnScreen(home + Vector3.UnitX).X - x;
        var half = HalfWidth * Math.Abs(unit);
        return half == 0 || Math.Abs(x - panel) >= half ? 0 : (panel - x + (x < panel ? -half : half)) / unit;
    }
}
