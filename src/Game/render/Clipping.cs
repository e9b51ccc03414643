/// <summary>The rectangle that drawing is cut to, and a stack of earlier ones.</summary>
public partial class gameSystem
{
    public int clip_x, clip_y, clip_w, clip_h, save_clip_idx;
    public bool clip_enable_flg = true;

    void SetWholeScreenClip() => setClip2(-screen_ofx - VirtualScreen.Margin, -screen_ofy, screen_width + 2 * VirtualScreen.Margin, screen_height);

    public void setClip2(int x, int y, int sx, int sy) => (clip_x, clip_y, clip_w, clip_h) = (x, y, sx, sy);

    /// <summary>Sets the clip rectangle as far as it lies on the screen.</summary>
    public void setClip(int x, int y, int sx, int sy)
    {
        int left = -screen_ofx - VirtualScreen.Margin, top = -screen_ofy, end = screen_width + 2 * VirtualScreen.Margin;
        (clip_x, clip_y) = (Math.Max(x, left), Math.Max(y, top));
        clip_w = Math.Min(x + sx, end) - clip_x;
        clip_h = Math.Min(y + sy, end) - clip_y;
    }

    public void setClipPush()
    {
        if (save_clip_idx >= save_clip.Length)
            return;
        var saved = save_clip[save_clip_idx++];
        (saved[0], saved[1], saved[2], saved[3]) = (clip_x, clip_y, clip_w, clip_h);
    }

    public void setClipPop()
    {
        if (save_clip_idx <= 0)
            return;
        var saved = save_clip[--save_clip_idx];
        setClip(saved[0], saved[1], saved[2], saved[3]);
    }
}
