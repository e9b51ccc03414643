using Valtena.Engine.Ui;

namespace Valtena.Engine.Tests;

public class UiMapperTests
{
    sealed class Element : IMappedElement
    {
        public UiMapper Mapper { get; private set; } = null!;

        public void Initialize(UiMapper mapper) => Mapper = mapper;
    }

    static SceneObject Build(params string[] paths)
    {
        var root = new SceneObject("menu");
        foreach (var path in paths)
        {
            var place = root;
            foreach (var name in path.Split('/'))
                place = place.Find(name) ?? new SceneObject(name, place);
        }
        return root;
    }

    [Theory]
    [InlineData("TEXT1", "a/HP/TEXT1")]
    [InlineData("HP/TEXT1", "a/HP/TEXT1")]
    [InlineData("./TEXT1", "TEXT1")]
    [InlineData("./b/HP", "b/HP")]
    [InlineData("P/TEXT1", null)]
    [InlineData("./HP", null)]
    [InlineData("menu/a", null)]
    public void A_path_is_the_tail_of_a_chain_of_names(string path, string? expected)
    {
        using var game = new TestGame();
        var root = Build("a/HP/TEXT1", "b/HP/TEXT1", "TEXT1");
        root.Find("a")!.Active = false;
        var mapper = UiMapper.Of(root);
        Assert.Equal(expected == null ? null : root.Find(expected), mapper.TryFind(path));
        if (expected == null)
            Assert.Contains($"'menu' has no part at '{path}'", Assert.Throws<KeyNotFoundException>(() => mapper.Get(path)).Message);
    }

    [Fact]
    public void Copies_stand_beside_their_template_and_are_found_after_a_rebuild()
    {
        using var game = new TestGame();
        var mapper = UiMapper.Of(Build("list/row/TEXT1", "list/last"));
        var copies = new UiCopies<Element>(mapper.GetElement<Element>("list/row"));
        var found = new List<SceneObject>();
        foreach (var count in new[] { 3, 2 })
        {
            using (var edit = copies.OpenCleared())
                for (var i = 0; i < count; i++)
                    Assert.Equal("TEXT1", edit.Create().Mapper.Get("TEXT1").Name);
            Assert.Null(mapper.TryFind("row(Clone)"));
            mapper.Rebuild();
            mapper.FindAll("list/row(Clone)", found);
        }
        Assert.Equal(5, found.Count);
        Assert.Equal([true, true, true, false, false], found.Select(static copy => copy.IsDestroyed));
        Assert.False(mapper.Get("row").Active);
        Assert.Equal(["row", "last", "row(Clone)", "row(Clone)"], mapper.Get("list").Children.Select(static child => child.Name));
    }
}
