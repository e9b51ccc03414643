using System.Numerics;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public sealed class UtilTests
{
    [Fact]
    public void Texts_are_put_together()
    {
        Assert.Equal("(ver.1.0.3)", StringUtils.Format("(ver.{0})", "1.0.3"));
        Assert.Equal("data07.bin", StringUtils.Format("{0}{1, 2:d2}.{2}", "data", "07", "bin"));
        Assert.Equal("data 7.bin", StringUtils.Format("{0}{1, 2:d2}.{2}", "data", 7, "bin"));
        Assert.Equal("{12}  |3", StringUtils.Format("{{{0}{1}}}{2,-2}|{3}", 1, 2L, "", 3));
        Assert.Equal(["007", "1234", "00"], new[] { 7.ZeroFill(3), 1234.ZeroFill(3), 0.ZeroFill(2) });
        Assert.Equal(["-３０５", "０", "４２"], new[] { -305, 0, 42 }.Select(uGUIObjectUtility.Em));
        Assert.Throws<FormatException>(() => uGUIObjectUtility.Em("4a", false));
    }

    [Fact]
    public void The_first_of_the_largest_is_found()
    {
        Assert.Equal("bb", new[] { "a", "bb", "cc", "d" }.MaxBy(text => text.Length));
        Assert.Throws<InvalidOperationException>(() => Array.Empty<string>().MaxBy(text => text.Length));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 1.5625)]
    [InlineData(4, 5)]
    [InlineData(9, 10)]
    public void Points_glide_slowly_at_both_ends(float count, float x)
        => Assert.Equal(x, uGUIObject.EaseInOut(Vector3.Zero, new Vector3(10, 0, 0), count, 8).X);

    [Fact]
    public void Kept_pictures_are_found_by_kind_while_they_live()
    {
        var drawn = Texture.CreateTarget(2, 2);
        ResourceTextureGpu2xLoader.TextureCache["key"] = drawn;
        bool Found(bool useCache, bool isTarget) => ResourceTextureGpu2xLoader.TryGetCached("key", out var texture, useCache, isTarget) && texture == drawn;

        Assert.Equal((true, false, false), (Found(true, true), Found(false, true), Found(true, false)));
        drawn.Dispose();
        Assert.False(Found(true, true));
        Statics.ResetAll();
        Assert.Empty(ResourceTextureGpu2xLoader.TextureCache);
    }

    [Fact]
    public void A_component_is_copied_without_its_name()
    {
        using var engine = new Runtime(new NullBackend(), new ResourceStore(""), new PlayerFiles(""));
        var model = new SceneObject("model").Add<Camera>();
        (model.Size, model.Enabled) = (12, false);
        var copy = new SceneObject("copy").AddComponent(model);
        Assert.Equal((12, false, "copy"), (copy.Size, copy.Enabled, copy.Name));

        model.Transform.LocalPosition = Vector3.One;
        Assert.Equal((12, Vector3.Zero), (uGUIObject.Create<Camera>(model.Object)!.Size, uGUIObject.Create<Camera>(model.Object)!.Transform.Position));
        Assert.Null(uGUIObject.Create<AudioSource>(model.Object));
    }
}
