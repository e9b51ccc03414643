using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A character to be chosen, by the portrait. <see cref="Utility.Layout"/> puts several in a row.</summary>
public class UICharaButton : UiElementsBaseMove
{
    UiImage? portrait;

    protected override void OtherInit()
    {
        portrait = Mapper.TryFind<UiImage>("st_bup_p");
        var mark = GetImage("CursorSA");
        Cursor = new SelectableCursor(mark, mark);
        Button = Root.Get<UiButtonPart>();
    }

    public void SetIcon(Sprite? sprite)
    {
        if (portrait != null)
            UiPattern.Show(portrait, sprite);
    }

    /// <summary>Adds a listener that hears the button's number.</summary>
    public void SetOnClickListener(Action<int> action) => Button!.Clicked.Add(_ => action(Id));

    public void SetCursor(bool active) => Cursor!.SetMode(active ? ECursorMode.Select : ECursorMode.None);

    /// <summary>Once a frame: the cursor pulses.</summary>
    public void Run() => Cursor!.Run(Driver.FrameCount);
}

/// <summary>The same with hit points and magic, for the choice of whom to heal.</summary>
public sealed class UICharaHealButton : UICharaButton
{
    const int Hp = 0, Mp = 1;

    static readonly string[] rows = ["hp", "mp"];

    readonly int[] points = new int[2], most = new int[2];
    UiNumber[] now = [], max = [];

    public int HP { get => points[Hp]; set => SetPoint(Hp, value); }

    public int MP { get => points[Mp]; set => SetPoint(Mp, value); }

    public int MaxHP { get => most[Hp]; set => SetPointMax(Hp, value); }

    public int MaxMP { get => most[Mp]; set => SetPointMax(Mp, value); }

    /// <summary>Makes the numbers from the digits of the template, before any is shown.</summary>
    public void NumberInit(Sprite?[] digits, int places)
    {
        now = Array.ConvertAll(rows, row => UiNumberUtility.Make(Mapper, $"{row}/now_value/number", places, digits, 0));
        max = Array.ConvertAll(rows, row => UiNumberUtility.Make(Mapper, $"{row}/max_value/number", places, digits, 0));
    }

    void SetPoint(int row, int value)
    {
        points[row] = Math.Clamp(value, 0, most[row]);
        now[row].SetNumber(points[row]);
        max[row].SetNumber(most[row]);
    }

    void SetPointMax(int row, int value)
    {
        if (value <= 0)
            return;
        most[row] = value;
        SetPoint(row, points[row]);
    }
}
