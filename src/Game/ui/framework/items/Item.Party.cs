/*
 * Fills a status panel with a member's numbers, in two variants that share SetPoints for HP, MP
 * and SP. SetParam shows the current values and the battery, SetParamBase those of GetBaseStatus.
 * Both write to the panel they are given and keep nothing.
 */
using DollSystem;
using RoREZ.Elements;
using CharInfo = RoREZ.Info.Char.CharInfo;

namespace RoREZ.Utility;

/// <summary>What the party's panels show beside items.</summary>
public static partial class Item
{
    /// <summary>A member's values as they are.</summary>
    public static void SetParam(UiCockpit uiCockpit, CharInfo charInfo)
    {
        SetPoints(uiCockpit, charInfo);
        uiCockpit.CockAtkSet(charInfo.Atk);
        uiCockpit.CockDefSet(charInfo.Def);
        uiCockpit.CockStrSet(charInfo.Str);
        uiCockpit.CockVitSet(charInfo.Vit);
        uiCockpit.CockIntSet(charInfo.Int);
        uiCockpit.CockMVitSet(charInfo.MVit);
        uiCockpit.CockSpdSet(charInfo.Spd);
        uiCockpit.SetBattery(DollCtrl.GetBattery(charInfo.ChrNo), DollCtrl.GetBatteryMaxPercent(charInfo.ChrNo));
    }

    /// <summary>The member's own values, without gear: those that an item raises for good.</summary>
    public static void SetParamBase(UiCockpit uiCockpit, CharInfo charInfo)
    {
        SetPoints(uiCockpit, charInfo);
        var own = charInfo.GetBaseStatus();
        // The base status is read for Str and Vit twice: each also stands in for attack and
        // defence. The battery is not written, so the panel keeps what it showed.
        uiCockpit.CockAtkSet(own.Str);
        uiCockpit.CockDefSet(own.Vit);
        uiCockpit.CockStrSet(own.Str);
        uiCockpit.CockVitSet(own.Vit);
        uiCockpit.CockIntSet(own.Int);
        uiCockpit.CockMVitSet(own.MVit);
        uiCockpit.CockSpdSet(own.Spd);
    }

    static void SetPoints(UiCockpit uiCockpit, CharInfo charInfo)
    {
        uiCockpit.SetPointHP(charInfo.HP, charInfo.MaxHP);
        uiCockpit.SetPointMP(charInfo.MP, charInfo.MaxMP);
        uiCockpit.SetPointSP(charInfo.SP, charInfo.MaxSP);
    }
}
