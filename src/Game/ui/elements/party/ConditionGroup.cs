/*
 * Shows one condition of a member as a picture, or nothing. SetSprite hands over three sets of
 * pictures, and SetCondition picks the set by type and counter. SetSprite does not redraw, and an
 * unchanged condition is skipped, so the pictures have to come first.
 */
using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>One of the places where a cockpit shows conditions.</summary>
public sealed class ConditionGroup : UiElementsBase
{
    /// <summary>A change of a value by this many steps has pictures of its own.</summary>
    const int TwoSteps = 2;

    SceneObject m_ConditonObj = null!;
    UiImage m_ConditionImage = null!;
    ConditionType m_Type = ConditionType.NONE;
    int m_Counter;
    Sprite?[] m_ConditionSprite = [], m_ParameterSprite = [], m_ParameterSprite2 = [];

    protected override void OtherInit()
    {
        m_ConditonObj = GetObj("condition");
        m_ConditionImage = GetImage("condition/icon");
        m_ConditonObj.Active = false;
    }

    public void SetSprite(Sprite?[] con_sprite, Sprite?[] para_sprite, Sprite?[] para_sprite2)
        => (m_ConditionSprite, m_ParameterSprite, m_ParameterSprite2) = (con_sprite, para_sprite, para_sprite2);

    public void SetCondition(ConditionType type, int counter)
    {
        if (type == m_Type && counter == m_Counter)
            return;
        (m_Type, m_Counter) = (type, counter);
        m_ConditonObj.Active = type != ConditionType.NONE;
        // The enum's order gives the index. Resistances and conditions count from TAISEI_POISON,
        // so POISON, 14, takes picture 4; changes of values use their own number, so ATK_DOWN
        // takes 5.
        if (type >= ConditionType.TAISEI_POISON)
            Show(m_ConditionSprite, type - ConditionType.TAISEI_POISON);
        else if (type != ConditionType.NONE)
            Show(counter == TwoSteps ? m_ParameterSprite2 : m_ParameterSprite, (int)type);
    }

    /// <summary>
    /// A set that is too short yields null instead of an exception.
    /// </summary>
    void Show(Sprite?[] sprites, int index) => UiPattern.Show(m_ConditionImage, index < sprites.Length ? sprites[index] : null);
}
