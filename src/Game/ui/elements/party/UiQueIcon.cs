using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A fighter on the strip of turns. Pictures of the party stand in the template.</summary>
sealed class UiQueIcon(UiMapper mapper) : MappedObject(mapper)
{
    /// <summary>The signs of the elements follow each other on the battle's sheet.</summary>
    const int BeforeFirstElement = 300;

    UiImage? m_Frame, m_MonIcon;

    public UiRect Rect { get; private set; } = null!;

    /// <summary>Shown while somebody aims at the fighter.</summary>
    public SceneObject Cursor { get; private set; } = null!;

    /// <summary>Shown while its next turn brings a blow that it has announced; the party has none.</summary>
    public SceneObject? HeavyBlow { get; private set; }

    /// <summary>Shown while a member guards.</summary>
    public SceneObject? Shield { get; private set; }

    protected override void OtherInit()
    {
        Rect = Root.Get<UiRect>()!;
        m_Frame = Mapper.TryFind<UiImage>("frame_el");
        m_MonIcon = Mapper.TryFind<UiImage>("MonSicon");
        Cursor = Mapper.Get("CursorSA");
        HeavyBlow = Mapper.TryFind<UiImage>("heavy_blow")?.Object;
        Shield = Mapper.TryFind<UiImage>("shield")?.Object;
        Root.Active = Cursor.Active = false;
    }

    /// <param name="pattern">On the battle's sheet; -1 for none.</param>
    /// <param name="element">0 for none.</param>
    /// <param name="picture">One that stands alone and takes the pattern's place.</param>
    public void Show(int pattern, int element, string? picture = null)
    {
        if (picture != null)
            UiPattern.LoadTexture(picture);
        if (m_MonIcon != null)
            UiPattern.Show(m_MonIcon, picture != null ? UiPattern.GetSprite(picture, 0) : UiPattern.GetSprite(UiPattern.Battle, pattern));
        if (m_Frame != null)
            UiPattern.Show(m_Frame, element > 0 ? UiPattern.GetSprite(UiPattern.Battle, BeforeFirstElement + element) : null);
    }
}
