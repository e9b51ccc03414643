using System.Numerics;

namespace Valtena.Engine;

/// <summary>Where particles begin, and where they fly.</summary>
public enum ParticleShape
{
    /// <summary>In the middle; any way in the object's plane.</summary>
    Point,

    /// <summary>On a circle in the object's plane, away from its middle.</summary>
    Circle,

    /// <summary>A radius from the middle, <see cref="ParticleSystem.Direction"/> more or less.</summary>
    Cone,

    /// <summary>On a line from left to right, the same way as a cone.</summary>
    Edge,
}

/// <summary>
/// Many small pictures that are born, fly and fade. All of them are one mesh, and a steady frame allocates nothing. Times are seconds,
/// distances those of the object; what is given twice ("2 5") is chosen by chance between both. The chance is its own: nothing else in the
/// game changes because an effect is seen.
/// </summary>
public sealed class ParticleSystem : Renderer, ITimed
{
    struct Particle
    {
        public Vector3 Place, Speed;
        public float Age, Life, Size, Angle, Spin;
        public Color Tint;
        public int Frame;
    }

    Particle[] particles = [];
    Mesh mesh = new();
    Material? material;
    int count, nextBurst;
    float time, owed;
    uint chance;
    bool hasBegun, hasStopped;

    // The picture

    public Sprite? Sprite { get; set; }

    /// <summary>Pictures that stand side by side on the sprite.</summary>
    public int Frames { get; set; } = 1;

    /// <summary>Pictures a second, over and over; 0: all of them once in a life.</summary>
    public float FrameRate { get; set; }

    /// <summary>Each particle begins with any of the pictures; without a rate it keeps it.</summary>
    public bool AnyFrame { get; set; }

    /// <summary>Adds its light to what is behind it.</summary>
    public bool Additive { get; set; }

    /// <summary>Lies in the object's plane. Else it faces the camera.</summary>
    public bool Flat { get; set; }

    /// <summary>The picture's upper end points where the particle flies.</summary>
    public bool Aligned { get; set; }

    /// <summary>How much longer an aligned one is for each unit a second.</summary>
    public float Stretch { get; set; }

    // Birth

    /// <summary>Seconds before the first one.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds in which they are born.</summary>
    public float Duration { get; set; }

    /// <summary>Begins anew after its duration.</summary>
    public bool Loops { get; set; }

    /// <summary>How many a second.</summary>
    public float Rate { get; set; }

    /// <summary>How many at once: "12", or "0f:12 6f:8" with the time of each burst.</summary>
    public Curve? Burst { get; set; }

    public ParticleShape Shape { get; set; }

    /// <summary>Of the circle; half the length of the edge.</summary>
    public float Radius { get; set; }

    /// <summary>How far from there it may be, each way.</summary>
    public Vector3 Scatter { get; set; }

    /// <summary>Degrees: 90 is up, 0 to the right.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>Degrees from one side of the cone to the other.</summary>
    public float Spread { get; set; } = 30;

    // Life

    public Vector2 Life { get; set; } = Vector2.One;

    public Vector2 Speed { get; set; }

    /// <summary>Width of the picture.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Degrees by which it is turned at first, and how much a second.</summary>
    public Vector2 Angle { get; set; }

    public Vector2 Spin { get; set; }

    /// <summary>Each takes one of these.</summary>
    public ColorCurve? Colors { get; set; }

    /// <summary>Multiplied in from birth (0) to end (1).</summary>
    public Curve? SizeOverLife { get; set; }

    /// <summary>The same for the height alone.</summary>
    public Curve? HeightOverLife { get; set; }

    public Curve? AlphaOverLife { get; set; }

    public ColorCurve? ColorOverLife { get; set; }

    /// <summary>Units a second by which it falls faster each second; below 0 it rises.</summary>
    public float Gravity { get; set; }

    /// <summary>The share of its speed that it loses in a second, more or less.</summary>
    public float Drag { get; set; }

    /// <summary>Once born they stay where they are when the object moves.</summary>
    public bool World { get; set; }

    // Playing

    /// <summary>A number gives the same particles each time; 0: others each time.</summary>
    public int Seed { get; set; }

    /// <summary>It goes on while the game rests, or holds a blow.</summary>
    public bool Always { get; set; }

    public float PlaybackSpeed { get; set; } = 1;

    public bool IsPaused { get; set; }

    public int Count => count;

    /// <summary>Never ends by itself.</summary>
    public bool IsEndless => Loops && (Rate > 0 || Burst != null);

    /// <summary>Some are there, or will still be born.</summary>
    public bool IsAlive => count > 0 || !hasStopped && (IsEndless || time < Delay + Duration || nextBurst < (Burst?.Count ?? 0));

    /// <summary>Goes on, or begins anew when it is over.</summary>
    public void Play()
    {
        IsPaused = false;
        if (!IsAlive)
            Clear();
    }

    /// <summary>No more are born; those that are there live on.</summary>
    public void Stop() => hasStopped = true;

    /// <summary>Nothing has happened yet.</summary>
    public void Clear() => (count, nextBurst, time, owed, hasStopped) = (0, 0, 0, 0, false);

    /// <summary>Jumps ahead.</summary>
    public void Simulate(float seconds)
    {
        for (; seconds > Clock.Tolerance; seconds -= (float)Clock.StepSeconds)
            Step(MathF.Min(seconds, (float)Clock.StepSeconds));
    }

    /// <summary>After everything that moves its object.</summary>
    protected internal override void OnAfterFrame()
    {
        if (!IsPaused)
            Step((float)(Always ? Runtime.Current.Clock.FrameSeconds : Runtime.Current.Clock.ShownSeconds) * PlaybackSpeed);
    }

    void Step(float seconds)
    {
        if (!hasBegun)
        {
            hasBegun = true;
            chance = Mix((uint)(Seed != 0 ? Seed : (int)Age));
        }
        MoveOn(seconds);
        if (!hasStopped)
            GiveBirth(seconds);
        time += seconds;
    }

    void MoveOn(float seconds)
    {
        var fall = World ? Vector3.TransformNormal(new Vector3(0, -Gravity, 0), Transform.World) : new Vector3(0, -Gravity, 0);
        var kept = Drag > 0 ? MathF.Exp(-Drag * seconds) : 1;
        var living = 0;
        for (var i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age > particle.Life - Clock.Tolerance)
                continue;
            particle.Speed = particle.Speed * kept + fall * seconds;
            particle.Place += particle.Speed * seconds;
            particle.Angle += particle.Spin * seconds;
            particles[living++] = particle; // in the order of their birth: later ones stay above
        }
        count = living;
    }

    void GiveBirth(float seconds)
    {
        var end = time + seconds - Delay - (float)Clock.Tolerance;
        if (end < 0)
            return;
        while (Burst != null && nextBurst < Burst.Count && Burst.PlaceOf(nextBurst) <= end)
            Add((int)Burst.ValueOf(nextBurst++));
        if (end - seconds < Duration)
        {
            owed += Rate * seconds;
            Add((int)(owed + (float)Clock.Tolerance));
            owed -= (int)(owed + (float)Clock.Tolerance);
        }
        if (Loops && end >= Duration && Duration > 0)
            (time, nextBurst) = (time - Duration, 0);
    }

    void Add(int more)
    {
        if (count + more > particles.Length)
            Array.Resize(ref particles, Math.Max(count + more, particles.Length * 2));
        for (; more > 0; more--)
            particles[count++] = Born();
    }

    Particle Born()
    {
        var direction = Shape is ParticleShape.Point or ParticleShape.Circle ? Next() * MathF.Tau : (Direction + (Next() - 0.5f) * Spread) * MathF.PI / 180;
        var way = new Vector3(MathF.Cos(direction), MathF.Sin(direction), 0);
        var place = Shape switch
        {
            ParticleShape.Circle or ParticleShape.Cone => way * Radius,
            ParticleShape.Edge => new Vector3((Next() * 2 - 1) * Radius, 0, 0),
            _ => Vector3.Zero,
        };
        if (Scatter != default)
            place += new Vector3(Next() * 2 - 1, Next() * 2 - 1, Next() * 2 - 1) * Scatter;
        var speed = way * Between(Speed);
        if (World)
            (place, speed) = (Vector3.Transform(place, Transform.World), Vector3.TransformNormal(speed, Transform.World));
        return new Particle
        {
            Place = place,
            Speed = speed,
            Life = Between(Life),
            Size = Between(Size),
            Angle = Between(Angle),
            Spin = Between(Spin),
            Tint = Colors?.ColorOf((int)(Next() * Colors.Count)) ?? Color.White,
            Frame = AnyFrame ? (int)(Next() * Frames) : 0,
        };
    }

    float Between(Vector2 range) => range.X == range.Y ? range.X : float.Lerp(range.X, range.Y, Next());

    /// <summary>Numbers that are near each other give beginnings that are not. Never 0, from which nothing would come.</summary>
    static uint Mix(uint number)
    {
        number = (number ^ number >> 16) * 0x85EBCA6B + 1;
        number = (number ^ number >> 13) * 0xC2B2AE35 + 1;
        return (number ^ number >> 16) | 1;
    }

    /// <summary>From 0 to just below 1.</summary>
    float Next()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return (chance >> 8) / (float)(1 << 24);
    }

    protected internal override void Draw(DrawList list, Camera camera)
    {
        if (count == 0 || Sprite is not { } sprite || Color.A <= 0)
            return;
        if (material?.Texture != sprite.Texture)
            material = new Material(Material.Picture, sprite.Texture);
        mesh.Clear();
        var plane = Flat ? PicturePlane.Of(Transform.World) : PicturePlane.Facing(camera, Transform.World);
        for (var i = 0; i < count; i++)
            Draw(particles[i], sprite, plane);
        mesh.EndSubMesh(material);
        if (mesh.SubMeshes.Count > 0) // else none of them can be seen yet
            list.Draw(mesh, mesh.SubMeshes[0], material, Matrix4x4.Identity);
    }

    void Draw(in Particle particle, Sprite sprite, PicturePlane plane)
    {
        var age = particle.Age / particle.Life;
        var color = Color * particle.Tint;
        if (ColorOverLife != null)
            color *= ColorOverLife.At(age);
        if (AlphaOverLife != null)
            color = color.WithAlpha(color.A * AlphaOverLife.At(age));
        if (color.A <= 0)
            return;

        var (place, speed) = (particle.Place, particle.Speed);
        if (!World)
            (place, speed) = (Vector3.Transform(place, Transform.World), Vector3.TransformNormal(speed, Transform.World));
        var cut = sprite.Cut with { Width = sprite.Cut.Width / Frames };
        cut = cut with { X = cut.X + FrameAt(particle, age) * cut.Width };
        var size = particle.Size * (SizeOverLife?.At(age) ?? 1);
        float width = size * plane.Scale.X, height = size * plane.Scale.Y * cut.Height / cut.Width * (HeightOverLife?.At(age) ?? 1);
        if (Aligned)
        {
            height += speed.Length() * Stretch;
            plane = plane.Along(speed);
        }
        else if (particle.Angle != 0)
            plane = plane.Turned(particle.Angle);
        plane.Append(mesh, place, new Vector2(width, height), sprite.Pivot, sprite.Texture, cut, color, Additive ? 1 : 0);
    }

    int FrameAt(in Particle particle, float age)
        => FrameRate > 0 ? (particle.Frame + (int)(particle.Age * FrameRate + (float)Clock.Tolerance)) % Frames
            : AnyFrame ? particle.Frame : Math.Min((int)(age * Frames), Frames - 1);

    protected internal override void OnCopied(CopyMap map)
    {
        (particles, mesh, hasBegun) = ([], new Mesh(), false);
        Clear();
    }
}
