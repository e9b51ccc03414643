using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>An element among others between which the focus moves.</summary>
public class UiElementsBaseMove : UiElementsBaseFocused, IRootObject
{
    public UiElementsBaseMove() { }

    public UiElementsBaseMove(UiMapper mapper) : base(mapper) { }

    SceneObject IRootObject.Root { get => Root; set => Root = value; }

    /// <summary>Makes a button's click and cursor the element's own.</summary>
    public void MoveButtonDataInit(UiButton uiButton) => MoveButtonDataInit(uiButton, uiButton.CursorImg);

    /// <summary>The same with the cursor of the select mode.</summary>
    public void MoveButtonDataInit2(UiButton uiButton) => MoveButtonDataInit(uiButton, uiButton.CursorSelectImg);

    void MoveButtonDataInit(UiButton uiButton, UiImage? cursor)
    {
        Cursor = new SelectableCursor(cursor, cursor);
        Button = uiButton.Button;
    }
}
