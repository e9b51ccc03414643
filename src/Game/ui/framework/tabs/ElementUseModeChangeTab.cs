using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>One of the tabs that choose for whom, or for what, an item is used. The chosen one is locked: it stays as it is.</summary>
public sealed class ElementUseModeChangeTab : UiElementsBaseCenter, IUiButton
{
    const string PATH_TAB_BUTTON = "dare_button";

    UiButtonLock m_useCountBtn = null!;
    UtilityButtonPushAnime m_buttonPushAnime = null!;

    public ElementUseModeChangeTab() { }

    public ElementUseModeChangeTab(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
    {
        m_useCountBtn = new UiButtonLock(GetObj(PATH_TAB_BUTTON), 0);
        m_buttonPushAnime = new UtilityButtonPushAnime(m_useCountBtn.Button);
    }

    public UiButton GetUibutton() => m_useCountBtn;

    public void SetActiveLock(bool active)
    {
        m_useCountBtn.SetCursorLock(active);
        m_buttonPushAnime.SetPushAnimeActive(!active);
    }

    public void SetBtnId(int Id) => m_useCountBtn.SetId(Id);

    public void SetIcon(Sprite? sprite) => m_useCountBtn.SetIconImg(sprite);

    public void SetText(string text) => m_useCountBtn.SetText(text);

    public void SetOnClickAction(Action<int> action) => m_useCountBtn.SetOnClickListener(action);
}
