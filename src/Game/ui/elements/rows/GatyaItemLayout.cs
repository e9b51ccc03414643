using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>What a row shows of a prize: how rare it is, how many are left in the box, what strengthening has done.</summary>
public sealed class GatyaItemLayout
{
    public const int RARE_ICON_R = 0, RARE_ICON_HR = 1, RARE_ICON_SR = 2, RARE_ICON_UR = 3;

    readonly UiImage[] m_rareIconImg;
    readonly SceneObject? m_kyoukaObj;
    readonly UiStringNumber? m_kyoukaOldNum, m_kyoukaNowNum, m_itemLeft, m_itemRight;
    readonly UiText? m_itemSlash;
    readonly UiImage m_itemLeftWakuImg;

    public GatyaItemLayout(UiMapper mapper)
    {
        m_rareIconImg =
        [
            mapper.Get<UiImage>("rare_icon/R"), mapper.Get<UiImage>("rare_icon/HR"), mapper.Get<UiImage>("rare_icon/SR"), mapper.Get<UiImage>("rare_icon/UR"),
        ];
        if ((m_kyoukaObj = mapper.TryFind("kyouka_data")) != null)
        {
            mapper.TryFind<UiText>("kyouka_text").Write("強化");
            m_kyoukaOldNum = mapper.TryNumber("kyouka_data/number_TEXT1");
            m_kyoukaNowNum = mapper.TryNumber("kyouka_data/number_TEXT2");
        }
        mapper.TryFind<UiText>("nokori_data/TEXT3").Write("残り");
        m_itemLeft = mapper.TryNumber("nokori_data/TEXT1");
        m_itemRight = mapper.TryNumber("nokori_data/TEXT2");
        m_itemSlash = mapper.TryFind<UiText>("nokori_data/slash");
        m_itemLeftWakuImg = mapper.Get<UiImage>("nokori_waku");
    }

    /// <summary>From 1, the most common; no picture for other numbers.</summary>
    public void SetRarity(int rarity)
    {
        for (var i = 0; i < m_rareIconImg.Length; i++)
            m_rareIconImg[i].Object.Active = i == rarity - 1;
    }

    public void SetItemNokori(int nokoriValue, int maxValue)
    {
        m_itemLeft?.SetNumber(nokoriValue);
        m_itemRight?.SetNumber(maxValue);
    }

    public void SetKyoukaDataActive(bool active) => m_kyoukaObj.Show(active);

    /// <summary>Before and after.</summary>
    public void SetKyoukaNum(int oldValue, int nowValue)
    {
        m_kyoukaOldNum?.SetNumber(oldValue);
        m_kyoukaNowNum?.SetNumber(nowValue);
    }

    public void SetGrayDown(bool isGrayDown)
    {
        var color = Layout.GetFontColor(isGrayDown);
        foreach (var icon in m_rareIconImg)
            icon.Color = color;
        m_itemLeft.Paint(color);
        m_itemRight.Paint(color);
        m_itemSlash.Paint(color);
        m_itemLeftWakuImg.Color = color;
    }
}
