using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>A type for the whole party.</summary>
public sealed class SakusenCustom
{
    public SakusenCustom() => SetSakusenChangeIndex(0);

    public void SetSakusenChangeIndex(int index) => app.sakuse_change_idx = index;
}
