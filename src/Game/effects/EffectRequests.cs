using System.Numerics;

/// <summary>The battle's way to its effects: fighters and areas become places, frames become seconds, skills the effects that they are made of.</summary>
public partial class gameSystem
{
    /// <summary>Begins a single effect on a target (fighter + 1, 0 for nobody) after some frames. Answers its number, -1 when there is none.</summary>
    /// <param name="epos">In hundredths of a unit.</param>
    /// <param name="mo_flg">Not 0: it moves figures and the camera, too.</param>
    public int efe_req(GameLib app, int efe_no, Vector3 epos, int tagIdx, int wait, int mo_flg) => -1; // later:

    /// <summary>Begins all effects of a skill or item: from 5100 on the skills, then the items. Answers the number of the last one, or -1.</summary>
    /// <param name="area">The area that was aimed at, 0 to 17.</param>
    /// <param name="isHaniChg">The skill reaches further than usual.</param>
    public int ani_link_req(GameLib app, int ani_no, Vector3 epos, int tagIdx, int wait, int area, int mo_flg, bool isHaniChg) => -1; // later:

    /// <summary>Puts efe_pos to the middle of a fighter's figure, if the effect belongs there; else answers 0.</summary>
    public int efe_pos_hosei_chk(GameLib app, int idx, int efe_no) => 0; // later:
}
