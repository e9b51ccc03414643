namespace RoREZ;

/// <summary>
/// Leads from the name of a screen or dialog to its view and controller. Every screen adds itself, in its own file:
/// <code>[ModuleInitializer] internal static void Register() => ScreenRegistry.Add("Option00", () => new Option00_View(), () => new Option00_Controller());</code>
/// When it needs more than layer 0 and phase 0 to be looked at, it adds how it is opened: <c>() => [new(1) { Layer = 3 }]</c>.
/// </summary>
public static class ScreenRegistry
{
    static readonly Dictionary<string, (Func<ViewBase> View, Func<ControllerBase> Controller, Func<ScreenOpening[]>? Openings)> screens = [];

    /// <summary>The names of all screens that are there.</summary>
    public static IReadOnlyCollection<string> Stems => screens.Keys;

    /// <summary>The stem is the screen's name in <see cref="Config.EPrefab"/> or <see cref="Config.EDialog"/>, or one of its own.</summary>
    /// <param name="openings">Ways to open it that are worth a look, the usual one first.</param>
    public static void Add(string stem, Func<ViewBase> view, Func<ControllerBase> controller, Func<ScreenOpening[]>? openings = null)
        => screens.Add(stem, (view, controller, openings));

    /// <summary>Takes away what a test has put in the place of a screen.</summary>
    internal static void Remove(string stem) => screens.Remove(stem);

    public static bool Has(string stem) => screens.ContainsKey(stem);

    public static ViewBase MakeView(string stem) => screens[stem].View();

    public static ControllerBase MakeController(string stem) => screens[stem].Controller();

    public static IEnumerable<ScreenOpening> Openings(string stem)
        => (screens[stem].Openings?.Invoke() ?? [new ScreenOpening()]).Select(opening => opening with { Name = stem });
}
