namespace Valtena.Engine.Tests;

public sealed class ResourceStoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("valtena-resources-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_picture_is_read_once_and_again_after_somebody_destroyed_it()
    {
        var drawn = new Texture(2, 1);
        drawn.Pixels[7] = drawn.Pixels[4] = 255;
        File.WriteAllBytes(Path.Combine(folder, "flag@2x.png"), PictureFile.EncodePng(drawn));
        var store = new ResourceStore(folder);

        var flag = store.LoadTexture("flag")!;
        Assert.Same(flag, store.LoadTexture("flag"));
        Assert.Equal((2, 1, 2f), (flag.Width, flag.Height, flag.Scale));
        Assert.Equal(drawn.Pixels, flag.Pixels);

        flag.Dispose();
        flag = store.LoadTexture("flag")!;
        flag.Prepare();
        Assert.Equal(drawn.Pixels, flag.Pixels);
    }

    [Fact]
    public void A_file_that_is_no_picture_or_ends_in_its_middle_does_not_stop_the_game()
    {
        File.WriteAllText(Path.Combine(folder, "text.png"), "no picture");
        var noise = new Texture(64, 64);
        new Random(1).NextBytes(noise.Pixels);
        var whole = PictureFile.EncodePng(noise);
        File.WriteAllBytes(Path.Combine(folder, "half.png"), whole[..(whole.Length / 2)]);
        var store = new ResourceStore(folder);

        Assert.Null(store.LoadTexture("text"));
        Assert.Equal(64 * 64 * 4, store.LoadTexture("half")!.Pixels.Length);
    }
}
