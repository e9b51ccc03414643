using Valtena.Engine;

/// <summary>
/// Leads the eye: who acts, who is aimed at and who is hit has a light edge; all others step back a little, and grow dark with the stage
/// while a skill is shown.
/// </summary>
public partial class gameSystem
{
    /// <summary>Light on those who are not meant while the player aims, on all others during a skill, and then on those whom it is about.</summary>
    static readonly Color besideAim = Color.FromRgb(0xCDD6E2), besideSkill = Color.FromRgb(0x6A6AB0), inSkill = Color.FromRgb(0xC4C4EA);

    /// <summary>Dolls stand behind their owners, and helpers behind whoever leads a great fight: one sees at a glance who is who.</summary>
    static readonly Color behindSomebody = Color.FromRgb(0xC4CCDE);

    readonly Color[] lightOfFighter = [.. Enumerable.Repeat(Color.White, GameLib.Battlers)], lightOfDoll = [.. Enumerable.Repeat(Color.White, GameLib.Battlers)];

    /// <summary>Frames for which somebody who was hit still has an edge.</summary>
    readonly int[] struckFrames = new int[GameLib.Battlers];

    void MarkAsStruck(int fighter) => struckFrames[fighter] = 2;

    /// <param name="stage">The stage's brightness.</param>
    void ShowWhoMatters(GameLib app, float stage)
    {
        const float Soft = 0.25f, Darkest = 0.3f, OfActor = 1.6f, OfTarget = 3;
        FindPointedFighter(app);
        KeepDollsWhole(app);
        var actor = IsActQueDataNone(app) ? -1 : GetActQueHeadChara(app);
        var isAiming = app.btl_pha is BtlPha.ChooseEnemy or BtlPha.ChooseFriend;
        var isActing = isAiming || app.btl_pha is BtlPha.Command or BtlPha.Action or BtlPha.ActionWait or BtlPha.Items or BtlPha.Skills;
        var isDollActing = actor >= 0 && IsDollAction(app);
        var dark = Math.Clamp((1 - stage) / (1 - Darkest), 0, 1);
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            var (isActor, isTarget) = (isActing && fighter == actor, (isAiming || dark > 0) && IsTargetSetChr(app, fighter));
            var wanted = isAiming && !isActor && !isTarget ? besideAim
                : dark > 0 ? Color.Mix(Color.White, isActor || isTarget ? inSkill : besideSkill, dark)
                : isActor || isTarget || !IsHelper(app, fighter) ? Color.White : behindSomebody;
            var rim = struckFrames[fighter] > 0 || isAiming && isTarget || fighter == PointedFighter ? OfTarget : isActor ? OfActor : 0;
            struckFrames[fighter] = Math.Max(struckFrames[fighter] - 1, 0);
            lightOfFighter[fighter] = Color.Mix(lightOfFighter[fighter], wanted * lightOfStage, Soft);
            var isDoll = isActor && isDollActing;
            Light(BtlChrObjIdxGet(app, fighter), lightOfFighter[fighter], isDoll ? 0 : rim);
            if (!IsBtlPlayer(app, fighter))
                continue;
            lightOfDoll[fighter] = Color.Mix(lightOfDoll[fighter], isDoll ? Color.White : behindSomebody, Soft);
            Light(GetCharaID(app, fighter) + ModelSlot.Dolls, lightOfFighter[fighter] * lightOfDoll[fighter], isDoll ? rim : 0);
        }

        static bool IsHelper(GameLib app, int fighter) => app.greatEnemy >= 0 && fighter >= app.btl_ply_max && fighter != app.greatEnemy;

        static void Light(int model, Color light, float rim)
        {
            if (model < 0 || GSYS.obj_renderer[model] is not { } parts)
                return;
            foreach (var part in parts)
                if (part is ILitFigure figure)
                    (figure.Light, figure.RimWidth) = (light, rim);
        }
    }
}
