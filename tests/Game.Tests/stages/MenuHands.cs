using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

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
    static readonly Dictionary<string, Key> keys = new()
    {
        ["left"] = Key.Left,
        ["right"] = Key.Right,
        ["up"] = Key.Up,
        ["down"] = Key.Down,
        ["decide"] = Key.Enter,
        ["back"] = Key.X,
        ["menu"] = Key.V,
        ["details"] = Key.C,
        ["next"] = Key.E,
        ["previous"] = Key.Q,
    };

    /// <summary>Presses keys, or clicks one after the other on what says the texts.</summary>
    public void Do(string pressed, params string[] texts)
    {
        foreach (var one in hand == Hand.Mouse ? texts : pressed.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (hand == Hand.Mouse)
                game.Click(one);
            else
                game.Press(hand, keys[one]);
            game.Step(10);
        }
        game.Step(30);
    }

    /// <summary>Goes to an entry of a list without choosing it.</summary>
    public void Select(string pressed, string text)
    {
        if (hand != Hand.Mouse)
        {
            Do(pressed);
            return;
        }
        var place = ViewBase.GetScreenRect(game.Find(text).Rect, isReverseY: true).Center;
        game.MoveMouse(place.X, place.Y);
        game.Step(10);
    }

    public void Click(float x, float y)
    {
        game.Click(x, y);
        game.Step(40);
    }

    /// <summary>Between the title of a screen and what lies on its right.</summary>
    public void MoveMouseToNothing()
    {
        game.MoveMouse(568, 4);
        game.MoveMouse(568, 2);
        game.Step(4);
    }

    /// <summary>From the field.</summary>
    public void OpenMenu()
    {
        if (hand == Hand.Mouse) // the buttons of the field, and among them the menu
        {
            var (_, lower) = game.Core.PanelAside;
            Click(1068, 312 + lower);
            Click(1068, 386 + lower);
        }
        else
            Do("menu");
        game.Step(60);
    }

    /// <summary>From the field to the card of the first member.</summary>
    public void OpenStatus()
    {
        OpenMenu();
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
