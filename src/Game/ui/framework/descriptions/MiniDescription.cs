using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>A small panel with a heading and three lines.</summary>
public sealed class MiniDescription
{
    const int Lines = 3;

    readonly UiText[] m_setumeiText;
    readonly SceneObject m_setumeiBaceObj;
    readonly SceneObject? m_emptyObj;

    public MiniDescription(UiMapper Mapper)
    {
        Mapper.Get<UiText>("odaimoku").Text = ElementDescription.Heading;
        m_setumeiText = ElementDescription.Lines(Mapper, "category1_setumei/TEXT", Lines);
        m_setumeiBaceObj = Mapper.Get("category1_setumei");
        m_emptyObj = Mapper.TryFind("empty_txt");
        UtilityUI.SetText(Mapper, "empty_txt/TEXT1", ElementDescription.EmptyList);
    }

    public void SetDescription(IReadOnlyList<string> text_list) => ElementDescription.Fill(m_setumeiText, text_list);

    /// <summary>The list is empty: says so instead of describing something.</summary>
    public void DescriptionEmptyActive(bool active)
    {
        if (m_emptyObj != null)
            m_emptyObj.Active = active;
        m_setumeiBaceObj.Active = !active;
    }
}
