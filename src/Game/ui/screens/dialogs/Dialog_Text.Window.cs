using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Dialog_Text;

/// <summary>The window with the message. The darkness around it takes taps.</summary>
public sealed class UiWindow : UiElementsBaseFocused
{
    const string PATH_BACK_SHADOW = "shadow", PATH_MESSAGE_TEXT = "./TEXT1", PATH_WAIT_CURSOR = "Textpush/Textpush";

    UiText m_Text = null!;
    UiKeyWait m_KeyWait = null!;

    /// <summary>A tap asked to close the dialog.</summary>
    public bool m_isBackSelect;

    protected override void OtherInit()
    {
        m_Text = GetText(PATH_MESSAGE_TEXT);
        m_KeyWait = new UiKeyWait(GetMapper(PATH_WAIT_CURSOR), UiKeyWait.MODE_DOWN);
        Driver.SetBorderOutTapArea(GetObj(PATH_BACK_SHADOW), () =>
        {
            m_isBackSelect |= Driver.m_isNextSelect;
            Driver.m_isNextSelect = false;
        });
    }

    public UiText GetText() => m_Text;

    public void SetText(string text) => m_Text.Text = text;

    /// <summary>Puts more behind the text.</summary>
    public void SetSubText(string text)
    {
        m_Text.Text += text;
        Layout.SetTextCenteringMode(m_Text);
    }

    public void SetLineSpacing(float spacing) => m_Text.LineSpacing = spacing;

    public void Run() => m_KeyWait.Run();
}

/// <summary>The mark that says: the game waits for you.</summary>
public sealed class UiKeyWait : UiElementsBase
{
    /// <summary>An arrow that bobs, or a mark that turns.</summary>
    public const int MODE_DOWN = 0, MODE_ROLL = 1;

    readonly int m_Mode;
    readonly UiRect m_RectTrans;
    readonly float m_ArrowY;

    public UiKeyWait(UiMapper mapper, int mode) : base(mapper)
    {
        m_Mode = mode;
        m_RectTrans = Root.Get<UiRect>()!;
        m_ArrowY = m_RectTrans.AnchoredPosition.Y;
    }

    /// <summary>Once a frame.</summary>
    public void Run()
    {
        if (m_Mode == MODE_ROLL)
            m_RectTrans.Rotation += 360 * (float)Runtime.Current.Clock.FrameSeconds;
        else
            m_RectTrans.AnchoredPosition = m_RectTrans.AnchoredPosition with { Y = m_ArrowY - Common.BezieCursorMoveGet(4) };
    }
}
