/*
 * Moves fighters along timed steps while an effect plays: chr_mov the one that acts or a chosen
 * one, tag_mov the one that is hit. Both read their steps and find the figure in Prepare, fix the
 * first starting point in Begin, and then slide the figure from now_pos to each step's place in
 * Step. All steps of an effect share now_pos, so they are meant to follow one another. For
 * chr_mov, the places must be filled in before the steps run, since a mode alone moves nothing
 * here.
 */
using System.Numerics;
using Valtena.Engine;

/// <summary>Where a fighter goes; the spawner turns it into a place.</summary>
public enum ChrMoveMode
{
    /// <summary>
    /// The code below tells only ActiveChara and ReverseOnly apart; the others simply lead to
    /// movPos.
    /// </summary>
    Default, Forward, UpperLine, ActiveChara, World, Ippotemae, TargetArea, DefaultActiveChara,

    /// <summary>It only turns round.</summary>
    ReverseOnly, CharaDefaultPos,
}

/// <summary>A step of a fighter's way.</summary>
public sealed class MoveData
{
    public ChrMoveMode moveMode;
    public Vector3 movPos;
    public float wait, time;

    /// <summary>It faces the other way meanwhile.</summary>
    public bool ChrReverse;

    /// <summary>A line of a template: when, how long, where to, how far beside it, and whether it turns round.</summary>
    public static MoveData Read(StepTable row)
    {
        // The order of these assignments is the order in which the words of the line are read.
        var step = new MoveData { wait = row.Number(), time = row.Number(), moveMode = row.Choice<ChrMoveMode>() };
        step.ChrReverse = row.Take("reverse");
        if (row.HasMore)
            step.movPos = row.Place();
        // The word may also follow the place; |= keeps what was found before it.
        step.ChrReverse |= row.Take("reverse");
        return step;
    }

    public MoveData Clone()
    {
        var copy = new MoveData();
        copy.Copy(this);
        return copy;
    }

    public void Copy(MoveData motoData)
        => (moveMode, movPos, wait, time, ChrReverse) = (motoData.moveMode, motoData.movPos, motoData.wait, motoData.time, motoData.ChrReverse);
}

/// <summary>Moves a fighter while its effect plays: <c>0.1 0.12 ippotemae</c>, <c>0.9 0.2 active-chara</c>.</summary>
public sealed class chr_mov : EffectPart
{
    Transform? objTrans;
    Vector3 kp_pos, now_pos;
    bool[] fset_flg = [], end_flg = [];
    bool isReverse;

    public string Text { get; set; } = "";

    /// <summary>The figure that moves, or the second choice; -1 for the one that acts.</summary>
    public int movChr { get; set; } = -1;
    public int nowMovPosChr { get; set; } = -1;

    public MoveData[] mv_dat = [new()];

    /// <summary>The fighter is put somewhere when the effect ends.</summary>
    public bool isReturnPosition { get; private set; }
    public Vector3 ret_pos { get; private set; }

    protected override void Prepare()
    {
        // Steps are objects, so they are cloned: copying only the array would add the delay to
        // steps that others may hold.
        mv_dat = StepTable.Read(Text, MoveData.Read) ?? [.. mv_dat.Select(static step => step.Clone())];
        (fset_flg, end_flg) = (new bool[mv_dat.Length], new bool[mv_dat.Length]);
        var delay = StartDelay;
        foreach (var step in mv_dat)
            step.wait += delay;
        var context = EffectManager.btlEffectContext;
        // movChr goes before nowMovPosChr; with both at -1 the acting figure moves.
        var chosen = movChr != -1 ? movChr : nowMovPosChr;
        objTrans = FighterObjects.Root(chosen != -1 ? chosen : context.nowActChrObjIdx);
        // The acting figure starts from the place noted in the context, a chosen one from where it
        // is now, or from zero if it has no root.
        kp_pos = chosen == -1 ? context.nowActChrObjPos : objTrans?.LocalPosition ?? default;
        // Only a chosen figure can count as turned from the outset, by its negative X scale; the
        // acting one begins as not turned.
        isReverse = chosen != -1 && objTrans?.LocalScale.X < 0;
    }

    /// <summary>The last way back to where the fighter stands is also where it is put at the end.</summary>
    public void CheckReturnPosition()
    {
        // The latest wait wins, and of equal ones the first: with waits 0.1, 0.9 and 0.9 it is the
        // second step. The negated comparison also lets the first candidate in while last is null.
        // Call this once movPos is final, as ret_pos takes its value.
        MoveData? last = null;
        foreach (var step in mv_dat)
            if (step.moveMode == ChrMoveMode.ActiveChara && !(step.wait <= last?.wait))
                last = step;
        if (last != null)
            (isReturnPosition, ret_pos) = (true, last.movPos);
    }

    /// <summary>
    /// Does not look at isReturnPosition, so the caller has to; until CheckReturnPosition finds a
    /// step, ret_pos is zero.
    /// </summary>
    public void SetEndPosition()
    {
        if (FighterObjects.IsThere(objTrans))
            objTrans!.Position = ret_pos;
    }

    protected override void Begin()
    {
        // Marking the first step as begun makes it start from kp_pos; later ones take the figure's
        // position at their own first frame.
        now_pos = kp_pos;
        if (fset_flg.Length > 0)
            fset_flg[0] = true;
    }

    protected override bool StopsWithAll => true;

    /// <summary>
    /// A figure that is gone ends the work, even with steps left open.
    /// </summary>
    public override bool IsBusy => Enabled && FighterObjects.IsThere(objTrans) && HasOpen(end_flg);

    protected override void Step()
    {
        for (var i = 0; i < mv_dat.Length; i++)
            if (!end_flg[i] && IsReached(actTime, mv_dat[i].wait))
                Move(i, mv_dat[i]);
    }

    void Move(int i, MoveData step)
    {
        if (!FighterObjects.IsThere(objTrans))
        {
            end_flg[i] = true;
            return;
        }
        if (!fset_flg[i])
            (fset_flg[i], now_pos) = (true, objTrans!.Position);
        // A mere turn is over in its first frame, whatever its time. Otherwise, a step with wait
        // 0.1 and time 0.12 is halfway at 0.16.
        var part = step.moveMode == ChrMoveMode.ReverseOnly ? 1 : PartOf(actTime, step.wait, step.time);
        end_flg[i] = part >= 1;
        if (step.moveMode != ChrMoveMode.ReverseOnly)
            objTrans!.Position = Vector3.Lerp(now_pos, step.movPos, part);
        // This runs in every frame of a step, so the scale is mirrored only when the facing
        // changes. A step without reverse after one with it turns the figure back: X goes 1, -1,
        // 1.
        if (isReverse == step.ChrReverse)
            return;
        isReverse = step.ChrReverse;
        objTrans!.LocalScale *= new Vector3(-1, 1, 1);
    }
}

/// <summary>Moves the fighter that is hit: <c>0 0.1 2.5 0 6</c> goes to a place of the battle.</summary>
public sealed class tag_mov : EffectPart
{
    Transform? kp_act_obj_trans;
    Vector3 kp_pos, now_pos;
    bool[] fset_flg = [], end_flg = [];

    public string Text { get; set; } = "";

    public TMoveData[] mv_dat = [];

    public record struct TMoveData(Vector3 Place, float wait, float time)
    {
        public static TMoveData Read(StepTable row)
        {
            var (wait, time) = (row.Number(), row.Number());
            return new TMoveData(row.Place(), wait, time);
        }
    }

    protected override void Prepare()
    {
        mv_dat = StepTable.Read(Text, TMoveData.Read) ?? [.. mv_dat];
        (fset_flg, end_flg) = (new bool[mv_dat.Length], new bool[mv_dat.Length]);
        for (var i = 0; i < mv_dat.Length; i++)
            mv_dat[i].wait += StartDelay;
        var context = EffectManager.btlEffectContext;
        // Figure and place are noted now, so a later change of the context does not redirect this
        // effect.
        kp_act_obj_trans = FighterObjects.Root(context.nowTagChrObjIdx);
        kp_pos = context.nowTagChrObjPos;
    }

    protected override void Begin()
    {
        now_pos = kp_pos;
        if (fset_flg.Length > 0)
            fset_flg[0] = true;
    }

    /// <summary>
    /// StopsWithAll is left at false here, so unlike chr_mov this goes on while all effects are
    /// being ended.
    /// </summary>
    public override bool IsBusy => FighterObjects.IsThere(kp_act_obj_trans) && HasOpen(end_flg);

    protected override void Step()
    {
        if (FighterObjects.IsThere(kp_act_obj_trans))
            for (var i = 0; i < mv_dat.Length; i++)
            {
                var step = mv_dat[i];
                if (end_flg[i] || !IsReached(actTime, step.wait))
                    continue;
                if (!fset_flg[i])
                    (fset_flg[i], now_pos) = (true, kp_act_obj_trans!.Position);
                var part = PartOf(actTime, step.wait, step.time);
                end_flg[i] = part >= 1;
                // The place is used as the line gives it, with no mode: 0 0.1 2.5 0 6 has the
                // figure halfway there at 0.05 seconds.
                kp_act_obj_trans!.Position = Vector3.Lerp(now_pos, step.Place, part);
            }
    }
}
