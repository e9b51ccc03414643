using RoREZ.Dialog_Text;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A window whose pages are read one after another.</summary>
public abstract class PagedDialogView : DialogView
{
    public UiWindow Window { get; private set; } = null!;

    protected override void Show(UiMapper map) => Window = map.GetElement<UiWindow>("dialogK");

    /// <summary>False behind the last page.</summary>
    public abstract bool ShowPage(int page);

    /// <summary>The last page was read.</summary>
    public virtual void Finish() { }
}

/// <summary>A tap, confirm and back all turn the page; behind the last one the dialog closes.</summary>
public sealed class PagedDialogController : DialogController
{
    /// <summary>A tap on the back key is both a tap and the key: for these frames nothing turns a page.</summary>
    const int Pause = 10;

    int page, rests;

    PagedDialogView View => (PagedDialogView)ViewBase!;

    protected override void Setup()
    {
        InputFocus.Instance!.FocusAdd(Layer, View.Window, View.Window.Root, null, _ => Turn(), false);
        InputFocus.Instance.FocusSet(View.Window);
    }

    protected override void Step()
    {
        View.Window.Run();
        if (rests > 0)
            rests--;
        if (View.Window.m_isBackSelect)
            Turn();
        View.Window.m_isBackSelect = false;
    }

    public override bool IsLeftByBack => false;

    protected override void PushBackButton() => Turn();

    void Turn()
    {
        if (!IsOpen || rests > 0)
            return;
        rests = Pause;
        if (View.ShowPage(++page))
        {
            Bridge.Sound.PlaySeOK();
            return;
        }
        View.Finish();
        Close();
    }
}
