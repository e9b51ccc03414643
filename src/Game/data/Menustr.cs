namespace MENUSTR;

/// <summary>Texts of the menus: options, help, names, dialogs, missions and hints. Every table stands in the file of its topic.</summary>
public static partial class MSTR;
