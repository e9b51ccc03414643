using System.Numerics;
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
    Vector2? personPlace;

    protected override void OtherInit()
    {
        (ground, person, pointer, picked) = (GetImage("tile"), GetImage("cha"), GetImage("cursle"), GetObj("picked"));
        pointerPlace = pointer.Rect.AnchoredPosition.X;
        Button = Root.Get<UiButtonPart>();
    }

    public void SetCharaImg(Sprite? sprite) => UiPattern.Show(person, sprite);

    public void SetPicked(bool isPicked) => picked.Active = isPicked;

    /// <param name="isWaiting">Whoever stands there is dark himself: he only waits while others fight.</param>
    public void SetGrayDown(bool isGray, bool isWaiting = false)
        => (ground.Color, person.Color) = (Layout.GetFontColor(isGray), Layout.GetFontColor(isGray || isWaiting));

    /// <summary>Whoever is dragged comes along with the pointer; with nothing he is back at his place.</summary>
    public void MovePerson(Vector2? way)
    {
        personPlace ??= person.Rect.AnchoredPosition;
        person.Rect.AnchoredPosition = way is { } step ? person.Rect.AnchoredPosition + step : personPlace.Value;
    }

    /// <summary>Once a frame: the cursor bobs. It is for keys only.</summary>
    public void Run()
    {
        pointer.Object.Active = IsSelected && Driver.KeyInputFlag;
        if (pointer.Object.Active)
            pointer.Rect.AnchoredPosition = pointer.Rect.AnchoredPosition with { X = pointerPlace + Common.BezieCursorMoveGet(CursorWay) };
    }
}

/// <summary>Drags whoever stands on a place.</summary>
public sealed class PersonDrag : Component, IBeginDrag, IDrag, IEndDrag
{
    internal PartyPlaces? Places;
    internal int Place;

    public void OnBeginDrag(Pointer pointer) => Places?.BeginDrag(Place);

    public void OnDrag(Pointer pointer) => Places?.Drag(pointer.Delta);

    public void OnEndDrag(Pointer pointer) => Places?.EndDrag(pointer.Place);
}

/// <summary>
/// The party on its nine places, walking on the spot: three columns of three, the front row at the left. Somebody can be picked, to
/// be put down elsewhere, or dragged there. Template: the fragment "party-places".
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
            if (press == null)
                continue;
            Buttons[i].Button!.Clicked.Add(_ => press(place));
            var drag = Buttons[i].Root.Add<PersonDrag>();
            (drag.Places, drag.Place) = (this, place);
        }
        this.press = press;
    }

    readonly Action<int>? press;

    /// <summary>The place from which somebody is dragged; -1 for none.</summary>
    int draggedFrom = -1;

    int usualDepth;

    /// <summary>Who is dark since he only waits while others fight.</summary>
    public Predicate<int> IsWaiting { get; set; } = static _ => false;

    /// <summary>The places can be pressed now. Otherwise the mouse does not light them either.</summary>
    public bool MayDrag
    {
        get;
        set
        {
            field = value;
            foreach (var button in Buttons)
                button.Button!.Interactable = value;
        }
    } = true;

    internal void BeginDrag(int place)
    {
        if (!MayDrag || People[place] < 0)
            return;
        (draggedFrom, usualDepth) = (place, Buttons[place].Root.SiblingIndex);
        Buttons[place].Root.SiblingIndex = int.MaxValue; // over all others
    }

    internal void Drag(Vector2 way)
    {
        if (draggedFrom >= 0)
            Buttons[draggedFrom].MovePerson(way);
    }

    /// <summary>The same as a click on him and one where he is let go.</summary>
    internal void EndDrag(Vector2 place)
    {
        var from = draggedFrom;
        if (from < 0)
            return;
        draggedFrom = -1;
        Buttons[from].Root.SiblingIndex = usualDepth;
        Buttons[from].MovePerson(null);
        var to = Array.FindIndex(Buttons, button => button.Root.ActiveInTree && button.Root.Get<UiRect>()!.OnPicture.Contains(place));
        if (to < 0 || to == from)
            return;
        if (Picked >= 0)
            Drop();
        Bridge.Sound.SetSeSkip();
        press!(from);
        Bridge.Sound.ClearSeSkip();
        if (Picked == from)
            press(to);
        if (Picked == from)
            press(from); // there he can't go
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

    /// <summary>Keys go on from a place that was tapped, not from where their cursor was left unseen.</summary>
    public void TakeCursor(int place)
    {
        Bridge.Sound.SetSeSkip();
        InputFocus.Instance!.FocusSet(Buttons[place]);
        Bridge.Sound.ClearSeSkip();
    }

    /// <param name="isExchange">Only somebody else's place will do.</param>
    public void Pick(int place, bool isExchange)
    {
        Picked = place;
        Buttons[place].SetPicked(true);
        for (var i = 0; i < Count; i++)
            SetGrayDown(i, isExchange && People[i] < 0);
        Draw();
    }

    /// <summary>Nobody is picked any more.</summary>
    public void Drop()
    {
        Picked = -1;
        for (var i = 0; i < Count; i++)
        {
            Buttons[i].SetPicked(false);
            SetGrayDown(i, false);
        }
        Draw();
    }

    void SetGrayDown(int place, bool isGray) => Buttons[place].SetGrayDown(isGray, People[place] >= 0 && IsWaiting(People[place]));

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
