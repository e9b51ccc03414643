/// <summary>What a program may do only after the player has allowed it.</summary>
public interface IPermissions
{
    /// <summary>Of the system: later versions ask otherwise.</summary>
    int Version { get; }

    bool IsGranted(string permission);

    /// <summary>The player answers outside the game, which pauses meanwhile.</summary>
    void Ask(params string[] permissions);

    /// <summary>The player has refused it, and should be told what it is good for.</summary>
    bool WantsExplanation(string permission);

    /// <summary>Opens the page on which the player can allow it after all.</summary>
    void OpenSettings();
}

/// <summary>Permissions to keep pictures where other programs find them. Where nobody has to be asked all of them are there.</summary>
public static class RuntimePermissionHelper
{
    public const string Read = "android.permission.READ_EXTERNAL_STORAGE", Write = "android.permission.WRITE_EXTERNAL_STORAGE";

    static readonly string[] both = [Read, Write];

    /// <summary>Runs once, when the player comes back to the game.</summary>
    public static Action? RequestedAction { get; set; }

    static int Version => Binding.Platform.Permissions?.Version ?? 0;

    /// <summary>Null where it has allowed everything before the game runs.</summary>
    static IPermissions? Asking => IsAndroidMOrGreater() ? Binding.Platform.Permissions : null;

    /// <summary>The player is asked while the game runs, and no longer when it is installed.</summary>
    public static bool IsAndroidMOrGreater() => Version > 22;

    /// <summary>There is only one answer for reading and writing.</summary>
    public static bool IsAndroidO() => Version > 24;

    public static bool IsAndroid10() => Version > 28;

    public static bool HasPermission(string permission) => Asking is not { } system || Array.TrueForAll(Together(permission), system.IsGranted);

    public static void RequestPermission(params string[] permissions) => Asking?.Ask(Together(permissions));

    static string[] Together(params string[] permissions) => IsAndroidO() ? both : permissions;

    /// <summary>To ask once more makes sense.</summary>
    public static bool shouldShowRequestPermissionRationale()
        => Asking is not { } system || HasPermission(Write) || system.WantsExplanation(Write);

    public static void OpenApplicationSetting() => Binding.Platform.Permissions?.OpenSettings();
}
