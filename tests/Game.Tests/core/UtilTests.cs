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
    public void Pictures_are_enlarged_once_and_kept()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        var small = new Texture(2, 1);
        small.Pixels.AsSpan().Fill(255);
        small.Pixels.AsSpan(4, 3).Clear(); // white, black
        File.WriteAllBytes(Path.Combine(folder, "small.png"), PictureFile.EncodePng(small));
        var store = new ResourceStore(folder);
        using var engine = new Runtime(new NullBackend(), store, new PlayerFiles(folder));

        var large = ResourceTextureGpu2xLoader.LoadUpscaled(store, "small", 3, UpscaleFilter.Point)!;
        Assert.Equal((6, 3, 3f), (large.Width, large.Height, large.Scale));
        Assert.Equal([255, 255, 255, 0, 0, 0], Enumerable.Range(6, 6).Select(pixel => large.Pixels[pixel * 4]));
        var same = ResourceTextureGpu2xLoader.LoadSuperSampled(store, "small", 0, UpscaleFilter.Bilinear)!;
        Assert.Equal((2, 1, 1f), (same.Width, same.Height, same.Scale));
        Assert.InRange(same.Pixels[0], 180, 254);
        foreach (var factor in new[] { 2, 3, 6 }) // equal pixels have themselves as their mean
            Assert.Equal(small.Pixels, ResourceTextureGpu2xLoader.SuperSample(small, factor, UpscaleFilter.Point, DownscaleFilter.BoxAverage).Pixels);
        Assert.Equal(small.Pixels, ResourceTextureGpu2xLoader.SuperSample(small, 2, UpscaleFilter.Point).Pixels);
        Assert.Equal([128, 128, 128, 255], small.Resample(2, 2, Filter.Sharp).Average(2).Pixels);
        Assert.Equal(["small.png"], store.Names);

        Assert.Same(large, Meanwhile("small", useCache: true));
        Assert.Same(same, Meanwhile("small", useCache: true, isSmoothed: true));
        Assert.Equal(same.Pixels, Meanwhile("small", useCache: false, isSmoothed: true)!.Pixels);
        Assert.Equal(large.Pixels, Meanwhile("small", useCache: false)!.Pixels);
        Assert.Null(Meanwhile("none", useCache: true));
        ResourceTextureGpu2xLoader.ClearCache();
        Assert.True(large.IsDestroyed);
        Assert.NotSame(large, Meanwhile("small", useCache: true));
        Directory.Delete(folder, true);

        Texture? Meanwhile(string name, bool useCache, bool isSmoothed = false)
        {
            Texture? made = null;
            var task = engine.Tasks.Start(null, isSmoothed
                ? ResourceTextureGpu2xLoader.LoadSuperSampledAsync(store, name, 2, UpscaleFilter.Bilinear, texture => made = texture, useCache: useCache)
                : ResourceTextureGpu2xLoader.LoadUpscaledAsync(store, name, 3, UpscaleFilter.Point, texture => made = texture, useCache));
            while (!task.IsDone)
                engine.RunFrame();
            return made;
        }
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
