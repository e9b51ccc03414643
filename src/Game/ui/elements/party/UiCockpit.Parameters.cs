using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The page of values: what they are, or how a piece of equipment would change them.</summary>
public sealed partial class UiCockpit
{
    /// <summary>A value with its sign.</summary>
    readonly record struct ParameterRow(UiText? Name, UiText Sign, UiStringNumber Number);

    const int Atk = 0, Def = 1, Str = 2, Vit = 3, Int = 4, MVit = 5, Spd = 6;

    static readonly string[] parameters = ["ATK", "DEF", "STR", "VIT", "INT", "MND", "SPD"], captions = ["ATK", "DEF", "STR", "VIT", "M-ATK", "M-DEF", "SPD"];

    /// <summary>None in a template without that page.</summary>
    ParameterRow[] rows = [];

    readonly Info.Item equipment = new();
    SceneObject? m_AtkDefObj, m_StrVitObj, m_StrObj, m_VitObj, m_disable_soubi, disable_icon;
    bool m_isStatusSignHide, showsAtkDef = true;

    void ParametersInit()
    {
        m_disable_soubi = Mapper.TryFind("gray_down_fill");
        disable_icon = Mapper.TryFind("icon_not_equip");
        CockSetDisableSoubi(false);
        if (StatusObj == null)
            return;
        m_AtkDefObj = Mapper.TryFind("status/ATK_DEF");
        m_StrVitObj = Mapper.TryFind("status/STR_SPD");
        m_StrObj = Mapper.TryFind("status/STR_SPD/STR");
        m_VitObj = Mapper.TryFind("status/STR_SPD/VIT");
        rows = Array.ConvertAll(parameters, name => new ParameterRow(Mapper.TryFind<UiText>(name + "/TEXT1"), GetText(name + "/TEXT2"),
            new UiStringNumber(Mapper, name + "/number_TEXT1")));
        for (var i = 0; i < rows.Length; i++)
            SetName(i, captions[i]);
        EnableAtkDef(true);
        StatSignActiveSetAll(!m_isStatusSignHide);
    }

    void SetName(int row, string name)
    {
        if (row < rows.Length && rows[row].Name is { } text)
            text.Text = name;
    }

    /// <summary>Where strength and vitality stand for attack and defence, the two values of magic have other names, too.</summary>
    public void NameTextChange()
    {
        SetName(Int, "INT");
        SetName(MVit, "MND");
    }

    public void CockAtkSet(int value) => CockStatusSet(Atk, value);

    public void CockDefSet(int value) => CockStatusSet(Def, value);

    public void CockStrSet(int value) => CockStatusSet(Str, value);

    public void CockVitSet(int value) => CockStatusSet(Vit, value);

    public void CockIntSet(int value) => CockStatusSet(Int, value);

    public void CockMVitSet(int value) => CockStatusSet(MVit, value);

    public void CockSpdSet(int value) => CockStatusSet(Spd, value);

    void CockStatusSet(int row, int value) => Show(row, "", value, Color.White);

    /// <summary>Shows a change of a value.</summary>
    void CockStatusAdd(int row, int add)
        => Show(row, add < 0 ? "-" : "+", Math.Abs(add), add == 0 ? Color.White : add < 0 ? Bridge.COLOR_LIGHT_RED : Bridge.COLOR_LIGHT_BLUE);

    void Show(int row, string sign, int value, Color color)
    {
        if (row >= rows.Length)
            return;
        (rows[row].Sign.Text, rows[row].Sign.Color) = (sign, color);
        rows[row].Number.SetNumber(value);
        rows[row].Number.SetColor(color, true);
    }

    public void StatSignActiveSetAll(bool isActive)
    {
        foreach (var row in rows)
            row.Sign.Object.Active = isActive;
    }

    /// <summary>Plain values have no signs.</summary>
    public void SetStatusSignHide(bool isHide)
    {
        m_isStatusSignHide = isHide;
        StatSignActiveSetAll(!isHide);
    }

    /// <summary>Attack and defence, or strength and vitality in their place.</summary>
    public void EnableAtkDef(bool flg)
    {
        if (m_AtkDefObj == null)
            return;
        m_AtkDefObj.Active = showsAtkDef = flg;
        SetActive(m_StrObj, !flg);
        SetActive(m_VitObj, !flg);
    }

    public void HideSpdObj() => SetActive(Mapper.TryFind("SPD"), false);

    /// <summary>Covers the panel of somebody who cannot wear the chosen piece.</summary>
    public void CockSetDisableSoubi(bool set)
    {
        SetActive(m_disable_soubi, set);
        SetActive(disable_icon, set);
    }

    /// <summary>Compares a piece of equipment with what the member wears.</summary>
    /// <param name="isListNone">There is no piece to compare.</param>
    public void SoubiChange(int item_no, int item_level, bool isListNone)
    {
        var canWear = !isListNone && equipment.IsItemEquipment(item_no, CharId);
        CockSetDisableSoubi(!canWear);
        SetActive(m_AtkDefObj, canWear && showsAtkDef);
        SetActive(m_StrVitObj, canWear);
        if (isListNone)
            return;
        var change = canWear ? equipment.GetSoubiAddStatus(CharId, item_no, -1, item_level) : default;
        CockStatusAdd(Atk, change.Atk);
        CockStatusAdd(Def, change.Def);
        CockStatusAdd(Str, change.Atk);
        CockStatusAdd(Vit, change.Def);
        CockStatusAdd(Int, change.Int);
        CockStatusAdd(MVit, change.MVit);
        CockStatusAdd(Spd, change.Spd);
    }
}
