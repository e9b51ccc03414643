using System.Numerics;

namespace Valtena.Engine.Tests;

public sealed class FigureTests : IDisposable
{
    readonly TestGame game = new();

    public FigureTests() => new SceneObject("camera").Add<Camera>().LayerMask = 1;

    public void Dispose() => game.Dispose();

    static Sprite Picture(string name) => new(new Texture(8, 8, name: name), new Rect(0, 0, 8, 8)) { Name = name };

    [Fact]
    public void Parts_of_two_figures_never_lie_between_each_other()
    {
        SortingLines.Declare("far", "near");
        void Add(string name, SceneObject? parent, int order, int line = 0)
        {
            var part = new SceneObject(name, parent).Add<SpriteRenderer>();
            (part.Sprite, part.SortingOrder, part.SortingLine) = (Picture(name), order, line);
        }
        SceneObject Figure(string line, int order = 0)
        {
            var figure = new SceneObject("figure");
            var group = figure.Add<SortingGroup>();
            (group.LineName, group.SortingOrder) = (line, order);
            return figure;
        }
        SceneObject knight = Figure("near"), cat = Figure("far"), doll = Figure("near", -1);
        Add("helmet", new SceneObject("head", knight), 9);
        Add("ear", cat, 7);
        Add("feather", doll, 8);
        Add("boot", knight, 0);
        Add("tail", cat, 0, 2); // its own line counts within its figure only
        Add("wheel", doll, -5);
        Add("fire", null, -9, 1);
        game.Run();
        Assert.Equal("fire ear tail wheel feather boot helmet", string.Join(' ', game.Runtime.DrawList.Calls.ToArray().Select(static call => call.Material.Texture!.Name)));
    }

    /// <summary>The order that they were given counts first, then the distance, then age.</summary>
    [Theory]
    [InlineData("1 2 3", 0, 5, 0, 5, 0, 5)]
    [InlineData("2 3 1", 0, 5, 0, 9, 0, 7)]
    [InlineData("3 2 1", 2, 9, 1, 5, 0, 1)]
    public void Far_lenses_bend_before_near_ones(string order, int order1, float depth1, int order2, float depth2, int order3, float depth3)
    {
        var number = 0;
        foreach (var (place, depth) in new[] { (order1, depth1), (order2, depth2), (order3, depth3) })
        {
            var lens = new SceneObject("lens").Add<Lens>();
            (lens.Strength, lens.SortingOrder, lens.Transform.LocalPosition) = (++number, place, new Vector3(0, 0, -depth));
        }
        game.Run();
        Assert.Equal(order, string.Join(' ', game.Runtime.DrawList.Calls.ToArray().Select(static call => call.Mesh.Vertices[0].Color.R)));
    }

    /// <summary>A body with an arm on it: two poses, and motions between them.</summary>
    static readonly Skeleton skeleton = Skeleton.FromBytes(new Skeleton
    {
        Above = [-1, 0],
        Parts = ["body", "face-ready", "face-shut", "arm", "face-shout"],
        Slots = [0, 0, 1],
        Poses =
        [
            new("stands", [JointPlace.None, new(0, -10, 0, 1)], [0, 1, 3]),
            new("strikes", [new(4, 0, 0, 1), new(0, -10, MathF.PI / 2, 1)], [0, 4, 3]),
        ],
        Motions = new()
        {
            ["idle"] = [new(0, 10, "linear", 0, 0, StepEnd.Again, false)],
            ["blow"] = [new(1, 20, "linear", 60, 8, StepEnd.GoesOn, true), new(0, 10, "linear", 0, 0, StepEnd.GoesOn, false)],
        },
    }.ToBytes());

    sealed class Fencer : FigureAnimator
    {
        public int Hits;

        public override string State => Motion;

        public void Begin(JointedFigure figure)
        {
            Move(figure);
            Play("idle");
        }

        public override void SetTrigger(int name) => Play("blow");

        protected override void OnMotionEnd() => Play("idle");

        protected override void OnHit() => Hits++;

        public override void ResetTrigger(int name) { }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_blow_grows_out_of_the_pose_lands_on_its_frame_and_ends_in_waiting(int speed)
    {
        var thing = new SceneObject("fencer");
        var figure = thing.Add<JointedFigure>();
        var hand = new SceneObject("hand", thing).Add<FigureBone>();
        (hand.Part, hand.Offset) = ("arm", new Vector2(0, 20));
        figure.Unit = 0.1f;
        figure.Build(skeleton, name => name is "body" or "arm" or "face-ready" or "face-shout" ? Picture(name) : null);
        var fencer = thing.Add<Fencer>();
        fencer.Begin(figure);
        game.Run(13);
        fencer.Speed = speed;
        fencer.SetTrigger(0);
        game.Run();
        Assert.Equal(MathF.PI / 2 * speed / 20, figure.Joints[1].Turn, 4); // no jump
        game.Run(10 / speed - 2);
        Assert.Equal("face-ready", skeleton.Parts[figure.Shown[1]]);
        game.Run(1 + 8 / speed);
        Assert.Equal("face-shout", skeleton.Parts[figure.Shown[1]]);
        Assert.Equal(0, fencer.Hits);
        game.Run(20 / speed - (10 / speed - 1) - 1 - 8 / speed);
        Assert.Equal(1, fencer.Hits);
        Assert.Equal(new Vector2(-60, -8), figure.Offset);
        // The arm points forward: the hand is 20 before the shoulder, which is 10 above the hip at 4
        Assert.True(Vector3.Distance(new Vector3(4 - 20 - 60, 10 + 8, 0) * 0.1f, hand.Transform.LocalPosition) < 0.01f, $"{hand.Transform.LocalPosition}");
        Assert.Equal(1, game.Runtime.DrawList.Calls.Length);
        game.Run(10 / speed + 1);
        Assert.Equal(("idle", 1), (fencer.State, fencer.Hits));
    }
}
