/// <summary>Effects over the picture that scripts begin and that run by themselves, frame by frame.</summary>
public partial class gameSystem
{
    public class ImageEffect
    {
        static readonly List<ImageEffect> _list = [];

        static ImageEffect() => Statics.OnReset(ResetImageEfeList);

        /// <summary>0 switches the effect off.</summary>
        public int mode;

        /// <summary>Frames done, and frames in all.</summary>
        public int cnt, time;

        /// <summary>Step for each frame, and where it leads.</summary>
        public float value, param;

        public bool endFlag;

        /// <param name="num">Mode, target, frames.</param>
        public virtual void Init(int[] num)
        {
            (mode, param, time) = (num[0], num[1], num[2]);
            (cnt, endFlag) = (0, false);
        }

        public virtual void Init(int[] num, int cnt) { }

        public virtual void Run() { }

        /// <summary>A step toward the target. The last one, after all frames, hits it exactly and ends the effect.</summary>
        protected float Next(float current)
        {
            if (cnt < time)
            {
                cnt++;
                return current + value;
            }
            endFlag = true;
            return param;
        }

        /// <summary>Only one vortex runs at a time.</summary>
        public static Vortex GetVortex()
        {
            foreach (var effect in _list)
                if (effect is Vortex running)
                    return running;
            var vortex = new Vortex();
            _list.Add(vortex);
            return vortex;
        }

        public static void Add(ImageEffect effect) => _list.Add(effect);

        /// <summary>Once a frame.</summary>
        public static void Draw()
        {
            foreach (var effect in _list)
                effect.Run();
            Remove();
        }

        /// <summary>Forgets what has ended.</summary>
        public static void Remove()
        {
            for (var i = _list.Count - 1; i >= 0; i--)
                if (_list[i].endFlag)
                    _list.RemoveAt(i);
        }

        public static void ResetImageEfeList() => _list.Clear();
    }

    public abstract class Twist<T> : ImageEffect where T : TwistEffect
    {
        public T? effect { get; set; }

        public override void Init(int[] num)
        {
            base.Init(num);
            if (effect == null)
                return;
            effect.Enabled = mode != 0;
            value = time > 0 ? (param - effect.Angle) / time : 0;
        }

        public override void Run()
        {
            if (effect == null)
            {
                endFlag = true;
                return;
            }
            effect.Angle = Next(effect.Angle);
            if (endFlag && param == 0)
                effect.Enabled = false;
        }
    }

    public sealed class Twirl : Twist<TwirlEffect>;

    public sealed class Vortex : Twist<VortexEffect>;

    public sealed class Vignette : ImageEffect
    {
        /// <summary>A full strength in the tables of maps.</summary>
        const float FullVignetting = 0.7f;

        public VignetteEffect? effect { get; set; }

        public override void Init(int[] num)
        {
            base.Init(num);
            param /= 100;
            if (effect == null)
                return;
            effect.Enabled = mode != 0;
            value = time > 0 ? (param - effect.Intensity) / time : 0;
        }

        public override void Run()
        {
            if (effect == null)
            {
                endFlag = true;
                return;
            }
            effect.Intensity = Next(effect.Intensity);
            if (endFlag && param == 0)
                effect.Enabled = false;
        }

        public void SetChromaticAberration(float value)
        {
            if (effect == null)
                return;
            effect.ChromaticAberration = value;
            if (effect.Enabled)
                return;
            effect.Intensity = 0;
            effect.Enabled = true;
        }

        public void DataSet(float Vignetting, float BlurredCorners)
        {
            if (effect == null)
                return;
            effect.Intensity = Vignetting / FullVignetting;
            effect.Enabled = true;
        }

        public float GetVignetting() => effect?.Intensity ?? 0;

        public void SetEnabled(bool enabled)
        {
            if (effect != null)
                effect.Enabled = enabled;
        }
    }

    /// <summary>Ends at once; the picture keeps its tone.</summary>
    public sealed class SepiaTone : ImageEffect
    {
        public sealed class ObjStatus
        {
            public bool state;
        }

        ObjStatus? status;

        public ObjStatus? effect
        {
            get => status;
            set
            {
                status = value;
                Apply(0);
            }
        }

        /// <param name="num">Mode, and with a second number the layers up to which the tone reaches.</param>
        public override void Init(int[] num, int cnt)
        {
            mode = num[0];
            if (status != null)
                status.state = mode != 0;
            Apply(cnt > 1 && mode != 0 ? num[1] : 0);
            endFlag = true;
        }

        void Apply(int reach) => Glb.Wk.game_system.SetSepia(status is { state: true }, reach);
    }

    /// <summary>Ends at once; the picture stays in negative.</summary>
    public sealed class InvertColor : ImageEffect
    {
        public InvertEffect? effect { get; set; }

        public override void Init(int[] num)
        {
            mode = num[0];
            if (effect != null)
                effect.Enabled = mode != 0;
            endFlag = true;
        }
    }

    /// <summary>Ends at once; the picture keeps its colours.</summary>
    public sealed class ColorCorrection : ImageEffect
    {
        public CurvesEffect? effect { get; set; }

        public override void Init(int[] num)
        {
            mode = num[0];
            SetEnabled(mode != 0);
            endFlag = true;
        }

        public void SetEnabled(bool enabled)
        {
            if (effect != null)
                effect.Enabled = enabled;
        }
    }
}
