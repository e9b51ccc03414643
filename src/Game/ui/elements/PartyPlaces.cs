using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>One of the party's nine places: the ground, who stands there, the cursor of keys.</summary>
public sealed class UiTairetuButton : UiElementsBaseMove
{
    const int CursorWay = 4;

    UiImage ground = null!, person = null!, pointer = null!;
    SceneObject picked = null!;
    float pointerPlace;

    protected override void OtherInit()
    {
        (ground, person, pointer, picked) = (GetImage("tile"), GetImage("cha"), GetImage("cursle"), GetObj("picked"));
        pointerPlace = pointer.Rect.AnchoredPosition.X;
        Button = Root.Get<UiButtonPart>();
    }

    public void SetCharaImg(Sprite? sprite) => UiPattern.Show(person, sprite);

    public void SetPicked(bool isPicked) => picked.Active = isPicked;

    public void SetGrayDown(bool isGray) => ground.Color = person.Color = Layout.GetFontColor(isGray);

    /// <summary>Once a frame: the cursor bobs. It is for keys only.</summary>
    public void Run()
    {
        pointer.Object.Active = IsSelected && Driver.KeyInputFlag;
        if (pointer.Object.Active)
            pointer.Rect.AnchoredPosition = pointer.Rect.AnchoredPosition with { X = pointerPlace + Common.BezieCursorMoveGet(CursorWay) };
    }
}

/// <summary>
/// The party on its nine places, walking on the spot: three columns of three, the front row at the left. Somebody can be picked, to
/// be put down elsewhere. Template: the fragment "party-places".
/// </summary>
public sealed class PartyPlaces
{
    public const int Count = 9, InRow = 3;

    /// <summary>Four steps, and four of whoever is picked.</summary>
    const int Pictures = 8, Steps = 4;

    const int StepFrames = 30;

    /// <summary>The numbers in the template, by place.</summary>
    static readonly int[] numbers = [1, 2, 3, 5, 6, 7, 9, 10, 11];

    readonly List<Sprite?> walkers = Bridge.Sprite.GetCharaWalkSpriteTairetu(true);
    int frames, step;

    /// <param name="press">Hears the place; without it the places only show.</param>
    public PartyPlaces(UiMapper map, string path, Action<int>? press)
    {
        Buttons = Array.ConvertAll(numbers, number => map.GetElement<UiTairetuButton>($"{path}/cha_aeria{number}_button"));
        for (var i = 0; i < Buttons.Length; i++)
        {
            var place = i;
            Buttons[i].SetId(i);
            Buttons[i].Button!.Interactable = press != null;
            if (press != null)
                Buttons[i].Button!.Clicked.Add(_ => press(place));
        }
    }

    public UiTairetuButton[] Buttons { get; }

    /// <summary>Who stands on each place; -1 for nobody.</summary>
    public IReadOnlyList<int> People { get; private set; } = [];

    /// <summary>The place of whoever is picked; -1 for nobody.</summary>
    public int Picked { get; private set; } = -1;

    public void Show(IReadOnlyList<int> people)
    {
        People = people;
        Drop();
    }

    /// <param name="isExchange">Only somebody else's place will do.</param>
    public void Pick(int place, bool isExchange)
    {
        Picked = place;
        Buttons[place].SetPicked(true);
        for (var i = 0; i < Count; i++)
            Buttons[i].SetGrayDown(isExchange && People[i] < 0);
        Draw();
    }

    /// <summary>Nobody is picked any more.</summary>
    public void Drop()
    {
        Picked = -1;
        foreach (var button in Buttons)
        {
            button.SetPicked(false);
            button.SetGrayDown(false);
        }
        Draw();
    }

    void Draw()
    {
        for (var i = 0; i < Count; i++)
            Buttons[i].SetCharaImg(People[i] < 0 ? null : walkers[Pictures * People[i] + (i == Picked ? Steps : 0) + step]);
    }

    /// <summary>Once a frame.</summary>
    public void Run()
    {
        foreach (var button in Buttons)
            button.Run();
        if (++frames < StepFrames)
            return;
        (frames, step) = (0, (step + 1) % Steps);
        Draw();
    }
}
