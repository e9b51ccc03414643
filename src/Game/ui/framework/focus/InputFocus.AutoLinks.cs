using System.Numerics;

namespace RoREZ;

/// <summary>Links controls to their nearest neighbours on the screen.</summary>
public sealed partial class InputFocus
{
    /// <summary>How far beyond the outermost controls a search that wraps begins, in pixels.</summary>
    const float SCREEN_OFFSET = 100;

    /// <summary>Right, down, left and up, as <see cref="Angle2Index"/> counts them.</summary>
    static readonly ESelectableDir[] sectors = [ESelectableDir.Right, ESelectableDir.Down, ESelectableDir.Left, ESelectableDir.Up];

    /// <summary>The nearest control so far.</summary>
    struct Nearest()
    {
        public ISelectable? Selectable = null;
        float distance = float.PositiveInfinity;

        public void Offer(ISelectable candidate, float distance)
        {
            if (distance < this.distance)
                (Selectable, this.distance) = (candidate, distance);
        }
    }

    /// <summary>
    /// Links each control of a layer, or of all layers for -1, to the nearest one in each direction. With a loop a direction
    /// without a neighbour leads to the other end.
    /// </summary>
    public void FocusAutoSetup(int layer, bool isLoopH, bool isLoopV)
    {
        var group = GroupOf(layer);
        foreach (var info in group.List)
        {
            if (layer != -1 && info.Layer != layer)
                continue;
            var move = info.Selectable.Move;
            if (layer == -1)
                move.Clear();
            Span<Nearest> near = [new(), new(), new(), new()], wrap = [new(), new(), new(), new()];
            var hasOthers = false;
            foreach (var other in group.List)
            {
                if ((layer != -1 && other.Layer != layer) || other.Selectable == info.Selectable)
                    continue;
                hasOthers = true;
                near[Angle2Index(SearchAngle(info.Pos, other.Pos, out var distance))].Offer(other.Selectable, distance);
                for (var sector = 0; sector < 4; sector++)
                    if (Angle2Index(SearchAngle(WrapPoint(group, info.Pos, sector), other.Pos, out distance)) == sector)
                        wrap[sector].Offer(other.Selectable, distance);
            }
            if (!hasOthers)
                continue;
            for (var sector = 0; sector < 4; sector++)
                move.Target[(int)sectors[sector]] = near[sector].Selectable
                    ?? ((sector % 2 == 0 ? isLoopH : isLoopV) ? wrap[sector].Selectable : null);
        }
    }

    /// <summary>Fills the missing links up and down of a layer's controls with controls of two other layers.</summary>
    public void FocusLinkLayerUpDown(int layer, int upLayer, int downLayer, bool isLoop)
    {
        var group = GroupOf(layer);
        foreach (var info in group.List)
        {
            if (info.Layer != layer)
                continue;
            Nearest up = new(), down = new(), upWrap = new(), downWrap = new();
            foreach (var other in group.List)
            {
                if (other.Selectable == info.Selectable)
                    continue;
                if (other.Layer == upLayer)
                {
                    if (other.Pos.Y < info.Pos.Y)
                        up.Offer(other.Selectable, CalcDistance(info.Pos, other.Pos));
                    upWrap.Offer(other.Selectable, CalcDistance(WrapPoint(group, info.Pos, 3), other.Pos));
                }
                if (other.Layer == downLayer)
                {
                    if (other.Pos.Y > info.Pos.Y)
                        down.Offer(other.Selectable, CalcDistance(info.Pos, other.Pos));
                    downWrap.Offer(other.Selectable, CalcDistance(WrapPoint(group, info.Pos, 1), other.Pos));
                }
            }
            info.Selectable.Move.Up ??= up.Selectable ?? (isLoop ? upWrap.Selectable : null);
            info.Selectable.Move.Down ??= down.Selectable ?? (isLoop ? downWrap.Selectable : null);
        }
    }

    /// <summary>Where a search begins that came in from the other side: for right it lies beyond the left end of the row.</summary>
    static Vector2 WrapPoint(FocusGroup group, Vector2 place, int sector) => sector switch
    {
        0 => place with { X = group.Min.X - SCREEN_OFFSET },
        1 => place with { Y = group.Min.Y - SCREEN_OFFSET },
        2 => place with { X = group.Max.X + SCREEN_OFFSET },
        _ => place with { Y = group.Max.Y + SCREEN_OFFSET },
    };

    /// <summary>Degrees clockwise from the upper right diagonal, 0 to 360.</summary>
    public static float SearchAngle(Vector2 pos, Vector2 target, out float distance)
    {
        distance = CalcDistance(pos, target);
        return (float)((Math.Atan2(target.Y - pos.Y, target.X - pos.X) * 180 / Math.PI + 360 + 45) % 360);
    }

    /// <summary>The quarter of an angle: right, down, left, up. An exact diagonal belongs to the later one.</summary>
    public static int Angle2Index(float angle) => angle switch
    {
        >= 0 and < 90 => 0,
        >= 90 and < 180 => 1,
        >= 180 and < 270 => 2,
        _ => 3,
    };

    public static float CalcDistance(Vector2 pos, Vector2 target) => Vector2.Distance(pos, target);
}
