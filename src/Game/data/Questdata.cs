namespace QUESTDATA;

/// <summary>Quests: their texts, order, conditions, rewards and places. Every table stands in the file of its topic.</summary>
public static partial class QDAT;
