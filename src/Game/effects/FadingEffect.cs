using Valtena.Engine;

/// <summary>An effect over the picture that comes and goes within some frames. A new order takes the place of the one under way.</summary>
public abstract class FadingEffect(string shader, int order) : PictureEffect(shader, order)
{
    float from, to;
    int time, count;
    bool ends;

    /// <summary>0 when nothing is seen of it.</summary>
    protected abstract float Strength { get; set; }

    protected void Fade(float start, float next, int frames, bool endsAfter)
    {
        Enabled = true;
        (from, to, time, count, ends) = (start, next, frames, 0, endsAfter);
        Strength = frames > 0 ? start : next;
        if (frames <= 0 && endsAfter)
            Enabled = false;
    }

    protected override void OnFrame()
    {
        if (count < time)
            Strength = float.Lerp(from, to, ++count / (float)time);
        else if (ends)
            Enabled = false;
    }

    protected override void Draw(DrawList list, Camera camera)
    {
        if (Strength <= 0)
            return;
        Material.SecondTexture ??= Clouds.Picture;
        Prepare(Material);
        Lay(list, camera.Target);
    }

    protected virtual void Lay(DrawList list, Texture? target) => list.FullScreen(Material, target);

    protected abstract void Prepare(Material material);
}
