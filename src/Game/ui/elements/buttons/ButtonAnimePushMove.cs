using System.Numerics;
using System.Runtime.CompilerServices;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// Has a button give way while it is pressed: it moves a little, or shrinks when its name says so ("_sc_"). Greyed buttons
/// stay still unless they are forced. The area that answers stays where it was.
/// </summary>
public sealed class ButtonAnimePushMove : Valtena.Engine.Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    const float Shift = 3;

    /// <summary>Size while pressed, in per cent.</summary>
    public float pushScale = 90;

    public bool isScaleChangeBtn;

    /// <summary>Moves also while the button is greyed.</summary>
    public bool isKyouseiAnime;

    /// <summary>Never moves.</summary>
    public bool isStopAnime;

    UiRect thisRectTrans = null!;
    UiGraphic? targetGraphic;
    Vector4 plainMargin;

    /// <summary>The finger slid off while it pressed: coming back presses again.</summary>
    bool isPointerExit;

    public bool IsPointerDown { get; private set; }

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<ButtonAnimePushMove>(nameof(ButtonAnimePushMove));

    public void SetScaleChange(bool isScaleChange) => isScaleChangeBtn = isScaleChange;

    public void SetKyouseiAnime(bool setFlg) => isKyouseiAnime = setFlg;

    public void SetStopAnime(bool setFlg) => isStopAnime = setFlg;

    /// <summary>Lets go at once.</summary>
    public void Init()
    {
        Release();
        isPointerExit = false;
    }

    protected override void OnStart()
    {
        thisRectTrans = Object.Get<UiRect>()!;
        isScaleChangeBtn |= Object.Name.Contains("_sc_", StringComparison.Ordinal);
        targetGraphic = Object.Get<UiButtonPart>()?.TargetGraphic;
        // Soft buttons have taken their button part away and move by themselves.
        Enabled = Object.Get<UiButtonPart>() != null;
    }

    public void OnPointerDown(Pointer pointer) => Press();

    public void OnPointerUp(Pointer pointer) => Init();

    public void OnPointerEnter(Pointer pointer)
    {
        if (isPointerExit)
            Press();
    }

    public void OnPointerExit(Pointer pointer)
    {
        if (!IsPointerDown)
            return;
        isPointerExit = true;
        Release();
    }

    void Press()
    {
        if (IsPointerDown || isStopAnime || (!isKyouseiAnime && targetGraphic?.Color.R < 1))
            return;
        IsPointerDown = true;
        isPointerExit = false;
        var margin = new Vector4(-Shift, 0, 0, -Shift);
        if (isScaleChangeBtn)
        {
            var scale = pushScale / 100;
            thisRectTrans.LocalScale *= scale;
            var lost = thisRectTrans.Size * (1 - scale) / (2 * scale);
            margin = -new Vector4(lost, lost.X, lost.Y);
        }
        else
            thisRectTrans.LocalPosition += new Vector2(Shift, -Shift);
        if (targetGraphic == null)
            return;
        plainMargin = targetGraphic.HitMargin;
        targetGraphic.HitMargin += margin;
    }

    void Release()
    {
        if (!IsPointerDown)
            return;
        IsPointerDown = false;
        if (isScaleChangeBtn)
            thisRectTrans.LocalScale = Vector2.One;
        else
            thisRectTrans.LocalPosition -= new Vector2(Shift, -Shift);
        if (targetGraphic != null)
            targetGraphic.HitMargin = plainMargin;
    }

    protected override void OnDisabled() => Init();
}
