using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The bar beside a list. It shows where the view is and moves it; its two arrows ask the list to move.</summary>
public sealed class UiScrollBarV : Utility.MappedObject
{
    Action<int>? m_ButtonAction;

    public UiArrow? ArrowUp { get; private set; }

    public UiArrow? ArrowDown { get; private set; }

    public UiScrollBar Scrollbar { get; private set; } = null!;

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float ScrollPos => Scrollbar.Value;

    public bool IsTop => ScrollPos >= 1;

    public bool IsBottom => ScrollPos <= 0;

    /// <summary>The arrows become parts of the rail: they are hidden with it when nothing can be scrolled.</summary>
    protected override void OtherInit()
    {
        Scrollbar = Mapper.Get<UiScrollBar>("scrollbar_main");
        Scrollbar.Handle ??= Mapper.Get<UiRect>("scrollbar_tumami");
        Scrollbar.IsVertical = true;
        Mapper.TryFind("scroll_up_button")?.SetParent(Scrollbar.Object, keepWorldPlace: true);
        Mapper.TryFind("scroll_down_button")?.SetParent(Scrollbar.Object, keepWorldPlace: true);
    }

    /// <summary>Makes the arrows, or hides them.</summary>
    public void SetArrowButton(bool active)
    {
        ArrowUp = MakeArrow(active, "scroll_up_button", UiArrow.EType.Up, OnClickButtonUp);
        ArrowDown = MakeArrow(active, "scroll_down_button", UiArrow.EType.Down, OnClickButtonDown);
    }

    UiArrow? MakeArrow(bool active, string path, UiArrow.EType type, Action action)
    {
        if (Mapper.TryFind(path) is not { } button)
            return null;
        if (!active)
        {
            button.Active = false;
            return null;
        }
        var arrow = new UiArrow(type, button);
        arrow.SetAction(action);
        return arrow;
    }

    public void OnClickButtonUp() => m_ButtonAction?.Invoke(-1);

    public void OnClickButtonDown() => m_ButtonAction?.Invoke(1);

    /// <summary>An arrow that leads nowhere does not answer.</summary>
    public void ButtonUpdate(bool isTop, bool isBottom)
    {
        ArrowUp?.SetInteractable(!isTop);
        ArrowDown?.SetInteractable(!isBottom);
    }

    /// <summary>Moves the arrows on; once a frame.</summary>
    public void ButtonAnime()
    {
        ArrowUp?.UpdateAnime();
        ArrowDown?.UpdateAnime();
    }

    /// <summary>Hears -1 from the upper arrow and 1 from the lower one.</summary>
    public void SetButtonAction(Action<int> action) => m_ButtonAction = action;

    public void ClearButtonAction() => m_ButtonAction = null;

    public void Hide() => Root.Active = false;
}
