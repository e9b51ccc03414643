// What the core object needs of topics that are still to come. Each owner adds its part and takes the line here away.

namespace RoREZ.Info
{
    /// <summary>The farm as the screens see it.</summary>
    public partial class Hatake; // later: the farm's model fills it

    public partial class Item
    {
        /// <summary>One result of a cooking.</summary>
        public partial class CookingData; // later: the item model fills it
    }
}
