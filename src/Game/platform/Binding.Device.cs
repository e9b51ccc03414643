using Valtena.Engine;

/// <summary>What the game may ask about its device, and what a computer does not have: other programs of the publisher.</summary>
public static partial class Binding
{
    /// <summary>The folder of the saved games.</summary>
    public static string get_mem_path() => Runtime.Current.Files.Folder + "/";

    public static string get_package_name() => "valtena";

    public static string model_name_get() => gameSystem.get_device_model();

    /// <summary>The version as one number: 123 for 1.2.3.</summary>
    public static int GetVersionCode()
        => typeof(Binding).Assembly.GetName().Version is { } version ? version.Major * 100 + version.Minor * 10 + Math.Max(version.Build, 0) : 0;

    public static string ver_str_get() => VersionText(GetVersionCode());

    internal static string VersionText(int code) => $"{code / 100}.{code % 100 / 10}.{code % 10}";

    public static bool isEnglishMode() => false;

    /// <summary>The game needs no network, so nothing is ever missing.</summary>
    public static bool netWorkCheck() => true;

    // Other programs of the publisher
    public static bool galaxy_chk() => false;
    public static string? get_sdcard_path() => null;
    public static bool sdcard_read_chk() => false;
    public static long get_used_heap(long[] ret_data) => 0;
}
