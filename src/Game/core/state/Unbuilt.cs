// What the core object needs of topics that are still to come. Each owner adds its part and takes the line here away.

namespace RoREZ.Info
{
    /// <summary>The farm as the screens see it.</summary>
    public partial class Hatake; // later: the farm's model fills it
}
