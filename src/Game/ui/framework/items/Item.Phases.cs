namespace RoREZ.Utility;

/// <summary>Packs what an item screen is opened with into its phase: view, use of the list, and perhaps an item.</summary>
public static partial class Item
{
    /// <summary>Twelve bits that mean no item and no skill.</summary>
    const int Nothing = 0xFFF;

    const int Modes = 100;

    public static int ComposePhase(int mode, EItemView type) => (int)type + mode * Modes;

    public static EItemView DecomposePhase(int phase, out int mode)
    {
        mode = phase / Modes;
        return (EItemView)(phase % Modes);
    }

    /// <summary>With an item, below 0 for none, and the tab of the battle's list that it belongs to.</summary>
    public static int ComposePhase(int mode, EItemView type, int itemId)
        => ComposePhase(mode, type) | (itemId < 0 ? Nothing << 16 : Bridge.Menu.GetItemUseType(itemId) << 28 | itemId << 16);

    public static EItemView DecomposePhase(int phase, out int mode, out int itemId, out int itemUseType)
    {
        var item = phase >>> 16;
        (itemId, itemUseType) = item == Nothing ? (-1, 0) : (item & Nothing, item >> 12);
        return DecomposePhase(phase & 0xFFFF, out mode);
    }
}
