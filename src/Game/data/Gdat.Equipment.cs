using DollSystem;
using Valtena.Game.Data;

namespace GDATA;

/// <summary>What weapons, armour, accessories and chips do for their wearer, and the slots that they go into.</summary>
public static partial class GDAT
{
    /// <summary>[weapon - 60]: attack.</summary>
    public static readonly short[] wep_str_tbl = Table.List<short>(Each.Weapon);

    /// <summary>[armour - 190]: defence.</summary>
    public static readonly short[] amr_def_tbl = Table.List<short>(Each.Armour);

    /// <summary>[item - 60]: percent on top of max HP, max GP, STR, VIT, INT, MND, SPD.</summary>
    public static readonly short[][] equ_up_stat_tbl = Table.Rows<short>(Each.Gear, 7);

    /// <summary>[item - 60]: pairs of effect code and amount; code 0 is none.</summary>
    public static readonly short[][] soubi_kouka_tbl = Table.Rows<short>(Each.Gear, 2..);

    /// <summary>[equipment chip - 333]: what the chip does for the doll.</summary>
    public static readonly DollEffectDataTbl[] chip_soubi_kouka_tbl = Table.Records(Each.EquipmentChip, ReadChipEffects);

    /// <summary>[accessory - 243]: element group that the wearer may use; 9 is all four, -1 none.</summary>
    public static readonly short[][] ring_zoku_tbl = Table.Rows<short>(.., 1);

    /// <summary>[accessory - 243]: highest skill rank of that group.</summary>
    public static readonly short[][] ring_limit_tbl = Table.Rows<short>(.., 1);

    /// <summary>[slot]: variable of character 0's item in style 0; the other characters follow it.</summary>
    public static readonly short[] soubi_idx_tbl = Table.List<short>(Each.GearSlot);

    /// <summary>The same in style 1.</summary>
    public static readonly short[] soubi_idx_tbl2 = Table.List<short>(Each.GearSlot);

    /// <summary>The same in style 2.</summary>
    public static readonly short[] soubi_idx_tbl3 = Table.List<short>(Each.GearSlot);

    /// <summary>[slot]: variable of character 0's parameter record in style 0, 0 for slots without one.</summary>
    public static readonly short[] soubi_param_tbl = Table.List<short>(Each.GearSlot);

    /// <summary>The same in style 1.</summary>
    public static readonly short[] soubi_param_tbl2 = Table.List<short>(Each.GearSlot);

    /// <summary>The same in style 2.</summary>
    public static readonly short[] soubi_param_tbl3 = Table.List<short>(Each.GearSlot);

    /// <summary>[slot]: kind of the slot.</summary>
    public static readonly sbyte[] soubi_type_tbl = Table.List<sbyte>(Each.GearSlot);

    /// <summary>[slot kind]: category bits of the items that go into it.</summary>
    public static readonly short[] item_type_tbl = Table.List<short>(7);

    static DollEffectDataTbl ReadChipEffects(TableRow row)
    {
        var effects = new List<DollEffectData>();
        while (!row.AtEnd)
            effects.Add(new DollEffectData(row.Next<DollEffect>(), row.Next<short>()));
        return new DollEffectDataTbl(effects.ToArray());
    }
}
