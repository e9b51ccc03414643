using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>Something that a figure does besides, each time it begins a certain motion. Stands in the figure's template.</summary>
public abstract class FigureState : Component
{
    string last = "";

    /// <summary>The motion, by the name that the animator gives it.</summary>
    public string Motion { get; set; } = "";

    protected Animator? Animator { get; private set; }

    [ModuleInitializer]
    internal static void Register()
    {
        TemplateStore.Register<AnimatorCharaMove>("OnMotionMoves");
        TemplateStore.Register<AnimatorMultipleParticleCreater>("OnMotionEffects");
        TemplateStore.Register<AnimatorParametersChanger>("OnMotionTells");
        TemplateStore.Register<AnimatorParametersCopy>("OnMotionCopies");
        TemplateStore.Register<AnimatorParametersSetter>("TellsAnimator");
        TemplateStore.Register<AnimatorUpdate>("TellsProgress");
    }

    protected abstract void Enter();

    protected override void OnStart() => Animator = Object.GetInTree<Animator>();

    protected override void OnFrame()
    {
        if (!Animator.Exists() || Animator.State is var now && now == last)
            return;
        last = now;
        if (now == Motion)
            Enter();
    }
}

/// <summary>The figure goes somewhere: a table as that of <see cref="chr_mov"/>.</summary>
public sealed class AnimatorCharaMove : FigureState
{
    public string Text { get; set; } = "";

    /// <summary>Its number among the battle's figures.</summary>
    public int animeCharaID { get; set; } = -1;

    /// <summary>The first step takes as long as the motion.</summary>
    public bool autoMoveTimeSet { get; set; }

    protected override void Enter()
    {
        var (core, context) = (Glb.Wk.game_system, EffectManager.btlEffectContext);
        if (StepTable.Read(Text, MoveData.Read) is not { } way || FighterObjects.Root(animeCharaID) is not { } root
            || FighterObjects.Root(context.nowTagChrObjIdx) is not { } target)
            return;
        if (autoMoveTimeSet && way.Length > 0)
            way[0].time = Animator!.Length;
        core.particleSclipt2.obj_mov_set(way, root.Position, target.Position, context.nowTagIdx, false, animeCharaID);
        core.charaMoveManager?.CharaMoveRequest(way, root, Animator!.Speed);
    }
}

public enum AnimatorParticleCreaterType { Create, Delete, On, Off }

/// <summary>Effects on its bones appear, vanish, are shown or hidden: <c>hand efe/ef012</c> on each line.</summary>
public sealed class AnimatorMultipleParticleCreater : FigureState
{
    public string Text { get; set; } = "";

    public AnimatorParticleCreaterType type { get; set; }

    /// <summary>On the layer above the battle's own.</summary>
    public bool topCameraUse { get; set; }

    readonly record struct SettingData(string boneName, string particle);

    protected override void Enter()
    {
        var settings = StepTable.Read(Text, static row => new SettingData(row.Word(), row.Word())) ?? [];
        var bones = new List<SceneObject>();
        Collect(Object, bones);
        foreach (var bone in bones)
            foreach (var (name, effect) in settings)
                if (bone.Name == name)
                    Change(bone, effect);
    }

    static void Collect(SceneObject thing, List<SceneObject> into)
    {
        into.Add(thing);
        foreach (var child in thing.Children)
            Collect(child, into);
    }

    void Change(SceneObject bone, string effect)
    {
        if (type == AnimatorParticleCreaterType.Create)
            Create(bone, effect);
        else if (GetParticle(bone, effect) is { } found)
            if (type == AnimatorParticleCreaterType.Delete)
                found.Destroy();
            else
                found.Active = type == AnimatorParticleCreaterType.On;
    }

    void Create(SceneObject bone, string effect)
    {
        if (LooseEffect.Make(effect, bone) is not { } made)
            return;
        made.Name = effect;
        made.SetLayerOfTree(topCameraUse ? 2 : 1);
        if (made.Get<SortingGroupUpdater>() == null)
            made.Add<SortingGroupUpdater>();
    }

    /// <summary>An effect of that name below a bone.</summary>
    public static SceneObject? GetParticle(SceneObject bone, string name)
        => bone.FindDeep(name) is { } found && found.GetInTree<ParticleSystem>(includeInactive: true) != null ? found : null;
}

/// <summary>Something that an animator is told: a number, 0 and 1, or only its name.</summary>
public readonly record struct ChangeData(string ParameterName, ChangeData.Kind type, float value)
{
    public enum Kind { Float, Int, Bool, Trigger }

    public static ChangeData Read(StepTable row) => new(row.Word(), row.Choice<Kind>(), row.Number());

    public void Tell(Animator animator)
    {
        var name = Animator.Hash(ParameterName);
        switch (type)
        {
            case Kind.Float:
                animator.SetFloat(name, value);
                break;
            case Kind.Int:
                animator.SetInteger(name, (int)value);
                break;
            case Kind.Bool:
                animator.SetBool(name, value != 0);
                break;
            default:
                animator.SetTrigger(name);
                break;
        }
    }
}

/// <summary>All animators of the figure are told something: <c>weapon int 1</c>.</summary>
public sealed class AnimatorParametersChanger : FigureState
{
    public string Text { get; set; } = "";

    protected override void Enter()
    {
        var animators = new List<Animator>();
        Object.CollectInTree(animators);
        foreach (var change in StepTable.Read(Text, ChangeData.Read) ?? [])
            foreach (var animator in animators)
                change.Tell(animator);
    }
}

/// <summary>A value of all animators of the figure becomes what another one is: the left hand holds what the right one does.</summary>
public sealed class AnimatorParametersCopy : FigureState
{
    /// <summary>The value that changes, and the one that it is taken from.</summary>
    public string copyTargetName { get; set; } = "";
    public string copyDataBoneName { get; set; } = "";

    protected override void Enter()
    {
        var animators = new List<Animator>();
        Object.CollectInTree(animators);
        foreach (var animator in animators)
            animator.CopyValue(Animator.Hash(copyDataBoneName), Animator.Hash(copyTargetName));
    }
}

/// <summary>Tells the animator how far its motion has come, as "time": 1 is the end of it, or of its first round.</summary>
public sealed class AnimatorUpdate : Component
{
    static readonly int time = Animator.Hash("time");

    Animator? animator;
    string motion = "";
    float length, setTime;

    protected override void OnStart() => animator = Object.GetInTree<Animator>();

    protected override void OnFrame()
    {
        if (!animator.Exists())
            return;
        if (animator.State != motion)
            (motion, length, setTime) = (animator.State, animator.Length, 0);
        else if (length > 0)
            setTime += (float)Runtime.Current.Clock.ShownSeconds * animator.Speed / length;
        animator.SetFloat(time, setTime);
    }
}

/// <summary>Tells an animator the same once, as soon as the figure is there.</summary>
public sealed class AnimatorParametersSetter : Component
{
    public string Text { get; set; } = "";

    public Animator? animator { get; set; }

    public void Init()
    {
        foreach (var change in StepTable.Read(Text, ChangeData.Read) ?? [])
            if (animator.Exists())
                change.Tell(animator);
    }

    protected override void OnStart()
    {
        animator ??= Object.GetInTree<Animator>();
        Init();
    }
}
