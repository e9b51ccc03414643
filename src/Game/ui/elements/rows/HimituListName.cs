using RoREZ.Parts;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>What can be improved in the secret room, and how far it is.</summary>
public sealed class HimituListName
{
    readonly UiText m_himituName;
    readonly UiStringNumber m_himituLvNum, m_himituLvMax;

    public HimituListName(UiMapper mapper)
    {
        m_himituName = mapper.Get<UiText>("./TEXT1");
        m_himituLvNum = new UiStringNumber(mapper, "category1/number_TEXT1");
        m_himituLvMax = new UiStringNumber(mapper, "category1/number_TEXT2");
        mapper.Get<UiText>("category1/Lv.").Text = "Lv.";
    }

    public void SetName(string name) => m_himituName.Text = name;

    public void SetLvNum(int lv) => m_himituLvNum.SetNumber(lv);

    public void SetLvMAx(int lv) => m_himituLvMax.SetNumber(lv);
}
