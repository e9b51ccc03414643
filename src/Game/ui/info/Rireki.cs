namespace RoREZ.Info;

/// <summary>The last messages, the oldest first.</summary>
public sealed class Rireki
{
    public int GetRirekiMax() => InfoCore.app.scr_keep_msg_idx;
    public List<string> GetRirekiText() => InfoCore.gs.GetRirekiText(InfoCore.app);

    /// <summary>1 where a line begins with who speaks.</summary>
    public List<short> GetRirekiNameIdx() => InfoCore.gs.GetRirekiNameIdx(InfoCore.app);
    public void RirekiImageSet(int index) { }
    public void RirekiImageRelease() { }
}
