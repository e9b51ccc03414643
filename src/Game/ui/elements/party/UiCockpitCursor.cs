using System.Numerics;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The mark of a chosen cockpit: it breathes while the player selects and is steady once he has decided.</summary>
public sealed class UiCockpitCursor : MappedObject
{
    const int Seconds = 2;

    UiImage? m_CursorSelect;
    bool m_CursorScaleAnime;

    public UiCockpitCursor() { }

    public UiCockpitCursor(UiMapper mapper) : base(mapper) { }

    public ECursorMode Mode { get; private set; }

    protected override void OtherInit()
    {
        m_CursorSelect = Mapper.TryFind<UiImage>("CursorSA");
        SetActive(false);
    }

    public void SetMode(ECursorMode mode)
    {
        Mode = mode;
        SetActive(mode != ECursorMode.None);
    }

    public void SetActive(bool active)
    {
        if (m_CursorSelect == null)
            return;
        m_CursorSelect.Object.Active = active;
        if (active)
            m_CursorSelect.Color = Color.White;
    }

    /// <summary>It grows and shrinks instead of fading.</summary>
    public void SetScaleAnime(bool value) => m_CursorScaleAnime = value;

    /// <summary>Once a frame.</summary>
    public void Run()
    {
        if (Mode != ECursorMode.Select || m_CursorSelect is not { Object.Active: true } cursor)
            return;
        if (m_CursorScaleAnime)
            cursor.Rect.LocalScale = new Vector2(Common.GetPingPongValue(1.03f, 1, Seconds), Common.GetPingPongValue(1.09f, 1, Seconds));
        else
            cursor.Color = Color.White.WithAlpha(Common.GetPingPongValue(1, 0.3f, Seconds));
    }
}
