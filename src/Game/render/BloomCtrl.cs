using Valtena.Engine;

namespace BloomProc;

/// <summary>The glow around what is bright on a map or in a battle.</summary>
public sealed class BloomCtrl : PictureEffect
{
    /// <summary>The glow is made from a picture of this height: it is soft anyway, and equally wide in every window.</summary>
    const int SmallHeight = 80;

    static readonly Color noMore = new(0, 0, 0);

    readonly Texture small = Texture.CreateTarget(1, 1, "glow");
    readonly Material brightParts = new("glow-bright"), across = new("glow-blur"), down = new("glow-blur");

    /// <summary>Colour of the glow, and what the time of day adds to it.</summary>
    public Color add_col = Color.White, add_col_plus = noMore;

    /// <summary>Power of the colour, and what is added to it.</summary>
    public float col_pow = 1, col_pow_add;

    /// <summary>Strength of the glow.</summary>
    public float bloom_pow;

    public bool bloom_on, all_stop;

    public BloomCtrl() : base(Material.Picture, 0)
    {
        Material.Texture = small;
        across.Set("across", 1);
        across.Set("light", Color.White);
    }

    /// <summary>Black stands for no colour of its own: white.</summary>
    public void SetBloomColor(Color col) => add_col = (col.R, col.G, col.B) == (0, 0, 0) ? Color.White : col;

    public void SetBloomAddColor(Color col) => add_col_plus = col;

    public void SetBloomColorPower(float pow) => col_pow = pow;

    public void SetBloomColorAddPower(float pow) => col_pow_add = pow;

    public void SetBloomPower(float pow) => bloom_pow = pow;

    public void BloomSet(bool mode) => bloom_on = mode;

    public void BloomReset()
    {
        (col_pow, col_pow_add, bloom_pow, bloom_on) = (1, 0, 0, false);
        (add_col, add_col_plus) = (Color.White, noMore);
    }

    public void stop() => all_stop = true;

    public void start() => all_stop = false;

    /// <summary>A wide glow in the full colour and a narrow one, which is a little weaker.</summary>
    Color Light()
    {
        var power = col_pow + col_pow_add;
        var strength = bloom_pow * (1.5f * (power + 0.1f) + power);
        return new Color((add_col.R + add_col_plus.R) * strength, (add_col.G + add_col_plus.G) * strength, (add_col.B + add_col_plus.B) * strength);
    }

    protected override void Draw(DrawList list, Camera camera)
    {
        if (all_stop || !bloom_on || bloom_pow <= 0)
            return;
        var picture = camera.Target ?? Runtime.Current.Display.Frame;
        small.Resize(SmallHeight * picture.Width / picture.Height, SmallHeight);
        brightParts.Texture = picture;
        down.Set("light", Light());
        list.FullScreen(brightParts, small);
        list.FullScreen(across, small);
        list.FullScreen(down, small);
        base.Draw(list, camera);
    }
}
