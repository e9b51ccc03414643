using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>An arrow as a button. It bobs while it can be used.</summary>
public class UiArrow : ISelectable
{
    public enum EType
    {
        Up,
        Down,
        Left,
        Right,
    }

    readonly EType m_Type;
    readonly UiRect m_RootRTrans;
    readonly Vector2 m_BasePos;
    Action? m_Action;
    Color m_InactiveColor = new(1, 1, 1, 0.5f);

    public UiArrow(EType type, SceneObject obj)
    {
        (m_Type, Root) = (type, obj);
        Button = obj.Get<UiButtonPart>()!;
        if (Button.Transition != ButtonTransition.Animation)
            Button.Transition = ButtonTransition.None;
        Button.Clicked.Add(_ => m_Action?.Invoke());
        m_RootRTrans = obj.Get<UiRect>()!;
        m_BasePos = m_RootRTrans.AnchoredPosition;
        foreach (var child in obj.Children)
            Image ??= child.Get<UiImage>();
        Id = (int)type;
    }

    public SceneObject Root { get; }

    public UiImage? Image { get; }

    public SelectableMove Move { get; } = new();

    public SelectableCursor? Cursor => null;

    public int Id { get; }

    public UiButtonPart Button { get; }

    public bool IsSelected { get; private set; }

    public bool IsSelectedSkip { get; private set; }

    public virtual void SetSelected(bool selected) => IsSelected = selected;

    public virtual void SetSelectedSkip(bool isSkip) => IsSelectedSkip = isSkip;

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
        m_RootRTrans.AnchoredPosition = m_BasePos + m_Type switch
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
