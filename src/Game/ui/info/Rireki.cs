using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The last messages, the oldest first.</summary>
public sealed class Rireki
{
    public int GetRirekiMax() => app.scr_keep_msg_idx;
    public List<string> GetRirekiText() => gs.GetRirekiText(app);

    /// <summary>1 where a line begins with who speaks.</summary>
    public List<short> GetRirekiNameIdx() => gs.GetRirekiNameIdx(app);
    public void RirekiImageSet(int index) { }
    public void RirekiImageRelease() { }
}
