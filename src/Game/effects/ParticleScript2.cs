using System.Numerics;
using GDATA;
using Glb;
using Valtena.Engine;

/// <summary>
/// Makes effects from their templates: places and turns them, puts them into the painter's order of the battle, and tells their parts who
/// acts and who is hit. Templates are drawn as seen on an enemy, whom the blow meets from the right; on the party they are mirrored.
/// </summary>
public sealed class ParticleScript2
{
    /// <summary>The name of effects that lie flat on the picture.</summary>
    public const string Flat = "2D";

    /// <summary>Groups of a template stand behind the fighters below 0, before all from 100 on, and from 1000 on on a camera layer further up.</summary>
    const int BehindAll = -100, BeforeAll = 100, OnNextLayer = 1000;

    readonly List<SortingGroup> groups = [];
    readonly List<EffectPart> parts = [];
    readonly List<AudioSource> sounds = [];
    readonly List<PointLight> lights = [];

    readonly int[] madeInFrame = new int[10];
    int frameOfMade = -1, madeCount;

    static gameSystem Core => Wk.game_system;

    /// <summary>Null when it cannot be made: then nobody waits for it.</summary>
    /// <param name="efePos">Where it begins, in units of the battle.</param>
    /// <param name="tag">Where the one who acts stood when it was asked for, and <paramref name="tag2"/> the target.</param>
    /// <param name="par_name">Its name, if it needs one of its own; <see cref="Flat"/> for one that lies on the picture.</param>
    /// <param name="token">Counts it for whoever waits.</param>
    public SceneObject? make_particle2(
        int fNo, int targetIdx, Vector3 efePos, float efeScaleRate, Vector3 tag, Vector3 tag2, EffectDataOption efeOpt, string par_name = "",
        EffectCounter.Token token = default)
    {
        var app = Core.gameLibWork;
        if (efeOpt.isLiteParticleReq)
            return make_particle2_lite(fNo, targetIdx, efePos, efeScaleRate, efeOpt, token);
        var slot = Core.PoolEffectIdxGet(app, fNo);
        if (Copy(slot != -1 ? Core.PoolEffectGet(app, slot) : Core.PoolEffectSet(app, fNo), token) is not { } made)
            return null;

        Place(made, fNo, efePos, efeOpt);
        if (par_name != Flat)
        {
            const float BeforeFighter = 0.2f;
            made.Transform.Position += new Vector3(0, 0, BeforeFighter);
            if (par_name.Length > 0)
                made.Name = par_name;
        }
        else
            made.Get<EffectControl>()?.Lands = 0; // the layer above the screens is there as long as an effect counts
        Sort(made, LineOf(app, targetIdx, efePos, efeOpt), efeOpt, GDAT.sortLayerNameTbl);

        SetSounds(made, fNo);
        foreach (var part in parts)
            Tell(part, targetIdx, efePos, tag, tag2, efeOpt);
        if (efeOpt.isFirstRequest)
            made.Get<ObjStalker>()?.tagTrs = FighterObjects.Root(EffectManager.btlEffectContext.nowActChrObjIdx);
        if (Core.IsSysLowQuality() || Core.IsSysCustomLightOff())
            SwitchOffLights(made);
        return made;
    }

    /// <summary>Those that are seen all the time: they are seen and heard at their place, and move nothing.</summary>
    SceneObject? make_particle2_lite(int fNo, int targetIdx, Vector3 efePos, float efeScaleRate, EffectDataOption efeOpt, EffectCounter.Token token)
    {
        var app = Core.gameLibWork;
        var slot = Core.RecycleEffectIdxGet(app, fNo) is >= 0 and var known ? known : Core.RecycleEffectInit(app, fNo);
        if (Copy(slot < 0 ? null : Core.RecycleEffectGet(app, slot), token) is not { } made)
            return null;
        Place(made, fNo, efePos, efeOpt);
        made.Transform.LocalScale *= efeScaleRate;
        made.Transform.Position += new Vector3(0, 0, 0.2f);
        var area = efeOpt.isTargetWorld ? 0 : Math.Max((int)app.btl_chr_area[targetIdx], 0);
        Sort(made, area % Core.GetAreaYMax(app, area), efeOpt, GDAT.sortLayerNameTbl);
        SetSounds(made, fNo);
        foreach (var part in parts)
            if (part is OnGround)
                PutOnGround(part);
        return made;
    }

    static SceneObject? Copy(SceneObject? original, EffectCounter.Token token)
    {
        if (original == null)
        {
            token.Release();
            return null;
        }
        var made = original.Copy();
        var control = made.Get<EffectControl>();
        if (control is { IsScriptEffect: true })
            token.MoveTo(Core.CounterOf(EffectCount.Script)!);
        else if (control is { IsNonWaitComplete: true })
            token.MoveTo(Core.CounterOf(EffectCount.End)!);
        made.Add<EffectTally>().Token = token;
        made.Active = true;
        return made;
    }

    /// <summary>
    /// Templates look at the stage from where the player does: x to the right, z away from him. What is meant for the party is mirrored, but
    /// never words.
    /// </summary>
    static void Place(SceneObject made, int effect, Vector3 place, EffectDataOption option)
    {
        var transform = made.Transform;
        transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) * transform.LocalRotation;
        if (!option.isEffectReverse && Core.efe_non_hanten_chk(effect) == 0)
        {
            transform.LocalPosition *= new Vector3(-1, 1, 1);
            transform.LocalScale *= new Vector3(-1, 1, 1);
        }
        transform.LocalPosition += place;
    }

    // The painter's order

    static int LineOf(gameSystem.GameLib app, int targetIdx, Vector3 place, EffectDataOption option)
        => option.isTargetWorld ? option.sortingLayerLineIdx
            : app.btl_chr_size[targetIdx] is 1 or 2 or 3 ? Core.ObjectSortingLayerLineIdxGet(app, place)
            : Core.ObjectSortingLayerLineIdxGet(app, targetIdx);

    /// <summary>Effects lie before the row of their target and behind the next one.</summary>
    void Sort(SceneObject made, int line, EffectDataOption option, string[] lines)
    {
        if (made.Get<SortingGroup>() == null)
            made.Add<SortingGroup>();
        groups.Clear();
        made.CollectInTree(groups, includeInactive: true);
        var layer = option.cameraLayerIdx;
        foreach (var group in groups)
        {
            var order = group.SortingOrder;
            var wanted = order <= BehindAll ? 0 : order >= BeforeAll ? lines.Length - 1
                : order < 0 ? option.isAllTop ? 0 : line
                : option.isAllTop ? lines.Length - 1 : line + 1;
            group.LineName = lines[Math.Clamp(wanted, 0, lines.Length - 1)];
            layer += order >= OnNextLayer ? 1 : 0;
        }
        made.SetLayerOfTree(layer);
    }

    // What its parts must know

    /// <summary>Finds its parts, and makes it as loud as the player wants; a second one in the same frame is silent.</summary>
    void SetSounds(SceneObject made, int effect)
    {
        var volume = RequestTimeChk(effect) ? 0 : Core.GetEffectSeVolume(-1);
        parts.Clear();
        made.CollectInTree(parts, includeInactive: true);
        sounds.Clear();
        made.CollectInTree(sounds, includeInactive: true);
        foreach (var sound in sounds)
            sound.Volume = volume;
        foreach (var part in parts)
            if (part is SeWait later)
                later.set_vol = volume;
    }

    void Tell(EffectPart part, int targetIdx, Vector3 efePos, Vector3 tag, Vector3 tag2, EffectDataOption option)
    {
        switch (part)
        {
            case EfeMove mover:
                Aim(mover, targetIdx, efePos, tag);
                break;
            case OnGround:
                PutOnGround(part);
                break;
            case HitCamRequest when !option.isFirstRequest:
            case chr_mov when !option.isFirstRequest:
                part.Enabled = false;
                break;
            case chr_mov move:
                var from = move.movChr != -1 ? Core.BtlChrKijyunAreaGet(Core.gameLibWork, move.movChr) : tag;
                obj_mov_set(move.mv_dat, from, tag2, targetIdx, option.isTargetWorld, move.movChr);
                move.Object.Get<EffectControl>()?.SetChrMov(move);
                break;
        }
    }

    static void PutOnGround(EffectPart part) => part.Transform.Position = part.Transform.Position with { Y = 0 };

    /// <summary>Finds both ends of a flight: figures, their bones, or where fighters stand.</summary>
    static void Aim(EfeMove mover, int targetIdx, Vector3 efePos, Vector3 tag)
    {
        var actor = mover.triggerChr != -1 ? mover.triggerChr : EffectManager.btlEffectContext.nowActChrObjIdx;
        var target = mover.targetChr != -1 ? mover.targetChr : targetIdx < 0 ? -1 : Core.BtlChrObjIdxGet(Core.gameLibWork, targetIdx);
        var (from, to) = (tag, efePos);
        if (mover.triggerChr != -1)
            from = FighterObjects.Root(mover.triggerChr)?.LocalPosition ?? tag;
        if (mover.targetChr != -1)
            to = FighterObjects.Root(mover.targetChr)?.LocalPosition ?? efePos;
        if (mover.drainFlag)
            (from, to, actor, target) = (to, from, target, actor);

        var (start, end) = (BoneOf(actor, mover.triggerBoneName), BoneOf(target, mover.targetBoneName));
        mover.SetTriggerTransform(start, start != null);
        mover.SetTargetTransform(end, end != null);
        from = start?.Position ?? from;
        mover.SetFastPosition(from);
        mover.trigger += from;
        mover.target += end?.Position ?? to;
    }

    /// <summary>A part of a figure, or the figure itself when it has none of that name; null without a name or a figure.</summary>
    static Transform? BoneOf(int figure, string name) => name.Length == 0 ? null : FighterObjects.Part(figure, name) ?? FighterObjects.Root(figure);

    /// <summary>Turns the kinds of places to which a fighter goes into places.</summary>
    /// <param name="tag">Where the one who moves stands, and <paramref name="tag2"/> the target.</param>
    public void obj_mov_set(MoveData[] mv_dat, Vector3 tag, Vector3 tag2, int targetIdx, bool isTargetWorld, int charaID)
    {
        const int FillsItsSide = 2;
        var (app, context) = (Core.gameLibWork, EffectManager.btlEffectContext);
        var cell = isTargetWorld || targetIdx < 0 ? -1 : app.btl_chr_area[targetIdx] - gameSystem.GameLib.BattleSide;
        foreach (var step in mv_dat)
            switch (step.moveMode)
            {
                case ChrMoveMode.Default:
                    step.movPos += tag2;
                    break;
                case ChrMoveMode.Forward when cell >= 0:
                    step.movPos += app.btl_chr_size[targetIdx] == FillsItsSide ? new Vector3(1.76f, 0, 11.5f) : PlaceOfCell(cell % BtlRow.Width);
                    break;
                case ChrMoveMode.UpperLine when cell >= 0:
                    step.movPos += PlaceOfCell(cell / BtlRow.Width * BtlRow.Width);
                    break;
                case ChrMoveMode.ActiveChara:
                    step.movPos += tag;
                    break;
                case ChrMoveMode.Ippotemae when !isTargetWorld:
                    // What the template says is how much further away: towards the party from an enemy, and the other way round
                    step.movPos = Core.btl_chr_ippo_temae_get(app, targetIdx, tag2) + step.movPos * new Vector3(targetIdx < app.btl_ply_max ? 1 : -1, 1, 1);
                    break;
                case ChrMoveMode.TargetArea when !isTargetWorld:
                    step.movPos += Core.BtlKijyunAreaGet(app, targetIdx) + new Vector3(context.efeMovChrPosOfsX, 0, 0);
                    break;
                case ChrMoveMode.DefaultActiveChara:
                    step.movPos += context.nowActChrObjPos;
                    break;
                case ChrMoveMode.CharaDefaultPos:
                    step.movPos = Core.BtlChrKijyunAreaGet(app, charaID);
                    break;
            }
    }

    static Vector3 PlaceOfCell(int cell) => new(GDAT.btl_emy_pos_dat[cell, 0], GDAT.btl_emy_pos_dat[cell, 1], GDAT.btl_emy_pos_dat[cell, 2]);

    void SwitchOffLights(SceneObject made)
    {
        lights.Clear();
        made.CollectInTree(lights, includeInactive: true);
        foreach (var light in lights)
            light.Object.Active = false;
    }

    /// <summary>The same effect was made in this frame: a second one makes no sound. Ten different ones are remembered.</summary>
    public bool RequestTimeChk(int efectID)
    {
        if (frameOfMade != Core.gameLibWork.sysTim)
            (frameOfMade, madeCount) = (Core.gameLibWork.sysTim, 0);
        if (madeCount == madeInFrame.Length)
            return false;
        if (madeInFrame.AsSpan(0, madeCount).Contains(efectID))
            return true;
        madeInFrame[madeCount++] = efectID;
        return false;
    }
}
