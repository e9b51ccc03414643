using System.Numerics;

namespace Valtena.Engine;

/// <summary>
/// Moves a jointed figure by the motions of its skeleton. Each motion begins in the pose that it finds, so nothing ever jumps. Besides,
/// eyes close now and then, and cloth and hair come after the body.
/// </summary>
public abstract class FigureAnimator : Animator
{
    const float FramesOfSecond = 60;

    /// <summary>What hangs loose, how far speed blows it back, and how fast it follows.</summary>
    static readonly (string Part, float Blown, float Follows)[] looseParts = [("cape", 0.045f, 0.16f), ("hair", 0.055f, 0.14f), ("tail", 0.045f, 0.12f)];

    readonly record struct Loose(int Joint, float Blown, float Follows)
    {
        public float Turn { get; init; }
    }

    JointPlace[] from = [], pose = [];
    byte[] shown = [], shownBefore = [];
    Loose[] loose = [];
    FigureBone[] bones = [];
    int[] shut = [];
    MotionStep[] motion = [];
    int step;
    bool isHeld;
    float frame, pace = 1, sinceBlink, untilBlink = 90;
    Vector2 offset, offsetBefore, lastPlace;
    Vector3 lastWorld;

    protected JointedFigure? Figure { get; private set; }

    /// <summary>Name of the motion that plays.</summary>
    public string Motion { get; private set; } = "";

    public override float Length => motion.Sum(static step => step.Frames) / pace / FramesOfSecond;

    /// <summary>How fast this figure breathes, and does all else that goes round and round: no two do so together.</summary>
    protected float Pace { get; set; } = 1;

    protected void Move(JointedFigure figure)
    {
        if (figure.Skeleton is not { } skeleton)
            return;
        Figure = figure;
        (from, pose) = ([.. figure.Joints], [.. figure.Joints]);
        (shown, shownBefore) = ([.. figure.Shown], [.. figure.Shown]);
        loose = [.. from part in looseParts
                    let joint = skeleton.JointOf(part.Part)
                    where joint > 0 && figure.HasPart(Array.IndexOf(skeleton.Parts, part.Part))
                    select new Loose(joint, part.Blown, part.Follows)];
        untilBlink = 40 + Age * 37 % 120; // nobody does so together
        var found = new List<FigureBone>();
        Object.CollectInTree(found, includeInactive: true);
        bones = [.. found];
        shut = [.. skeleton.Parts.Select(part => part.EndsWith("-ready", StringComparison.Ordinal) ? Array.IndexOf(skeleton.Parts, part[..^"ready".Length] + "shut") : -1)];
    }

    /// <summary>Begins a motion, in the pose that the figure has. An unknown one changes nothing.</summary>
    /// <param name="isHurried">It begins with its blow, without gathering for it.</param>
    protected bool Play(string name, bool isHurried = false)
    {
        if (Figure?.Skeleton is not { } skeleton || !skeleton.Motions.TryGetValue(name, out var steps) || steps.Length == 0)
            return false;
        (Motion, motion) = (name, steps);
        pace = steps[^1].End == StepEnd.Again ? Pace : 1;
        Begin(isHurried ? Math.Max(Array.FindIndex(steps, static step => step.Hits), 0) : 0);
        return true;
    }

    void Begin(int next)
    {
        (step, frame, isHeld) = (next, 0, false);
        pose.CopyTo(from, 0);
        shown.CopyTo(shownBefore, 0);
        offsetBefore = offset;
    }

    /// <summary>The motion is over: another one follows.</summary>
    protected abstract void OnMotionEnd();

    /// <summary>The blow of the motion lands.</summary>
    protected virtual void OnHit() { }

    public override void Restart(float seconds)
    {
        if (Figure == null || motion.Length == 0)
            return;
        Begin(0);
        Advance(seconds * FramesOfSecond);
        Show();
    }

    protected internal override void OnFrame()
    {
        if (Figure == null)
            return;
        var frames = (float)Runtime.Current.Clock.ShownSeconds * FramesOfSecond * Speed;
        if (frames > 0)
        {
            Advance(frames);
            Blow(frames);
            Blink(frames);
        }
        Show();
    }

    /// <summary>Goes on by some frames, over as many steps as that takes.</summary>
    void Advance(float frames)
    {
        const int MostSteps = 64; // steps without a length would never end
        for (var i = 0; i < MostSteps && motion.Length > 0 && !isHeld; i++)
        {
            var now = motion[step];
            var length = now.Frames / pace;
            var left = length - frame;
            frame += frames;
            if (frames < left)
                break;
            frames -= Math.Max(left, 0);
            Reach(now, 1);
            if (now.Hits)
                OnHit();
            if (now.End == StepEnd.Stays)
                isHeld = true;
            else if (now.End == StepEnd.Again)
                Begin(0);
            else if (step + 1 < motion.Length)
                Begin(step + 1);
            else
                OnMotionEnd();
        }
        if (motion.Length > 0 && !isHeld)
            Reach(motion[step], motion[step] is { Frames: > 0 } next ? Math.Clamp(frame * pace / next.Frames, 0, 1) : 1);
    }

    void Reach(MotionStep wanted, float time)
    {
        var share = time >= 1 ? 1 : wanted.Ease(time);
        var target = Figure!.Skeleton!.Poses[wanted.Pose];
        for (var i = 0; i < pose.Length; i++)
            pose[i] = from[i].Toward(target.Joints[i], share);
        (time < 0.5f ? shownBefore : target.Shown).CopyTo(shown, 0);
        offset = Vector2.Lerp(offsetBefore, new Vector2(-wanted.Forward, -wanted.Up), share);
    }

    /// <summary>What hangs loose streams behind a fast body and sinks when it stands.</summary>
    void Blow(float frames)
    {
        if (loose.Length == 0 || Figure is not { } figure)
            return;
        const float Fastest = 14, Furthest = 0.7f;
        var world = Transform.World;
        var right = new Vector3(world.M11, world.M12, world.M13);
        var own = Vector3.Dot(world.Translation - lastWorld, right) / Math.Max(right.LengthSquared(), 1e-6f) / figure.Unit * (figure.IsMirrored ? -1 : 1);
        var place = new Vector2(pose[0].X, pose[0].Y) + offset;
        var speed = Vector2.Clamp((place - lastPlace + new Vector2(own, 0)) / frames, new Vector2(-Fastest), new Vector2(Fastest));
        (lastPlace, lastWorld) = (place, world.Translation);
        for (var i = 0; i < loose.Length; i++)
        {
            ref var part = ref loose[i];
            var wanted = Math.Clamp((speed.X - speed.Y) * part.Blown, -Furthest, Furthest);
            part = part with { Turn = part.Turn + (wanted - part.Turn) * (1 - MathF.Pow(1 - part.Follows, frames)) };
        }
    }

    void Blink(float frames)
    {
        const float Shut = 6, Soonest = 100, Later = 170;
        sinceBlink += frames;
        if (sinceBlink < untilBlink + Shut)
            return;
        // Never the same time twice, and the same in every run
        untilBlink = Soonest + untilBlink * 7.31f % Later;
        sinceBlink = 0;
    }

    void Show()
    {
        var figure = Figure!;
        pose.CopyTo(figure.Joints, 0);
        shown.CopyTo(figure.Shown, 0);
        figure.Offset = offset;
        foreach (ref readonly var part in loose.AsSpan())
            figure.Joints[part.Joint] = figure.Joints[part.Joint] with { Turn = figure.Joints[part.Joint].Turn + part.Turn };
        if (sinceBlink > untilBlink)
            foreach (ref var part in figure.Shown.AsSpan())
                if (shut[part] >= 0)
                    part = (byte)shut[part];
        figure.Arrange();
        foreach (var bone in bones)
            bone.Follow(figure);
    }
}
