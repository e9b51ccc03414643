namespace GDATA;

/// <summary>The fixed numbers, names and small records that the rules of the game read. Every table stands in the file of its topic.</summary>
public static partial class GDAT;
