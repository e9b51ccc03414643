using RoREZ.Config;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>How many: a count between the buttons that change it, and the button that settles it. Directions of keys change it, too.</summary>
public sealed class CountChoice
{
    const int Less = 0, More = 1, Least = 2, Most = 3;

    static readonly string[] paths = ["category1", "category2", "category3", "category4"], captions = ["－", "＋", "Ｍｉｎ", "Ｍａｘ"];

    readonly ScreenView screen;
    readonly Action<int> changed;
    readonly UiText shown;
    readonly UiButtonExt[] buttons;
    readonly UiButtonExt decision;
    int least, most;

    /// <param name="decides">What the button says that settles it.</param>
    /// <param name="changed">Hears each count, the first one included.</param>
    public CountChoice(ScreenView screen, UiMapper map, string decides, Action decide, Action<int> changed)
    {
        (this.screen, this.changed) = (screen, changed);
        shown = map.Get<UiText>("dialogYN/select_data/shop_kauz_waku/TEXT1");
        buttons = [.. paths.Select((path, i) => MakeButton(map, $"dialogYN/select_data/{path}", i, captions[i]))];
        for (var i = 0; i < buttons.Length; i++)
            buttons[i].SetOnClickListener(AddByClick);
        decision = MakeButton(map, "kettei_sc_button", buttons.Length, decides);
        decision.SetOnClickListener(_ => Decide());
        decision.Move.Left = decision.Move.Right = decision.Move.Up = decision.Move.Down = decision.Move.LT = decision.Move.RT = decision;
        decision.Move.FuncDir = Turn;
        InputFocus.Instance!.FocusAdd(screen.Layer, decision, decision.Root, null, on =>
        {
            if (on)
                Decide();
        }, false);
        InputFocus.ISelectableListSet(screen.Layer, decision); // keys return to it after a message
        InputFocus.Instance.FocusSet(decision);

        void Decide()
        {
            if (!screen.DisableButton)
                decide();
        }
    }

    public int Count { get; private set; } = 1;

    static UiButtonExt MakeButton(UiMapper map, string path, int id, string caption)
    {
        var button = new UiButtonExt(map.Get(path), id, map.GetMapper(path));
        button.SetTextAll(caption);
        return button;
    }

    /// <summary>A count beyond the limits gives way.</summary>
    public void SetLimits(int least, int most)
    {
        (this.least, this.most) = (least, most);
        Set(Count);
    }

    void Set(int count)
    {
        Count = Math.Max(Math.Min(count, most), least);
        shown.Text = $"{Count}";
        buttons[Less].SetGrayDown(Count <= least);
        buttons[Least].SetGrayDown(Count <= least);
        buttons[More].SetGrayDown(Count >= most);
        buttons[Most].SetGrayDown(Count >= most);
        changed(Count);
    }

    /// <summary>What a key adds: left and right count by one, down and up by ten, the shoulders go to the ends.</summary>
    public static int StepOf(ESelectableDir dir, int most) => dir switch
    {
        ESelectableDir.Left => -1,
        ESelectableDir.Right => 1,
        ESelectableDir.Down => -10,
        ESelectableDir.Up => 10,
        ESelectableDir.RT => most,
        _ => -most,
    };

    /// <summary>Where the shoulders choose who does it, they leave the count alone.</summary>
    bool Turn(ESelectableDir dir)
    {
        var isTaken = dir is ESelectableDir.RT or ESelectableDir.LT
            && !InputFocus.SpecialKey.IsFree(dir == ESelectableDir.RT ? InputFocus.CSpecialKey.EKey.R : InputFocus.CSpecialKey.EKey.L);
        if (!isTaken)
            Add(StepOf(dir, most));
        return false;
    }

    /// <summary>Enter then settles the count that he sees.</summary>
    void AddByClick(int button)
    {
        Add(button switch { Less => -1, More => 1, Least => -most, _ => most });
        Driver.Pointers!.PassLightOn(decision.Root);
    }

    void Add(int add)
    {
        var before = Count;
        if (screen.DisableButton || Math.Max(Math.Min(before + add, most), least) == before)
            return;
        Bridge.Sound.PlaySe(ESound.Select);
        Set(before + add);
    }

    /// <summary>Every frame: a held button goes on, and the cursor pulses.</summary>
    public void Run()
    {
        for (var button = Less; button <= More; button++)
            if (buttons[button].IsButtonPressed())
                Add(button == Less ? -1 : 1);
        decision.Run();
    }
}
