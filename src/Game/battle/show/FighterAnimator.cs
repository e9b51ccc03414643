using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>
/// Puts a party member or a doll together and moves it, by the names of GDAT.anime_name_tbl and DollCtrl.stateTbl. How it stands between its
/// motions is decided by what has been switched on.
/// </summary>
public sealed class FighterAnimator : FigureAnimator
{
    const string Idle = "idle", Weak = "dying", Fallen = "death";

    /// <summary>[number]: names that the game may ask for.</summary>
    static readonly Dictionary<int, string> names =
        GDATA.GDAT.anime_name_tbl.Concat(DollSystem.DollCtrl.stateTbl).Distinct().ToDictionary(Hash);

    FighterDrawings? drawings;
    string stance = "";
    bool hasFallen, isAuto;
    int weakness;

    /// <summary>How it waits while it is ill: "sleep", "sick". Empty: as one who is weak.</summary>
    public string Illness
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Change();
        }
    } = "";

    /// <summary>Whose parts it has, and the joints that they hang on: "people" or "dolls".</summary>
    public string Drawing { get; set; } = "";

    public string Joints { get; set; } = "people";

    /// <summary>Its motion for a blow.</summary>
    public string Attack { get; set; } = "attack";

    [ModuleInitializer]
    internal static void Register()
    {
        TemplateStore.Register<JointedFigure>("figure");
        TemplateStore.Register<FigureBone>("bone");
        TemplateStore.Register<FighterAnimator>(nameof(FighterAnimator));
    }

    /// <summary>Names by which others ask whether it waits.</summary>
    public override string State => Motion switch
    {
        Idle => isAuto ? "Auto_Idle" : "Idle",
        Weak when weakness > 1 => isAuto ? "Auto_doll00_Dying2_Idle" : "doll00_Dying2_Idle",
        Weak or "sleep" or "sick" => isAuto ? "Auto_doll00_Dying1_Idle 1" : "doll00_Dying1_Idle",
        Fallen => "doll00_Death_Act",
        _ => Motion,
    };

    protected override void OnEnabled()
    {
        if (Figure != null || uGUIObject.Templates is not { } store || Object.Get<JointedFigure>() is not { } figure)
            return;
        drawings = FighterDrawings.Of(store);
        if (drawings.Skeleton(Joints) is not { } skeleton)
            return;
        figure.Build(skeleton, part => drawings.Part(Drawing, part));
        Move(figure);
        Pace = 0.92f + 0.16f * ((uint)Hash(Drawing) % 100 / 100f);
        Stand();
    }

    protected override void OnMotionEnd() => Stand();

    /// <summary>Waits as it feels.</summary>
    void Stand()
    {
        var wanted = hasFallen ? Fallen : stance.Length > 0 ? stance : weakness == 0 ? Idle : Illness.Length > 0 ? Illness : Weak;
        if (wanted != Motion && !Play(wanted))
            Play(weakness > 0 ? Weak : Idle);
    }

    /// <summary>What has been switched on or off shows at once, unless something else is being done.</summary>
    void Change()
    {
        if (Motion is Idle or Weak or Fallen or "sleep" or "sick" or "run" or "dash" or "pose" or "guard")
            Stand();
    }

    void Act(string motion)
    {
        if (!hasFallen)
            Play(motion, isHurried: isAuto);
    }

    void Stand(string way)
    {
        stance = way;
        Stand();
    }

    void Fall(bool falls)
    {
        if (hasFallen == falls)
            return;
        hasFallen = falls;
        stance = "";
        Play(falls ? Fallen : "rise");
    }

    public override void SetTrigger(int name)
    {
        switch (names.GetValueOrDefault(name))
        {
            case "Reset" or "reset":
                Stand("");
                break;
            case "Damage":
                Act("damage");
                break;
            case "Death_On" or "Death_on" or "Death_Idle":
                Fall(true);
                break;
            case "Death_Off" or "Death_off" or "Up":
                Fall(false);
                break;
            case "Attack":
                Act(Attack);
                break;
            case "Magic":
                Act("magic");
                break;
            case "Win":
                if (!hasFallen && !Play("win-" + Drawing))
                    Play("win");
                break;
            case "Start":
                Act("start");
                break;
            case "Jump_Low":
                Act("jump");
                break;
            case "Jump_Low_x2":
                Act("jump-twice");
                break;
            case "Jump_High":
                Act("jump-high");
                break;
            case "Forward_Jump":
                Act("jump-forward");
                break;
            case "Back_Jump":
                Act("jump-back");
                break;
            case "Run_On":
                Stand("run");
                break;
            case "Dash_On":
                Stand("dash");
                break;
            case "Pose_On":
                Stand("guard");
                break;
            case "Run_Off" or "Dash_Off" or "Pose_Off":
                Stand("");
                break;
        }
    }

    /// <summary>Nothing waits: what cannot be done now is forgotten.</summary>
    public override void ResetTrigger(int name) { }

    protected override void OnBool(int name, bool value)
    {
        switch (names.GetValueOrDefault(name))
        {
            case "Auto":
                isAuto = value;
                break;
            case "Death" or "Death_Idle":
                Fall(value);
                break;
            case "Dying":
                weakness = value ? 1 : 0;
                Change();
                break;
            case "Pose":
                stance = value ? "pose" : "";
                Change();
                break;
            default:
                if (value)
                    SetTrigger(name);
                break;
        }
    }

    protected override void OnInteger(int name, int value)
    {
        switch (names.GetValueOrDefault(name))
        {
            case "weapon":
                foreach (var part in (ReadOnlySpan<string>)["weapon", "far-weapon", "glove"])
                    Figure?.SetPart(part, (value > 0 ? drawings?.Part(Drawing, part + "-great") : null) ?? drawings?.Part(Drawing, part));
                break;
            case "Dying":
                weakness = value;
                Change();
                break;
            case "op":
                Figure?.SetPart("dress", value > 0 ? drawings?.Part("doll", $"dress-{value}") : null);
                break;
        }
    }

    protected override void OnRebind()
    {
        (stance, hasFallen, isAuto, weakness) = ("", false, false, 0);
        Stand();
    }
}
