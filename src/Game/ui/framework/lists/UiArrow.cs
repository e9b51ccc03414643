using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>An arrow as a button. It bobs while it can be used.</summary>
public class UiArrow : UiPlainButton
{
    public enum EType
    {
        Up,
        Down,
        Left,
        Right,
    }

    readonly EType m_Type;
    readonly Vector2 m_BasePos;
    Action? m_Action;
    Color m_InactiveColor = new(1, 1, 1, 0.5f);

    public UiArrow(EType type, SceneObject obj) : base(obj, (int)type)
    {
        m_Type = type;
        if (Button.Transition != ButtonTransition.Animation)
            Button.Transition = ButtonTransition.None;
        Button.Clicked.Add(_ => m_Action?.Invoke());
        m_BasePos = RectTransform.AnchoredPosition;
        foreach (var child in obj.Children)
            Image ??= child.Get<UiImage>();
    }

    public UiImage? Image { get; }

    /// <summary>What a click does.</summary>
    public void SetAction(Action action) => m_Action = action;

    public void ClearAction() => m_Action = null;

    public void SetInactiveColor(float r, float g, float b, float a) => m_InactiveColor = new Color(r, g, b, a);

    public void SetInteractable(bool active)
    {
        Button.Interactable = active;
        if (Image != null)
            Image.Color = active ? Color.White : m_InactiveColor;
    }

    /// <summary>Once a frame. An arrow that cannot be used stays where it is.</summary>
    public void UpdateAnime()
    {
        if (!Button.Interactable)
            return;
        var way = Utility.Common.BezieCursorMoveGet(4);
        RectTransform.AnchoredPosition = m_BasePos + m_Type switch
        {
            EType.Up => new Vector2(0, way),
            EType.Down => new Vector2(0, -way),
            EType.Left => new Vector2(way, 0),
            _ => new Vector2(-way, 0),
        };
        if (Image != null)
            Image.Color = Color.White.WithAlpha(IsSelected ? SelectableCursor.GetCursorAlpha(Driver.FrameCount) : 1);
    }
}
