using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Parts;

/// <summary>Which of the nine places of a battle formation a skill reaches: one picture for allies, one for enemies.</summary>
public sealed class UiSkillArea
{
    const string PATH_AREA_PLY_OBJ = "area_icon_mikata", PATH_AREA_EMY_OBJ = "area_icon_enemy";

    // The numbers in the templates, by place.
    static readonly int[] ally = [1, 2, 3, 5, 6, 7, 9, 10, 11], enemy = [7, 8, 9, 4, 5, 6, 1, 2, 3];

    readonly UiImage[] m_AreaIcon, m_AreaEmyIcon;
    readonly SceneObject m_AreaPlyObj, m_AreaEmyObj;

    /// <summary>The picture for allies was shown last.</summary>
    bool m_IsSupport;

    public UiSkillArea(UiMapper mapper)
    {
        Mapper = mapper;
        m_AreaIcon = Array.ConvertAll(ally, number => mapper.Get<UiImage>($"{PATH_AREA_PLY_OBJ}/aria{number}"));
        m_AreaEmyIcon = Array.ConvertAll(enemy, number => mapper.Get<UiImage>($"{PATH_AREA_EMY_OBJ}/aria{number}"));
        m_AreaPlyObj = mapper.Get(PATH_AREA_PLY_OBJ);
        m_AreaEmyObj = mapper.Get(PATH_AREA_EMY_OBJ);
        UiPattern.LoadTexture(UiPattern.Icons);
    }

    public UiMapper Mapper { get; }

    public SceneObject Root => Mapper.Root;

    UiImage[] Shown => m_IsSupport ? m_AreaIcon : m_AreaEmyIcon;

    /// <param name="area">Patterns of the system sheet by place.</param>
    /// <param name="isSupport">The skill is for allies.</param>
    public void SetArea(int[] area, bool isSupport)
    {
        m_IsSupport = isSupport;
        m_AreaPlyObj.Active = isSupport;
        m_AreaEmyObj.Active = !isSupport;
        for (var i = 0; i < Math.Min(area.Length, Shown.Length); i++)
            UiPattern.Show(Shown[i], UiPattern.GetSprite(UiPattern.Icons, area[i]));
    }

    public void SetAreaHide() => m_AreaPlyObj.Active = m_AreaEmyObj.Active = false;

    /// <summary>Grey when the skill cannot be used.</summary>
    public void SetColor(bool isPossible)
    {
        foreach (var icon in Shown)
            icon.Color = Layout.GetFontColor(!isPossible);
    }
}
