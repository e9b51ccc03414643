namespace RoREZ;

public sealed partial class Bridge
{
    public static partial class SaveLoad
    {
        /// <summary>The finished game was saved, or the player does not want to.</summary>
        public static bool IsClearSaveEnd; // later: the save screen sets it
    }
}
