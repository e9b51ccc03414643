/// <summary>Where each kind of skill begins. It goes on up to the next.</summary>
public static class SkillNumbers
{
    public const int RareMagic = 32;
    public const int Passives = 39;
    public const int OwnSkills = 81;
    public const int DollSkills = 123;
    public const int NotInUse = 144; // up to the enemies'
    public const int EnemySkills = 187;
}
