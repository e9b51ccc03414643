using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A row of a long list with two buttons, which it finds itself.</summary>
public class UiElementsBaseList2 : UiElementsBaseFocused, IReusedElement
{
    protected Action<int>? m_ClickAction, m_ClickAction2;

    /// <summary>Made once: rows come and go while the player scrolls.</summary>
    readonly Action<UiButtonPart> clicked, clicked2;

    public UiElementsBaseList2() => (clicked, clicked2) = (OnClick, OnClick2);

    public UiElementsBaseList2(UiMapper mapper) : base(mapper) => (clicked, clicked2) = (OnClick, OnClick2);

    public SelectableCursor? Cursor2 { get; protected set; }

    public UiButtonPart? Button2 { get; protected set; }

    /// <summary>Hears the row's number, as the other one does.</summary>
    public void SetOnClickAction(Action<int> action) => m_ClickAction = action;

    public void SetOnClickAction2(Action<int> action) => m_ClickAction2 = action;

    public void Activate()
    {
        Button?.Clicked.Add(clicked);
        Button2?.Clicked.Add(clicked2);
    }

    public void Deactivate()
    {
        Button?.Clicked.Clear();
        Button2?.Clicked.Clear();
    }

    void OnClick(UiButtonPart button) => m_ClickAction?.Invoke(Id);

    void OnClick2(UiButtonPart button) => m_ClickAction2?.Invoke(Id);
}
