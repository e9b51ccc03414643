using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The pages of help.</summary>
public sealed class Help
{
    public int HelpMax => HelpNameList.Count;
    public List<string> HelpNameList { get; } = [.. MENUSTR.MSTR.help_head];
    public List<string> GetHelpText(int index) => [.. MENUSTR.MSTR.help[index]];
    public static void HelpImagePrepare(int idx) => gameSystem.HelpImagePrepare(idx);
    public void HelpImageSet(int idx) => gs.HelpImageSet(app, idx);
    public void HelpImageRelease() => gs.HelpImageRelease(app);

    public string GetHelpTextData(string str, out Sprite? sprite, ref Color color, out int ofx, out int alignment)
        => gs.GetHelpTextData(app, str, out sprite, ref color, out ofx, out alignment);
}
