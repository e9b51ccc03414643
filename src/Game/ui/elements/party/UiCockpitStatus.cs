using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>All values of a member and how a piece of equipment would change them, over the fragment "status".</summary>
public sealed class UiCockpitStatus : UiElementsBase
{
    /// <summary>The rows from above.</summary>
    public enum Row { HP, MP, ATK, DEF, STR, VIT, INT, MVIT, SPD, MATK, MDEF }

    static readonly string[] captions = ["HP", "GP", "ATK", "DEF", "STR", "VIT", "INT", "MND", "SPD", "M-ATK", "M-DEF"];

    readonly UiStringNumber[] m_statusText = new UiStringNumber[captions.Length], m_statusAddText = new UiStringNumber[captions.Length];
    UiStringNumber m_ChrLvNum = null!;
    UiImage m_CharSprite = null!, m_SpecialZokuIcon = null!;
    SceneObject m_SpecialZokuObj = null!;
    UiText m_SpecialZokuName = null!;

    public UiCockpitStatus() { }

    public UiCockpitStatus(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
    {
        foreach (var row in Enum.GetValues<Row>())
        {
            m_statusText[(int)row] = new UiStringNumber(Mapper, $"{row}_number/number_TEXT1");
            m_statusAddText[(int)row] = new UiStringNumber(Mapper, $"{row}_number/number_TEXT2");
            m_statusAddText[(int)row].SetPlusFugou();
            m_statusAddText[(int)row].SetActive(false);
            GetText($"{row}_number/{row}_waku/TEXT1").Text = captions[(int)row];
        }
        m_CharSprite = GetImage("cha_chip");
        m_ChrLvNum = new UiStringNumber(Mapper, "Lv/number_TEXT1");
        GetText("Lv/LV").Text = "Lv.";
        m_SpecialZokuObj = GetObj("type");
        GetText("type/type_waku/TEXT1").Text = "得意属性：";
        m_SpecialZokuName = GetText("type/number_TEXT1");
        m_SpecialZokuIcon = GetImage("type/icons");
        SetCharSprite(null);
        SetSpecialZokuIcon(null);
    }

    /// <summary>A member with what it wears now.</summary>
    public void Show(Info.Char.CharInfo member)
    {
        SetCharSprite(Bridge.Sprite.GetCharaWalkSprite(isTiretu: true)[2 * member.ChrNo + 1]);
        SetChrLvNum(member.Level);
        var (skills, element) = (new Info.Skill(), member.GetCharaTopZokuIdx());
        SetSpecialZokuName(skills.SkillTabName[element]);
        SetSpecialZokuIcon(skills.GetZokuIcon(element + 1));
        ReadOnlySpan<int> values =
            [member.MaxHP, member.MaxMP, member.Atk, member.Def, member.Str, member.Vit, member.Int, member.MVit, member.Spd, member.MAtk, member.MDef];
        for (var row = 0; row < values.Length; row++)
            SetParam((Row)row, values[row]);
    }

    /// <summary>What another piece would change.</summary>
    public void Show(in Info.Item.SoubiAddStatus change)
    {
        ReadOnlySpan<int> changes =
            [change.MaxHP, change.MaxMP, change.Atk, change.Def, change.Str, change.Vit, change.Int, change.MVit, change.Spd, change.MAtk, change.MDef];
        for (var row = 0; row < changes.Length; row++)
            SetParamSub((Row)row, changes[row]);
    }

    public void SetParam(Row row, int value) => m_statusText[(int)row].SetNumber(value);

    /// <summary>By how much the value would change; nothing stands there before.</summary>
    public void SetParamSub(Row row, int value)
    {
        m_statusAddText[(int)row].SetActive(true);
        m_statusAddText[(int)row].SetNumber(value);
        m_statusAddText[(int)row].SetColor(value == 0 ? Color.White : value > 0 ? Bridge.COLOR_LIGHT_BLUE : new Color(1, 0, 0), true);
    }

    public void SetCharSprite(Sprite? sprite) => UiPattern.Show(m_CharSprite, sprite);

    public void SetChrLvNum(int lv) => m_ChrLvNum.SetNumber(lv);

    public void SetSpecialZokuObjActive(bool active) => m_SpecialZokuObj.Active = active;

    public void SetSpecialZokuName(string text) => m_SpecialZokuName.Text = text;

    public void SetSpecialZokuIcon(Sprite? icon) => UiPattern.Show(m_SpecialZokuIcon, icon);
}
