/*
 * Bobs the button's own rectangle around a stored X, to the right unless SetArrowLeftMode was
 * called. Run has to be called each frame through this type, since it hides the base method, which
 * pulses the cursor instead. The default mode passed to the base means that no captions are looked
 * up.
 */
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A button that is an arrow itself and bobs to its side.</summary>
public class UiButtonArrowOnly(SceneObject obj, int id) : UiButton(obj, id, default)
{
    bool m_isArrowLeft;
    float m_arrowBasePosX = obj.Get<UiRect>()!.AnchoredPosition.X;

    public SceneObject ArrowObj => Root;

    public UiButtonPart ArrowButton => Button;

    public void SetArrowLeftMode() => m_isArrowLeft = true;

    public void SetArrowRightMode() => m_isArrowLeft = false;

    public new void Run() => ArrowAnime();

    public void ArrowAnime()
    {
        if (ArrowObj.Active)
            Place(m_isArrowLeft ? -Common.BezieCursorMoveGet(4) : Common.BezieCursorMoveGet(4));
    }

    public void ArrowPosReset() => Place(0);

    /// <summary>Moves the arrow; it rests there from now on.</summary>
    public void ArrowSetPosition(float PosX)
    {
        // Stored first, because Place reads it: after a move to 50, a way of 3 to the left gives
        // 47.
        m_arrowBasePosX = PosX;
        Place(0);
    }

    void Place(float way) => RectTransform.AnchoredPosition = RectTransform.AnchoredPosition with { X = m_arrowBasePosX + way };

    public void SetActiveArrow(bool active) => ArrowObj.Active = active;

    public void ClearOnLRClickListener() => ClearOnClickListener();
}
