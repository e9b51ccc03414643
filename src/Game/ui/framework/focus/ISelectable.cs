using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A control that keys and pad can reach.</summary>
public interface ISelectable
{
    /// <summary>Where the focus goes from here.</summary>
    SelectableMove Move { get; }

    SelectableCursor? Cursor { get; }

    /// <summary>A number of the owner's choice, such as the place in a list.</summary>
    int Id { get; }

    /// <summary>Its click is raised when the control is decided by key.</summary>
    UiButtonPart? Button { get; }

    bool IsSelected { get; }

    void SetSelected(bool selected);

    /// <summary>The focus leaves the selected state of this control alone.</summary>
    bool IsSelectedSkip { get; }

    void SetSelectedSkip(bool skip);

    /// <summary>Lists scroll by rows or pages and answer whether they did.</summary>
    bool MoveScrollPos(int move, bool isPage) => false;

    /// <summary>Lists move their selection and answer whether it moved.</summary>
    bool MoveScrollSelect(int move) => false;
}
