namespace ITEMSTR;

/// <summary>Texts of items, skills, enemy skills and dolls. Every table stands in the file of its topic.</summary>
public static partial class ISTR;
