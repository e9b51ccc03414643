using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A soft button with a cursor of its own.</summary>
public class UiSoftButtonCursor : UiSoftButton
{
    UiImage m_ImageBase = null!;

    public UiSoftButtonCursor(UiMapper mapper) => Initialize(mapper);

    private protected override void Bound()
    {
        m_ImageBase = Mapper.Get<UiImage>("CursorSA");
        var cursor = Mapper.Get<UiImage>("CursorF");
        Cursor = new SelectableCursor(cursor, cursor);
    }

    /// <summary>Once a frame: the cursor pulses.</summary>
    public void Run() => Cursor!.Run(Driver.FrameCount);

    public void SetActiveCursor(bool selected)
    {
        SetSelected(selected);
        Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        m_ImageBase.Object.Active = selected;
    }
}
