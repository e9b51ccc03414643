using System.Numerics;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>
/// Lists that are opened from one place, by keys, in every order of two: whatever was opened before, exactly one thing has the cursor, a mouse
/// that comes to nothing leaves it there, arrows move it, and back leads to where the list was opened.
/// </summary>
public sealed class OpeningOrderTests
{
    /// <summary>ジンフォース, items and formations, counted from 攻撃 up.</summary>
    [Fact]
    public void Lists_of_a_fight()
    {
        var (stage, player) = FightScreensTests.Begin(Hand.Keys, Hensu.PartySlots);
        using var _ = stage;
        stage.Core.JinkeiDataInit(stage.App);
        for (var skill = 0; skill < 2 * Hensu.PartySlots; skill++)
            stage.Core.SetCharaSkillFlag(stage.App, 0, skill, true);
        OpenInEveryOrder(player, EPrefab.Btl00_TOP, "up", 6, 1, 3, 5);
    }

    /// <summary>All but 表彰 and ショップ, which have something to say first.</summary>
    [Fact]
    public void Screens_of_the_menu()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var player = new MenuHands(stage.Game, Hand.Keys);
        player.OpenMenu();
        OpenInEveryOrder(player, EPrefab.Menu00_TOP, "down", 8, 0, 1, 2, 5, 6, 7);
    }

    /// <param name="next">Leads from an entry to the next one, and from the last to the first.</param>
    static void OpenInEveryOrder(MenuHands player, EPrefab place, string next, int entries, params int[] opened)
    {
        var (at, before, faults) = (0, -1, new List<string>());
        foreach (var entry in opened.SelectMany(first => opened.SelectMany(second => (int[])[first, second])))
        {
            player.Do(string.Join(' ', Enumerable.Repeat(next, (entry - at + entries) % entries)));
            var from = Cursors();
            player.Do("decide");
            var first = Cursors();
            player.MoveMouseToNothing();
            if (!Cursors().SequenceEqual(first))
                faults.Add($"{entry} with a mouse");
            player.Do("down");
            var moved = Cursors();
            player.Do("left"); // from a list with a single entry to its tabs
            if (first.Count != 1 || (moved.SequenceEqual(first) && Cursors().SequenceEqual(first)))
                faults.Add($"{entry} after {before}");
            player.ReturnTo(place);
            player.Do("");
            if (!Cursors().SequenceEqual(from))
                faults.Add($"back from {entry}");
            (at, before) = (entry, entry);
        }
        Assert.Empty(faults.Distinct());
    }

    /// <summary>Where cursors are seen on screens that take input. Chosen tabs have a frame of the same name, and in a fight whoever acts.</summary>
    static List<Vector2> Cursors()
    {
        var pictures = new List<UiImage>();
        for (var layer = 0; layer < Driver.AllLayerCount; layer++)
            if (!Driver.IsSleepLayer(layer) && Driver.GetPrefab(layer) != EPrefab.Btl00_BASE)
                Driver.GetGameObject(layer)?.CollectInTree(pictures);
        return [.. pictures.Where(static picture => picture.IsActive && IsCursor(picture.Object)).Select(static picture => picture.Rect.OnCanvas.Center)];
    }

    static bool IsCursor(Engine.SceneObject picture) => picture.Name == "CursorF" || (picture.Name == "CursorSA" && !picture.Parent!.Name.Contains("tab"));
}
