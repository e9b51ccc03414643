/// <summary>The enemies' figures: which model stands where, in which of its colours.</summary>
public partial class gameSystem
{
    /// <summary>Loads the model of an enemy that stands on an area; idx is the fighter.</summary>
    public void BtlEmyObjLoad(GameLib app, int idx, int area) { } // later:

    /// <summary>Loads an enemy's model in one of its colours; object idx + 9.</summary>
    public void BtlEmyObjLoad(GameLib app, int model, int variant, int idx, int mode) { } // later:

    /// <summary>Colour and edges of an enemy's figure: a row of emyColerTbl.</summary>
    public void BtlEmyShaderParameterInit(GameLib app, int objIdx, int tblIdx, int colNo) { } // later:

    /// <summary>Shows how far an enemy has dissolved, from 0 to 1.</summary>
    public void BtlEmyDissolve(GameLib app, int objIdx, float level) { } // later:
}

public partial class GSYS
{
    /// <summary>Takes the textures off the materials of a 3D object.</summary>
    public static void material_del_tex(int slot, bool isNameCheck) { } // later: takes them off
}
