using System.Numerics;
using DollSystem;
using Valtena.Engine;

/// <summary>A shadow that follows one of a fighter's bones over the ground.</summary>
public class BoneStalkerXZ : Component
{
    Transform? tagBoneTrans;

    /// <summary>How far beside the bone, and how high above the ground.</summary>
    public float ofsx { get; set; }
    public float ofsy { get; set; } = 0.025f;
    public float ofsz { get; set; }

    /// <summary>For a while it stands so much further beside.</summary>
    public float Aside { get; set; }

    /// <summary>Only its depth follows.</summary>
    public bool PosZChgOnly { get; set; }

    protected virtual bool IsFollowing => true;

    /// <summary>Follows a bone, and is there at once.</summary>
    public void boneTransSet(Transform? trans)
    {
        tagBoneTrans = trans;
        Follow();
    }

    public void boneTransRelease() => tagBoneTrans = null;

    protected override void OnAfterFrame()
    {
        if (IsFollowing)
            Follow();
    }

    void Follow()
    {
        if (!FighterObjects.IsThere(tagBoneTrans))
            return;
        var (bone, own) = (tagBoneTrans!.Position, Transform.Position);
        Transform.Position = PosZChgOnly ? own with { Z = bone.Z + ofsz } : new Vector3(bone.X + ofsx + Aside, ofsy, bone.Z + ofsz);
    }
}

/// <summary>The shadow of a doll. Outside of battles an empty doll leaves it where it is.</summary>
public sealed class DollStalker : BoneStalkerXZ
{
    /// <summary>The character whose doll it is; -1 for nobody's.</summary>
    public int m_MasterChr { get; set; } = -1;

    public void StalkerChrSet(int chrID) => m_MasterChr = chrID;

    protected override bool IsFollowing => m_MasterChr == -1 || DollCtrl.btlInRun || DollCtrl.GetBattery(m_MasterChr) > 0;
}
