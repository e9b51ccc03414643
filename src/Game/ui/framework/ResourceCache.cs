using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace RoREZ;

/// <summary>
/// Finds the template of every screen and dialog by its number. The table of templates is a text: entries in quotes, screens
/// first, then one entry with "##" in it, then dialogs; everything outside quotes is a remark.
/// </summary>
public sealed class ResourceCache
{
    public const string RESOURCE_CACHE_PATH = "RoREZ/", CLASS_BASE = "RoREZ", CLASS_PREFIX = CLASS_BASE + ".";

    const string Table = RESOURCE_CACHE_PATH + "RoREZResourceCache_tbl", DriverTemplate = "driver/RoREZDriver", Divider = "##";

    static ResourceCache? m_Main;

    /// <summary>All entries, the divider too. Null until the table was read.</summary>
    static string[]? m_PrefabNameList;

    /// <summary>Place of the first dialog.</summary>
    static int m_DialogListTop;

    readonly ScreenTemplate m_Driver = new(DriverTemplate);
    ScreenTemplate?[] m_PrefabList = [];
    ScreenTemplate?[] m_DialogList = [];

    ResourceCache() { }

    public static ResourceCache Main
    {
        get
        {
            Load();
            return m_Main!;
        }
    }

    /// <summary>True from the first step of the preloading on.</summary>
    public static bool IsInitDone => m_Main != null;

    public static ScreenTemplate Driver => Main.m_Driver;

    public static void Load()
    {
        m_Main ??= new ResourceCache();
        uGUIObject.Templates ??= new TemplateStore(Runtime.Current.Resources);
        if (m_PrefabNameList != null || Runtime.Current.Resources.LoadText(Table) is not { } text)
            return;
        m_PrefabNameList = ExtractQuotedStrings(text);
        var divider = Array.FindIndex(m_PrefabNameList, static entry => entry.Contains(Divider));
        var screens = divider < 0 ? m_PrefabNameList.Length : divider;
        m_DialogListTop = divider + 1;
        m_Main.m_PrefabList = new ScreenTemplate?[screens];
        m_Main.m_DialogList = new ScreenTemplate?[divider < 0 ? 0 : m_PrefabNameList.Length - m_DialogListTop];
    }

    /// <summary>What stands between each pair of quotes. A text that is never closed is none.</summary>
    public static string[] ExtractQuotedStrings(string text)
    {
        var parts = text.Split('"');
        var entries = new string[(parts.Length - 1) / 2];
        for (var i = 0; i < entries.Length; i++)
            entries[i] = parts[i * 2 + 1];
        return entries;
    }

    public static ScreenTemplate? GetGUI(EPrefab screen) => Find(Main.m_PrefabList, (int)screen, 0);

    public static ScreenTemplate? GetDialog(EDialog dialog) => Find(Main.m_DialogList, (int)dialog, m_DialogListTop);

    static ScreenTemplate? Find(ScreenTemplate?[] list, int index, int top)
    {
        if ((uint)index >= (uint)list.Length)
            return null;
        if (list[index] == null && PathOf(top + index) is var path && uGUIObject.Templates?.Has(path) == true)
            list[index] = new ScreenTemplate(path);
        return list[index];
    }

    static string PathOf(int entry) => m_PrefabNameList![entry].Replace(".prefab", "");

    public static string GetViewClass(EPrefab screen) => $"{CLASS_PREFIX}{screen}_View";

    public static string GetViewClass(EDialog dialog) => $"{CLASS_PREFIX}{dialog}_View";

    public static string GetControllerClass(EPrefab screen) => $"{CLASS_PREFIX}{screen}_Controller";

    public static string GetControllerClass(EDialog dialog) => $"{CLASS_PREFIX}{dialog}_Controller";

    /// <summary>Reads all templates ahead, one in two frames, so that opening a screen never stalls.</summary>
    public static IEnumerator<Wait> LoadAsync()
    {
        Load();
        yield return Wait.NextFrame;
        ScreenTemplate[] unread = [.. Unread()]; // before the wait, which takes another time in each game
        while (ScreenCode.IsCompiling)
            yield return Wait.NextFrame; // else the frames that build them would wait for code of theirs
        foreach (var template in unread)
        {
            yield return Wait.NextFrame;
            uGUIObject.Templates?.Preload(template.Path);
            yield return Wait.NextFrame;
        }
    }

    static IEnumerable<ScreenTemplate> Unread()
    {
        yield return Driver;
        for (var i = 0; i < Main.m_PrefabList.Length; i++)
            if (Main.m_PrefabList[i] == null && GetGUI((EPrefab)i) is { } screen)
                yield return screen;
        for (var i = 0; i < Main.m_DialogList.Length; i++)
            if (Main.m_DialogList[i] == null && GetDialog((EDialog)i) is { } dialog)
                yield return dialog;
    }
}
