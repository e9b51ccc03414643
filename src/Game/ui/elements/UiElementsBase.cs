using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// A part of a screen, bound to the part of its template that shows it. It finds what it needs once, in
/// <see cref="OtherInit"/>, and holds no data of the game: screens push that into it.
/// </summary>
public class UiElementsBase : IMappedElement
{
    /// <summary>Binds nothing yet: for elements that need more than a template, and for those that are made by a path.</summary>
    public UiElementsBase() { }

    /// <summary>The fields of derived classes hold their first values when <see cref="OtherInit"/> runs.</summary>
    public UiElementsBase(UiMapper mapper) => Initialize(mapper);

    public UiMapper Mapper { get; private set; } = null!;

    public SceneObject Root { get; private protected set; } = null!;

    /// <summary>A number of the owner's choice, such as the place in a list.</summary>
    public int Id { get; protected set; }

    public void Initialize(UiMapper mapper)
    {
        Mapper = mapper;
        Root = mapper.Root;
        OtherInit();
        Bound();
    }

    public virtual void SetId(int id) => Id = id;

    /// <summary>Finds the parts. They are all there: the template is complete.</summary>
    protected virtual void OtherInit() { }

    private protected virtual void Bound() { }

    public UiText GetText(string path) => Mapper.Get<UiText>(path);

    public SceneObject GetObj(string path) => Mapper.Get(path);

    public UiImage GetImage(string path) => Mapper.Get<UiImage>(path);

    public UiMapper GetMapper(string path) => Mapper.GetMapper(path);

    public UiButton GetUiButton(string path, int id) => new(GetObj(path), id);
}

/// <summary>An element whose object others may replace.</summary>
public class UiElementsBaseCenter : UiElementsBase, IRootObject
{
    public UiElementsBaseCenter() { }

    public UiElementsBaseCenter(UiMapper mapper) : base(mapper) { }

    SceneObject IRootObject.Root { get => Root; set => Root = value; }
}

/// <summary>
/// An element that keys and pad can reach. Whoever shows the selection overrides <see cref="SetSelected"/>: the focus itself
/// draws no cursor.
/// </summary>
public abstract class UiElementsBaseFocused : UiElementsBase, ISelectable
{
    private protected UiElementsBaseFocused() { }

    private protected UiElementsBaseFocused(UiMapper mapper) : base(mapper) { }

    public SelectableMove Move { get; protected set; } = new();

    public SelectableCursor? Cursor { get; protected set; }

    public UiButtonPart? Button { get; protected set; }

    public bool IsSelected { get; protected set; }

    public bool IsSelectedSkip { get; protected set; }

    public virtual void SetSelected(bool selected) => IsSelected = selected;

    public virtual void SetSelectedSkip(bool isSkip) => IsSelectedSkip = isSkip;
}

/// <summary>An element among others between which the focus moves.</summary>
public class UiElementsBaseMove : UiElementsBaseFocused, IRootObject
{
    public UiElementsBaseMove() { }

    public UiElementsBaseMove(UiMapper mapper) : base(mapper) { }

    SceneObject IRootObject.Root { get => Root; set => Root = value; }

    /// <summary>Makes a button's click and cursor the element's own.</summary>
    public void MoveButtonDataInit(UiButton uiButton) => MoveButtonDataInit(uiButton, uiButton.CursorImg);

    /// <summary>The same with the cursor of the select mode.</summary>
    public void MoveButtonDataInit2(UiButton uiButton) => MoveButtonDataInit(uiButton, uiButton.CursorSelectImg);

    void MoveButtonDataInit(UiButton uiButton, UiImage? cursor)
    {
        Cursor = new SelectableCursor(cursor, cursor);
        Button = uiButton.Button;
    }
}

/// <summary>A row of a long list. The list binds a few rows and has them show other entries in turn.</summary>
public class UiElementsBaseList : UiElementsBaseFocused, IReusedElement
{
    protected Action<int>? m_ClickAction;

    public UiElementsBaseList() { }

    public UiElementsBaseList(UiMapper mapper) : base(mapper) { }

    /// <summary>None in a row without a button.</summary>
    public UtilityButtonPushAnime? ButtonPushAnime;

    private protected override void Bound()
    {
        Button = Root.GetInTree<UiButtonPart>(includeInactive: true);
        if (Button == null)
            return;
        UtilityUI.SetPushAnimeOn(Button);
        ButtonPushAnime = new UtilityButtonPushAnime(Button);
    }

    /// <summary>Hears the row's number.</summary>
    public void SetOnClickAction(Action<int> action) => m_ClickAction = action;

    public void Activate() => Button?.Clicked.Add(OnClick);

    /// <summary>Nobody hears of clicks any more, whoever added them.</summary>
    public void Deactivate() => Button?.Clicked.Clear();

    void OnClick(UiButtonPart button) => m_ClickAction?.Invoke(Id);
}

/// <summary>A row of a long list with two buttons, which it finds itself.</summary>
public class UiElementsBaseList2 : UiElementsBaseFocused, IReusedElement
{
    protected Action<int>? m_ClickAction, m_ClickAction2;

    public UiElementsBaseList2() { }

    public UiElementsBaseList2(UiMapper mapper) : base(mapper) { }

    public SelectableCursor? Cursor2 { get; protected set; }

    public UiButtonPart? Button2 { get; protected set; }

    /// <summary>Hears the row's number, as the other one does.</summary>
    public void SetOnClickAction(Action<int> action) => m_ClickAction = action;

    public void SetOnClickAction2(Action<int> action) => m_ClickAction2 = action;

    public void Activate()
    {
        Button?.Clicked.Add(OnClick);
        Button2?.Clicked.Add(OnClick2);
    }

    public void Deactivate()
    {
        Button?.Clicked.Clear();
        Button2?.Clicked.Clear();
    }

    void OnClick(UiButtonPart button) => m_ClickAction?.Invoke(Id);

    void OnClick2(UiButtonPart button) => m_ClickAction2?.Invoke(Id);
}
