namespace Valtena.Bench;

/// <summary>The numbers that stand behind a measure's name: "./bench Group 157".</summary>
static class Asked
{
    public static int[] Numbers { get; set; } = [];

    /// <summary>Where those enemies live whose areas are asked for ("./bench WayToLamp 28 29"); otherwise the places of the first act.</summary>
    public static IEnumerable<Stop> Places => Numbers.Length > 0 ? Road.Stops.Where(static stop => Numbers.Contains(stop.Area)) : Road.FirstActPlaces;
}
