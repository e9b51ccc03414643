using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A row of a long list. The list binds a few rows and has them show other entries in turn.</summary>
public class UiElementsBaseList : UiElementsBaseFocused, IReusedElement
{
    protected Action<int>? m_ClickAction;

    /// <summary>Made once: rows come and go while the player scrolls.</summary>
    readonly Action<UiButtonPart> clicked;

    public UiElementsBaseList() => clicked = OnClick;

    public UiElementsBaseList(UiMapper mapper) : base(mapper) => clicked = OnClick;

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

    public void Activate() => Button?.Clicked.Add(clicked);

    /// <summary>Nobody hears of clicks any more, whoever added them.</summary>
    public void Deactivate() => Button?.Clicked.Clear();

    void OnClick(UiButtonPart button) => m_ClickAction?.Invoke(Id);
}
