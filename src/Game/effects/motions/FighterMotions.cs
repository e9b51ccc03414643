/*
 * Tells a fighter's animator, at set moments, which pose to strike. Prepare reads the steps and
 * looks up the animator, Step strikes each one once when its wait is reached, and Strike picks the
 * kind of call from the game's tables. A lasting pose is remembered in delMotionName so that a
 * later step can switch it off.
 */
using GDATA;
using Valtena.Engine;

/// <summary>Has a fighter strike poses while its effect plays: <c>0 Magic</c>, <c>0.4 Skill 3</c>.</summary>
public sealed class chr_motion : EffectPart
{
    /// <summary>Kinds of what an animator can be told.</summary>
    public const int TYPE_TRIGGER = 0, TYPE_BOOL = 1, TYPE_INT = 2;

    const string Number = "Skill", SpeedOnly = "Reset";

    Animator? keepAnimator;
    string delMotionName = "";
    bool[] isReqEnd = [];

    public string Text { get; set; } = "";

    /// <summary>The figure that moves; -1 for the one that acts.</summary>
    public int moChr { get; set; } = -1;

    public ChrMotionData[] moDat = [new()];

    /// <summary>A pose and the number that belongs to it. With a fadeTime a lasting pose before it goes on.</summary>
    public record struct ChrMotionData(string moName = Number, int setNum = 0, float fadeTime = 0, float wait = 0)
    {
        /// <summary>
        /// Without this, new() would give a zeroed struct whose moName is null instead of the
        /// defaults above.
        /// </summary>
        public ChrMotionData() : this(Number) { }

        public static ChrMotionData Read(StepTable row)
        {
            // Read first because a line begins with the wait, while the record takes it last.
            var wait = row.Number();
            return new ChrMotionData(row.Word(Number), (int)row.Number(), row.Number(), wait);
        }
    }

    protected override void Prepare()
    {
        moDat = StepTable.Read(Text, ChrMotionData.Read) ?? [.. moDat];
        isReqEnd = new bool[moDat.Length];
        for (var i = 0; i < moDat.Length; i++)
            moDat[i].wait += StartDelay;
        keepAnimator = FighterObjects.AnimatorOf(moChr != -1 ? moChr : EffectManager.btlEffectContext.nowActChrObjIdx);
    }

    protected override bool StopsWithAll => true;

    /// <summary>
    /// Busy until the last step is struck; it does not wait for the pose to play out.
    /// </summary>
    public override bool IsBusy => keepAnimator.Exists() && HasOpen(isReqEnd);

    protected override void Step()
    {
        for (var i = 0; i < moDat.Length; i++)
            if (!isReqEnd[i] && IsReached(actTime, moDat[i].wait))
                Strike(i, moDat[i]);
    }

    void Strike(int i, in ChrMotionData step)
    {
        isReqEnd[i] = true;
        if (!keepAnimator.Exists())
            return;
        // Each step comes here once, just after its wait, so a fadeTime longer than that small lag
        // leaves the earlier pose on. Struck at 0.41 with wait 0.4, a fadeTime of 0 clears it and
        // one of 0.1 does not.
        if (delMotionName.Length > 0 && IsReached(actTime - step.wait, step.fadeTime))
            keepAnimator.SetBool(Animator.Hash(delMotionName), false);
        // Reset and names that the table lacks change no pose; they only renew the speed below.
        if (step.moName != SpeedOnly && Array.IndexOf(GDAT.anime_name_tbl, step.moName) is >= 0 and var known)
            switch (GDAT.anime_type_tbl[known])
            {
                case TYPE_TRIGGER:
                    keepAnimator.SetTrigger(Animator.Hash(step.moName));
                    break;
                case TYPE_BOOL:
                    keepAnimator.SetBool(Animator.Hash(step.moName), true);
                    delMotionName = step.moName;
                    break;
                case TYPE_INT:
                    keepAnimator.SetInteger(Animator.Hash(Number), step.setNum);
                    break;
            }
        keepAnimator.Speed = gs.ply_speed;
    }
}
