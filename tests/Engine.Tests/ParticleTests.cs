using System.Numerics;

namespace Valtena.Engine.Tests;

public sealed class ParticleTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    static ParticleSystem Add(Action<ParticleSystem> set)
    {
        var particles = (ParticleSystem)new SceneObject("particles").Add(new ParticleSystem { Sprite = new Sprite(new Texture(8, 8), new Rect(0, 0, 8, 8)) });
        set(particles);
        return particles;
    }

    [Theory]
    [InlineData(1, "0 0 3 3 3 0 0")] // two frames of delay, three of life
    [InlineData(2, "0 3 3 0")]
    [InlineData(0, "0 0 0 0")]
    public void Particles_count_frames_at_their_own_speed(float speed, string counts)
    {
        var particles = Add(system => (system.PlaybackSpeed, system.Delay, system.Burst, system.Life) = (speed, 2 / 60f, Curve.Parse("3"), new Vector2(3 / 60f)));
        Assert.Equal(counts, string.Join(' ', counts.Split(' ').Select(_ =>
        {
            game.Run();
            return particles.Count;
        })));
        Assert.Equal(speed == 0, particles.IsAlive);
    }

    [Fact]
    public void One_seed_gives_one_picture_and_a_steady_frame_allocates_nothing()
    {
        ParticleSystem[] systems = [.. new[] { 5, 5, 6 }.Select(seed => Add(system =>
        {
            (system.Seed, system.Rate, system.Duration, system.Loops, system.Life) = (seed, 120, 1, true, new Vector2(0.2f, 0.5f));
            (system.Speed, system.Gravity, system.Spin, system.Colors) = (new Vector2(1, 4), 9, new Vector2(0, 90), ColorCurve.Parse("#fff #f00"));
        }))];
        new SceneObject("camera").Add<Camera>();
        game.Run(120);
        var pictures = game.Runtime.DrawList.Calls.ToArray().Select(static call => call.Mesh.Vertices.AsSpan(0, call.Mesh.Count).ToArray()).ToArray();
        Assert.Equal(pictures[0], pictures[1]);
        Assert.NotEqual(pictures[0], pictures[2]);

        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Run(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(systems[0].Count > 30);
    }

    [Theory]
    [InlineData("2", 0.7f, 2f)]
    [InlineData("0 1 0", 0.75f, 0.5f)]
    [InlineData("3f:0 9f:6", 0.1f, 3f)]
    [InlineData("0:1 0.5:1 0.5:4", 0.5f, 4f)] // a jump
    [InlineData("1 x", 0, null)]
    [InlineData("0.5:1 0.2:1", 0, null)]
    public void Curves_are_written_as_keys(string text, float place, float? value)
    {
        var found = Curve.Parse(text)?.At(place);
        Assert.Equal(value, found is { } number ? MathF.Round(number, 4) : null);
    }
}
