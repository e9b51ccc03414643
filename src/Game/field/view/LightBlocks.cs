using System.Numerics;
using Valtena.Engine;

/// <summary>Things that keep light off: a lamp shines on them, and what lies behind them stays dark.</summary>
public partial class gameSystem
{
    /// <summary>Draws a light that does not get everywhere, as a fan around its middle.</summary>
    void DrawLightBetween(MapLightCtrl lights, Vector2 onMap, float x, float y, float radius, Color color)
    {
        const int Rays = 64;
        if (LoadLightPicture() is not { } texture)
            return;
        x += shared_data.sys_2d_ofs_x - screen_ofx;
        y += shared_data.sys_2d_ofs_y - screen_ofy;
        for (var ray = 0; ray < Rays; ray += 2)
        {
            Vector2 a = EndOf(ray), b = EndOf(ray + 1), c = EndOf(ray + 2);
            var corners = AddRequest(new DrawRequest { Texture = texture, Flags = DrawRequest.Additive | DrawRequest.Textured });
            set_vert(corners, x, y, x + a.X * radius, y + a.Y * radius, x + b.X * radius, y + b.Y * radius, x + c.X * radius, y + c.Y * radius);
            (corners[0].Uv, corners[1].Uv, corners[2].Uv, corners[3].Uv) = (OnPicture(default), OnPicture(a), OnPicture(b), OnPicture(c));
            SetColors(corners, color, color, color, color);
        }

        // in parts of the radius
        Vector2 EndOf(int ray)
        {
            var (sin, cos) = MathF.SinCos(ray * 2 * MathF.PI / Rays);
            return new Vector2(cos, sin) * lights.ReachOf(onMap, new(cos, sin), radius) / radius;
        }

        static Vector2 OnPicture(Vector2 place) => (place + Vector2.One) / 2;
    }

    public partial class MapLightCtrl
    {
        readonly List<Rect> blocks = [];

        /// <summary>Whether something that keeps light off is as near as this.</summary>
        bool IsBlockNear(Vector2 place, float distance)
        {
            foreach (var block in blocks)
                if (Vector2.Distance(Vector2.Clamp(place, new(block.X, block.Y), new(block.Right, block.Bottom)), place) < distance)
                    return true;
            return false;
        }

        /// <summary>How far light gets in a direction. What it falls on is lit as a whole.</summary>
        internal float ReachOf(Vector2 from, Vector2 direction, float most)
        {
            foreach (var block in blocks)
                if (Cross(block, from, direction) is (> 0 and var near, var far) && near < most)
                    most = Math.Min(most, far);
            return most;
        }

        /// <summary>Whether something between two places keeps the light of one off the other.</summary>
        internal bool IsBetween(float fromX, float fromY, float x, float y)
        {
            if (blocks.Count == 0)
                return false;
            Vector2 from = new(fromX, fromY), way = new(x - fromX, y - fromY);
            foreach (var block in blocks)
                if (Cross(block, from, way) is (> 0, < 1))
                    return true;
            return false;
        }

        /// <summary>Where a line enters a block and leaves it, in lengths of the way; nothing when it passes by.</summary>
        static (float Near, float Far)? Cross(in Rect block, Vector2 from, Vector2 way)
        {
            var (near, far) = (float.NegativeInfinity, float.PositiveInfinity);
            return Narrow(from.X, way.X, block.X, block.Right) && Narrow(from.Y, way.Y, block.Y, block.Bottom) ? (near, far) : null;

            bool Narrow(float start, float length, float low, float high)
            {
                if (length == 0)
                    return start > low && start < high;
                float a = (low - start) / length, b = (high - start) / length;
                (near, far) = (Math.Max(near, Math.Min(a, b)), Math.Min(far, Math.Max(a, b)));
                return near < far;
            }
        }
    }
}
