namespace RoREZ.Elements;

/// <summary>What a member suffers or enjoys in battle, in the order of its pictures: ten changes of values, then conditions.</summary>
public enum ConditionType
{
    NONE = -1,
    ATK_UP, DEF_UP, INT_UP, SPD_UP, MVIT_UP,
    ATK_DOWN, DEF_DOWN, INT_DOWN, SPD_DOWN, MVIT_DOWN,

    // Resistance against the four conditions that follow.
    TAISEI_POISON, TAISEI_MAHI, TAISEI_SLEEP, TAISEI_KURAYAMI,
    POISON, MAHI, SLEEP, KURAYAMI,

    HIRUMI, DAM_UP, REFLECT, DAM_DOWN, CHOUHATU, MUKOU, REGENERATION, ALL_DAM_UP, KAIHI, ALL_TAISEI, BDAM_UP, MDAM_UP, FUKKATU, EXMUKOU,
}
