/// <summary>
/// Who keeps 3D objects in which slot (GSYS.cobj3d_tbl). Battles use them all; outside of battles screens borrow some.
/// </summary>
public static class ModelSlot
{
    public const int Party = 0; // + character (0 to 5); called fighters stand at their place (up to 8)
    public const int Enemies = 9; // + enemy (0 to 11)
    public const int Leaving = 21; // + place: who makes room for a called fighter
    public const int LeavingShadows = 30; // + place
    public const int Dolls = 39; // + character
    public const int Shadows = 45; // + character, or the place of a called fighter
    public const int DollShadows = 54; // + character
    public const int EnemyShadows = 60; // + enemy
    public const int Stage = 72;
    public const int Textures = 100; // + slot: number of its texture

    // Outside of battles
    public const int GachaHost = 7;
    public const int ShownInMenu = 9; // a doll, or an enemy of the bestiary
}
