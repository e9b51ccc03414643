using System.Numerics;
using Valtena.Engine;

public partial class gameSystem
{
    /// <summary>A rectangle whose place, size and colour glide to where they are sent. Whoever draws it reads the values every frame.</summary>
    public class ImgCtrl
    {
        public bool act;
        public string name = "";
        public Pos2Int pos = new(), sca = new();

        /// <summary>Opacity in percent and colour 0xRRGGBB, -1 for none; <see cref="color"/> holds both.</summary>
        public int alp = 100, rgb = -1;
        public Color color = Color.White;

        // Where it is going.
        public Pos2Int posDst = new(), scaDst = new();
        public int alpDst = 100, rgbDst = -1;
        public float time;
        public string easeType = "easeOutExpo";

        /// <summary>Carries the place and size between frames; there is none before the first request.</summary>
        public SceneObject? gobj;

        Color tint;
        Tween? tween;

        /// <summary>Sends it to a place, size, opacity (percent) and colour within some seconds; 0 seconds and a first request do so at once.</summary>
        public void Req(string name, Pos2Int pos, Pos2Int? sca, int alp, int rgb, float time, string easeType)
        {
            sca ??= new Pos2Int(100, 100);
            posDst = new Pos2Int(pos.x, pos.y);
            scaDst = new Pos2Int(sca.x, sca.y);
            (alpDst, rgbDst, this.time, this.easeType) = (alp, rgb, time, easeType);
            var target = Color.FromRgb(rgb, alp / 100f);
            this.name = name;
            act = true;
            if (time <= 0)
            {
                (this.pos.x, this.pos.y, this.sca.x, this.sca.y) = (pos.x, pos.y, sca.x, sca.y);
                (this.alp, this.rgb, color) = (alp, rgb, target);
            }

            tween?.Stop();
            var place = new Vector3(pos.x, pos.y, 0);
            var size = new Vector3(sca.x, sca.y, 0);
            if (gobj != null && time > 0)
                Glide(gobj.Transform, place, size, target);
            else
            {
                gobj ??= new SceneObject("");
                (gobj.Transform.LocalPosition, gobj.Transform.LocalScale, tint) = (place, size, target);
            }
            gobj.Name = "ImgCtrl_" + name;
        }

        void Glide(Transform moved, Vector3 place, Vector3 size, Color target)
        {
            var (fromPlace, fromSize, fromTint) = (moved.LocalPosition, moved.LocalScale, tint);
            tween = Runtime.Current.Tweens.Start(gobj, 0, 1, time, easeType, t =>
            {
                moved.LocalPosition = fromPlace + (place - fromPlace) * t;
                moved.LocalScale = fromSize + (size - fromSize) * t;
                tint = Color.Mix(fromTint, target, t);
            });
        }

        /// <summary>Once a frame: takes the values over that the movement has reached.</summary>
        public void MoveCalc()
        {
            if (gobj == null)
                return;
            var (place, size) = (gobj.Transform.LocalPosition, gobj.Transform.LocalScale);
            (pos.x, pos.y, sca.x, sca.y) = ((int)place.X, (int)place.Y, (int)size.X, (int)size.Y);
            color = tint;
            alp = GetAlpha();
            rgb = GetRGB();
        }

        /// <summary>0xAARRGGBB.</summary>
        public int GetRGBA() => Byte(color.A) << 24 | Byte(color.R) << 16 | Byte(color.G) << 8 | Byte(color.B);

        /// <summary>0xFFRRGGBB.</summary>
        public int GetRGB() => GetRGBA() | 0xFF << 24;

        /// <summary>Opacity in percent.</summary>
        public int GetAlpha() => (int)(color.A * 100);

        public void Exit()
        {
            tween?.Stop();
            gobj?.Destroy();
            gobj = null;
        }

        static int Byte(float share) => (int)(share * 255) & 255;
    }
}
