// What others need of the battle. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>Lets go of the 3D objects of battle or field during a pause.</summary>
    public void SuspendObjDataRelease(GameLib app) { } // later: releases them

    public void ResumeObjDataReset(GameLib app) { } // later: builds them again

    /// <summary>Loads the model of a place of the party; 1 when it is there already, else 2.</summary>
    public void BtlPlyObjLoad(GameLib app, int idx, int read_mode) { } // later: loads it

    /// <summary>Colour and opacity of a 3D object.</summary>
    public void g3d_col_set(GameLib app, int objIdx, float r, float g, float b, float alpha) { } // later: colours its materials

    /// <summary>The 3D objects of a fighter and of its shadow.</summary>
    public int BtlChrObjIdxGet(GameLib app, int idx) => idx; // later: by party, enemies and guests
    public int BtlChrObjIdxGetKage(GameLib app, int idx) => idx + 45; // later: by party, enemies and guests
}
