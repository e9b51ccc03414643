using System.Runtime.CompilerServices;
using GDATA;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>Puts an enemy together and moves it, by the names of GDAT.emy_anime_name_tbl.</summary>
public sealed class EnemyAnimator : FigureAnimator
{
    const string Idle = "idle", Announcing = "announce", Open = "open", Fallen = "death";

    static readonly Dictionary<int, string> names = GDAT.emy_anime_name_tbl.ToDictionary(Hash);

    bool hasFallen, isAuto;

    /// <summary>Two digits; with "p" and a colour's number when that colour has poses of its own.</summary>
    public string Model { get; set; } = "00";

    /// <summary>Its heaviest blow comes next: until it strikes everybody sees so.</summary>
    public bool Announces
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value && Motion is Idle or Open)
                Wait();
        }
    }

    /// <summary>It has left its cover. Only some have a pose for that.</summary>
    public bool StandsOpen
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Motion is Idle or Announcing or Open)
                Wait();
        }
    }

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<EnemyAnimator>(nameof(EnemyAnimator));

    public override string State => Motion switch
    {
        Idle or Announcing or Open => isAuto ? "Auto_Idle" : "Idle",
        _ => Motion,
    };

    protected override void OnEnabled()
    {
        if (Figure != null || uGUIObject.Templates is not { } store || Object.Get<JointedFigure>() is not { } figure
            || FighterDrawings.Of(store).Skeleton($"mon{Model}") is not { } skeleton)
            return;
        var sheet = Model.Contains('p') ? Model : Model + "p0";
        figure.Build(skeleton, part => part.Length > 0 ? store.SpriteSource($"mon/texture/mon{sheet}/{part}") : null);
        Move(figure);
        Pace = 0.9f + 0.2f * ((uint)Hash(Model) % 100 / 100f);
        Play(Idle);
    }

    protected override void OnMotionEnd()
    {
        if (!hasFallen)
            Wait();
    }

    void Wait()
    {
        if (Announces || !StandsOpen || !Play(Open))
            Play(Announces ? Announcing : Idle);
    }

    void Act(string motion)
    {
        if (!hasFallen)
            Play(motion);
    }

    /// <summary>Shows everybody who it is.</summary>
    public void Roar() => Act("roar");

    public override void SetTrigger(int name)
    {
        switch (names.GetValueOrDefault(name))
        {
            case "Reset" or "Tbox":
                if (!hasFallen)
                    Wait();
                break;
            case "Damage":
                Play(hasFallen ? Fallen : Motion is Announcing or "flinch" ? "flinch" : "damage"); // further hits throw a beaten one up once more
                break;
            case "Attack":
                Act("attack");
                break;
            case "Magic" or "Sp":
                Act("magic");
                break;
        }
    }

    /// <summary>Nothing waits: what cannot be done now is forgotten.</summary>
    public override void ResetTrigger(int name) { }

    protected override void OnBool(int name, bool value)
    {
        switch (names.GetValueOrDefault(name))
        {
            case "Death" when hasFallen != value:
                hasFallen = value;
                Play(value ? Fallen : Idle);
                break;
            case "Auto":
                isAuto = value;
                break;
        }
    }

    protected override void OnRebind()
    {
        (hasFallen, isAuto) = (false, false);
        Play(Idle);
    }
}
