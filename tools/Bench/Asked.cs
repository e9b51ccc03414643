namespace Valtena.Bench;

/// <summary>The numbers that stand behind a measure's name: "./bench Group 157".</summary>
static class Asked
{
    public static int[] Numbers { get; set; } = [];
}
