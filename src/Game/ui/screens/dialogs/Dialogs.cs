using System.Numerics;
using RoREZ.Config;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>What all dialogs show. They fade in with their first step.</summary>
public abstract class DialogView : ViewBase
{
    /// <summary>Units around what stands in a window, and between a text and the buttons below it.</summary>
    const float Margin = 50, Gap = 24;

    const float WidestLine = 960;

    /// <summary>From the middle of the last line to that of a smaller one below it.</summary>
    const float SubTextBelow = 32;

    /// <summary>The doll beside the box of prizes would stand in front, and so would an enemy of the bestiary.</summary>
    protected virtual bool HidesGatyaDoll => true;

    protected sealed override void Initialize(UiMapper map)
    {
        Show(map);
        Driver.CanvasFadeInit(Layer);
        StartTask(Driver.CanvasFadeIn(Layer, Driver.FADE_SPD_DIALOG, 0));
        SetGatyaDoll(isOff: true);
    }

    /// <summary>Finds the parts of the template and shows what the dialog was asked for.</summary>
    protected abstract void Show(UiMapper map);

    /// <summary>The dialog is gone at once.</summary>
    public void ExitFade() => StartTask(Driver.CanvasFadeOut(Layer, 1, 1));

    internal void SetGatyaDoll(bool isOff)
    {
        if (HidesGatyaDoll && (Bridge.Instance.IsContainPrefab(EPrefab.Menu11_ShopGatya_Top) || Bridge.Instance.IsContainPrefab(EPrefab.Menu07_Book)))
            Bridge.Menu.SetGatyaDoll(isOff);
    }

    /// <summary>Makes a window large enough for what is written in it. Lines that no screen has room for are broken.</summary>
    /// <param name="buttons">Stand below the texts.</param>
    /// <param name="sub">Stands below the text.</param>
    protected static void Fit(UiRect window, UiText text, UiRect? buttons = null, UiText? sub = null)
    {
        var (size, place) = (Break(text), text.Rect.AnchoredPosition);
        var (width, depth, subDown) = (size.X, size.Y / 2, 0f);
        if (sub != null)
        {
            var subSize = Break(sub);
            subDown = SubTextBelow + (size.Y - text.FontSize + subSize.Y - sub.FontSize) / 2;
            (width, depth) = (Math.Max(width, subSize.X), subDown + subSize.Y / 2);
        }
        var lowest = 0f;
        if (buttons != null)
        {
            place.Y = Math.Max(place.Y, buttons.AnchoredPosition.Y + buttons.Height / 2 + Gap + depth);
            lowest = buttons.AnchoredPosition.Y - buttons.Height / 2;
        }
        text.Rect.AnchoredPosition = place;
        if (sub != null)
            sub.Rect.AnchoredPosition = place - new Vector2(0, subDown);
        var above = Math.Max(window.Height / 2, place.Y + size.Y / 2 + Margin);
        var below = Math.Max(window.Height / 2, Margin - Math.Min(lowest, place.Y - depth));
        window.AnchoredPosition = new Vector2(0, (above - below) / 2);
        window.SetSize(Math.Max(window.Width, width + 2 * Margin), above + below);
    }

    static Vector2 Break(UiText text)
    {
        var width = text.RenderedSize.X;
        text.Wraps = width > WidestLine;
        if (width > text.Rect.Width)
            text.Rect.SetSize(Math.Min(width, WidestLine), null);
        return text.RenderedSize;
    }
}

/// <summary>
/// The life of all dialogs: they open, take input, and close with a result. Back counts only while a dialog is open; what is
/// pressed before is forgotten.
/// </summary>
public abstract class DialogController : ControllerBase
{
    enum EPhase
    {
        Opening,
        Open,
        Closing,
    }

    EPhase m_Phase;
    bool DialogEndFlg;

    /// <summary>What whoever asked for the dialog gets to hear: a key that still moves the cursor changes it no more.</summary>
    int answer;

    /// <summary>The answer, when the dialog closes.</summary>
    protected int m_Result;

    protected bool IsOpen => m_Phase == EPhase.Open;

    DialogView View => (DialogView)ViewBase!;

    protected sealed override void Initialize() => Bridge.BackBtn.Init();

    protected sealed override void Run()
    {
        if (Bridge.BackBtn.Run(IsOpen))
            PushBackButton();
        Step();
        switch (m_Phase)
        {
            case EPhase.Opening when Driver.IsCanvasFadeInEnd(Layer):
                Opened();
                m_Phase = EPhase.Open;
                break;
            case EPhase.Closing when !DialogEndFlg && Driver.IsCanvasFadeOutEnd(Layer):
                DialogEndFlg = true;
                Bridge.BackBtn.DialogEnd();
                Bridge.Instance.DialogEnd(answer);
                View.SetGatyaDoll(isOff: false);
                break;
        }
    }

    /// <summary>The dialog has faded in: from now on it takes input.</summary>
    protected virtual void Opened() { }

    /// <summary>Every frame.</summary>
    protected virtual void Step() { }

    /// <summary>One press of back closes it, and nothing is lost by that. Explanations are there to be read.</summary>
    public virtual bool IsLeftByBack => IsOpen;

    /// <summary>Back stands for the choice that changes nothing.</summary>
    protected abstract void PushBackButton();

    /// <summary>Closes the dialog. Only the first call counts, and none before the dialog is open.</summary>
    protected void Close(bool isSilent = false)
    {
        if (!IsOpen)
            return;
        if (!isSilent)
            Bridge.Sound.PlaySeOK();
        View.ExitFade();
        (m_Phase, answer) = (EPhase.Closing, m_Result);
    }
}
