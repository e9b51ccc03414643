using Valtena.Engine.Ui;

namespace RoREZ;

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
