using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

public enum Hand
{
    Keys,
    Pad,
    Mouse,
}

/// <summary>A player who works the menus with one device only.</summary>
sealed class MenuHands(GameDriver game, Hand hand)
{
    static readonly Dictionary<string, (Key Key, PadButton Button)> keys = new()
    {
        ["left"] = (Key.Left, PadButton.Left),
        ["right"] = (Key.Right, PadButton.Right),
        ["up"] = (Key.Up, PadButton.Up),
        ["down"] = (Key.Down, PadButton.Down),
        ["decide"] = (Key.Enter, PadButton.South),
        ["back"] = (Key.X, PadButton.East),
        ["menu"] = (Key.V, PadButton.West),
        ["next"] = (Key.E, PadButton.RightShoulder),
    };

    /// <summary>Presses keys, or clicks one after the other on what says the texts.</summary>
    public void Do(string pressed, params string[] texts)
    {
        foreach (var one in hand == Hand.Mouse ? texts : pressed.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (hand == Hand.Mouse)
                Click(one);
            else if (hand == Hand.Pad)
                game.Press(keys[one].Button);
            else
                game.Press(keys[one].Key);
            game.Step(10);
        }
        game.Step(30);
    }

    void Click(string text)
    {
        var texts = new List<UiText>();
        foreach (var root in game.Runtime.Scene.RootObjects)
            root.CollectInTree(texts);
        var place = ViewBase.GetScreenRect(texts.Last(control => control.IsActive && control.Text == text).Rect, isReverseY: true).Center;
        game.Click(place.X, place.Y);
    }

    public void Click(float x, float y)
    {
        game.Click(x, y);
        game.Step(40);
    }

    /// <summary>From the field to the card of the first member.</summary>
    public void OpenStatus()
    {
        if (hand == Hand.Mouse)
        {
            Click(1068, 312);
            Click(1068, 386);
        }
        else
            Do("menu");
        game.Step(60);
        Do("right decide", game.Core.get_chr_name(game.App, 0));
        Assert.True(IsAwake(EPrefab.Menu04_Status_00));
    }

    public static bool IsAwake(EPrefab screen) => Bridge.Instance.IsContainPrefab(screen) && !Bridge.Instance.IsSleepPrefab(screen);

    /// <summary>Goes back until a screen is awake.</summary>
    public void ReturnTo(EPrefab screen)
    {
        for (var presses = 0; presses < 6 && !IsAwake(screen); presses++)
            if (hand == Hand.Mouse)
                Click(1080, 574);
            else
                Do("back");
        Assert.True(IsAwake(screen));
    }
}
