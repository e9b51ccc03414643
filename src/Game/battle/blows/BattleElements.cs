/*
 * Works out by how many percent elements change a hit: above zero for weakness, -25 for
 * resistance, else 0. A hit enters at PercentOfElements, which hands magic and skills on to
 * BtlZokuseiDamageChangeChk; that one asks for weakness first and for resistance only when there
 * is none. A fighter's element less one picks a row of GDAT.zokuJakutenTbl, where column 0 has the
 * bits it is weak against and column 1 those it withstands. The answers also stay behind for each
 * target in isWeakAttack and withstandsElement.
 */
using DollSystem;
using GDATA;

/// <summary>Elements: who is weak against what. Skills have bits, fighters a number from 1 on, 0 for none.</summary>
public partial class gameSystem
{
    /// <summary>[fighter]: the last hit had an element that he withstands.</summary>
    readonly bool[] withstandsElement = new bool[GameLib.Battlers];

    int PercentOfElements(GameLib app, int useIdx, int targetIdx, int atkType)
    {
        // Cleared before the first return, so that a hit without elements does not keep the answer
        // of the hit before.
        withstandsElement[targetIdx] = false;
        if (app.getDamagePoisonFlg)
            return 0;
        if (atkType == AtkType.Magic || IsBtlSkillUse(app))
            return BtlZokuseiDamageChangeChk(
                app, useIdx, targetIdx, BtlSkillZokuGet(app, useIdx, app.selectSkillIdx), IsSkillFlgSame(app.selectSkillIdx, SkillEffect.IgnoresResistance));
        // Only normal blows come this far. They give 0 whatever the target's element is, unless
        // the attacker's passive skill makes everybody weak.
        if (!BtlPassiveKoukaExection(app, useIdx, PassiveEffect.EverybodyIsWeak))
            return 0;
        app.isWeakAttack[targetIdx] = true;
        return PercentOfWeakness(app, useIdx, targetIdx, isShown: true);
    }

    /// <summary>Percent by elements.</summary>
    public int BtlZokuseiDamageChangeChk(GameLib app, int useIdx, int targetIdx, int sklZoku, bool isKeigenIgnore)
    {
        const int Resisted = -25;
        if (IsBtlSkillJakuten(app, useIdx, targetIdx, sklZoku) || BtlPassiveKoukaExection(app, useIdx, PassiveEffect.EverybodyIsWeak))
        {
            // With several hits only isWeakAttack is set here and no mark is requested; otherwise
            // the mark is requested at once and isWeakAttack stays as it was.
            var isLater = IsBtlSkillMultiAttackType(app.selectSkillIdx); // with the hits
            app.isWeakAttack[targetIdx] |= isLater;
            return PercentOfWeakness(app, useIdx, targetIdx, !isLater);
        }
        // Reached only without a weakness, so a target that is both weak and resistant gets the
        // weakness. The enemy's trait counts even when isKeigenIgnore rules out resistance by
        // element.
        withstandsElement[targetIdx] = IsBtlSkillKeigen(app, targetIdx, sklZoku, isKeigenIgnore) || HasTrait(app, targetIdx, EnemyTrait.ResistsElements);
        return withstandsElement[targetIdx] ? Resisted : 0;
    }

    int PercentOfWeakness(GameLib app, int useIdx, int targetIdx, bool isShown)
    {
        const int Usual = 25, MarkTime = 8;
        if (isShown)
            BtlDamageReqCtrl(app, targetIdx, 0, DamKind.WeaknessMark, MarkTime, 0);
        // The delay is set whether or not the mark is shown.
        if (GetBtlPassiveKouka(app, useIdx, PassiveEffect.WeaknessDelays) is var wait and not 0)
            BtlSoubiKouchokuSet(app, targetIdx, wait, true);
        return Usual + soubi_kouka_chk(app, useIdx, GearEffect.HarderOnWeakness);
    }

    /// <summary>The target is weak against it.</summary>
    public bool IsBtlSkillJakuten(GameLib app, int actChrIdx, int targetIdx, int sklZoku)
    {
        const int Element5 = 5, Element6 = 6;
        bool Has(int effect) => IsSkillFlgSame(app.selectSkillIdx, effect);
        if (Has(SkillEffect.AlwaysWeak))
            return true;
        var element = BtlChrZokuGet(app, targetIdx);
        // Element 0 has to leave here, because element - 1 would point before the table. The party
        // has 0, so only AlwaysWeak or an attack without element, made with the right gear, finds
        // it weak.
        if (element == 0)
            return sklZoku == 0 && soubi_kouka_chk(app, actChrIdx, GearEffect.PlainFindsWeakness) != 0;
        return Has(SkillEffect.WeakWithElement) || element == Element6 && Has(SkillEffect.WeakWithElement6) || element == Element5 && Has(SkillEffect.WeakWithElement5)
            || DollCtrl.CheckEquipKoukaIdx(actChrIdx, DollEffect.DOLL_DAM_ZOKU_YUURI) != 0
            || (sklZoku & GDAT.zokuJakutenTbl[element - 1][0]) != 0;
    }

    /// <summary>The target withstands it.</summary>
    public bool IsBtlSkillKeigen(GameLib app, int targetIdx, int sklZoku, bool isKeigenIgnore)
        => !isKeigenIgnore && BtlChrZokuGet(app, targetIdx) is > 0 and var element && (sklZoku & GDAT.zokuJakutenTbl[element - 1][1]) != 0;

    /// <summary>A fighter's element; 0 for the party.</summary>
    public int BtlChrZokuGet(GameLib app, int idx) => IsBtlChr(app, idx) ? 0 : app.btl_emy_zoku[idx - app.btl_ply_max];

    /// <summary>The element that a fighter begins with.</summary>
    public int BtlChrInitZokuGet(GameLib app, int idx)
    {
        if ((app.btl_chr_flg2[idx] & BtlFlg2.Doll) != 0)
            return GDAT.hitogataStatusTbl[app.btl_hitogata_idx[idx]][0];
        // The table counts elements from 0 and fighters from 1, hence the + 1: a 4 there becomes
        // element 5. An empty place or gear that removes the element gives 0.
        return soubi_kouka_chk(app, idx, GearEffect.NoElement) == 0 && GetCharaID(app, idx) is >= 0 and var chr ? GDAT.init_ply_data[chr][1] + 1 : 0;
    }

    /// <summary>A character's own element; one has two, by chance.</summary>
    public int GetBtlActChrZoku(GameLib app, int charaID)
    {
        const int HasTwo = 0;
        // Remainders 50 to 99 take the second element, so two calls for this character can differ.
        // The number is the table's own, without the + 1 of BtlChrInitZokuGet.
        return GDAT.init_ply_data[charaID][charaID == HasTwo && srnd(app) % 100 > 49 ? 2 : 1];
    }

    /// <summary>Gear and the element's bit.</summary>
    static readonly (int Effect, int Element)[] AttackElements =
        [(GearEffect.AttacksWithPower, 0x1), (GearEffect.AttacksWithSpeed, 0x2), (GearEffect.AttacksWithElement6, 0x20), (GearEffect.AttacksWithElement5, 0x10)];

    /// <summary>The element's bit that gear gives normal attacks.</summary>
    public int BtlNormalAttackZokuGet(GameLib app, int useIdx)
    {
        // The first match wins, so with gear for several elements the order of AttackElements
        // decides.
        foreach (var (effect, element) in AttackElements)
            if (soubi_kouka_chk(app, useIdx, effect) != 0)
                return element;
        return 0;
    }
}
