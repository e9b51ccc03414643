using System.Numerics;

namespace Valtena.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_copy_is_a_tree_of_its_own()
    {
        var outside = game.AddTeller("outside");
        var window = game.AddTeller("window");
        var title = game.AddTeller("title", window.Object);
        (window.Friend, title.Friend) = (title, outside);
        title.Transform.LocalPosition = new Vector3(1, 2, 0);
        title.Object.Active = false;
        game.Run();
        game.Take();

        var copy = window.Object.Copy();
        Assert.Equal("window(Clone)", copy.Name);
        var copiedTitle = copy.Find("title")!;
        Assert.Same(copiedTitle.Get<Teller>(), copy.Get<Teller>()!.Friend);
        Assert.Same(outside, copiedTitle.Get<Teller>()!.Friend);
        Assert.False(copiedTitle.Active);
        Assert.Equal("window(Clone) is created, window(Clone) is on, title is created", game.Take());

        copy.Transform.LocalPosition = new Vector3(10, 0, 0);
        copiedTitle.Active = true;
        Assert.Equal(new Vector3(11, 2, 0), copiedTitle.Transform.Position);
        Assert.Equal(new Vector3(1, 2, 0), title.Transform.Position);
        game.Run();
        Assert.Contains("window(Clone) starts, title starts", game.Take());
    }

    [Fact]
    public void What_is_destroyed_lives_until_the_end_of_the_frame_and_is_missing_afterwards()
    {
        var room = game.AddTeller("room");
        var door = game.AddTeller("door", room.Object);
        game.Run();
        game.Take();
        door.InFrame = () =>
        {
            room.Object.Destroy();
            room.Object.Destroy();
            game.Trace.Add(door.Exists() && room.Object.Exists() ? "both are there" : "too early");
        };
        door.InEnd = () => game.AddTeller("ruin");
        game.Run();
        Assert.Equal("room steps, door steps, both are there, room follows, door follows, "
            + "room is off, room ends, door is off, door ends, ruin is created, ruin is on, ruin starts", game.Take());
        Assert.False(door.Exists() || door.Object.Exists() || room.Exists() || room.Object.Exists());
        Assert.Null(game.Runtime.Scene.Find("door"));
        game.Run();
        Assert.Equal("ruin steps, ruin follows", game.Take());
    }

    [Fact]
    public void Only_what_is_active_up_to_the_root_takes_part()
    {
        var room = game.AddTeller("room");
        room.Object.Active = false;
        game.Take();
        var door = game.AddTeller("door", room.Object);
        game.Run();
        Assert.Equal("door is created", game.Take());
        room.Object.Active = true;
        door.Enabled = false;
        game.Run();
        Assert.Equal("room is on, door is on, door is off, room starts, room steps, room follows", game.Take());
        Assert.Same(door.Object, game.Runtime.Scene.Find("room/door"));
        room.Object.Active = false;
        Assert.Null(game.Runtime.Scene.Find("room/door"));
        Assert.Same(door.Object, room.Object.FindDeep("door"));
    }

    [Fact]
    public void Objects_keep_their_place_in_the_world_when_they_change_parents()
    {
        var ship = new SceneObject("ship");
        ship.Transform.LocalPosition = new Vector3(100, 0, 0);
        ship.Transform.LocalScale = new Vector3(2, 2, 1);
        var sailor = new SceneObject("sailor");
        sailor.Transform.LocalPosition = new Vector3(110, 4, 0);
        sailor.SetParent(ship, keepWorldPlace: true);
        Assert.Equal(new Vector3(5, 2, 0), sailor.Transform.LocalPosition);
        ship.Transform.LocalPosition = Vector3.Zero;
        Assert.Equal(new Vector3(10, 4, 0), sailor.Transform.Position);
        Assert.Throws<InvalidOperationException>(() => ship.SetParent(sailor));
    }
}
