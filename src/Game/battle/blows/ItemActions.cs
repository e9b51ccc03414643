using DollSystem;
using GDATA;

/// <summary>What an item does in battle: bits of its row in btlItemDataTbl.</summary>
static class ItemBit
{
    public const int Hp = 0x1, Gp = 0x2, Special = 0x4, Charge = 0x8, AllAilments = 0x10, AnyDefence = 0x20, Revives = 0x200, Strikes = 0x800;
    public const int Battery = 0x800000, MoreDrops = 0x80000, SeveralHits = 0x20000000, Recovers = 0x40000000, Cures = unchecked((int)0x80000000);

    /// <summary>The bits of raised values; those of lowered ones stand 12 places higher.</summary>
    public static readonly (int Bit, int Value)[] Raises =
        [(0x1000, BtlValue.Attack), (0x2000, BtlValue.Defence), (0x4000, BtlValue.Agility), (0x8000, BtlValue.Intelligence), (0x10000, BtlValue.MagicDefence)];

    public static int Lowers(int raises) => raises << 12;
}

/// <summary>Columns of btlItemDataTbl.</summary>
file static class ItemColumn
{
    public const int Use = 0, Effects = 2, Value = 3, Value2 = 4;
}

/// <summary>Items in battle.</summary>
public partial class gameSystem
{
    static int BattleItemValue(int item, int column)
        => (uint)item < (uint)GDAT.btlItemDataTbl.Length && GDAT.btlItemDataTbl[item] is var row && column < row.Length ? row[column] : column == ItemColumn.Use ? -1 : 0;

    /// <summary>A frame of an item's use.</summary>
    public void BtlActionItem(GameLib app)
    {
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is not -1 and var target)
            {
                app.Attack_Target = target;
                BtlItemKoukaCtrl(app, target);
            }
        app.atk_hit_draw_flg = false;
        if (app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max).IndexOfAnyExcept((short)-1) < 0)
            app.btl_pha = BtlPha.ActionWait; // nobody is left for it
    }

    /// <summary>It works on somebody, as soon as its effect has been seen.</summary>
    public void BtlItemKoukaCtrl(GameLib app, int target)
    {
        if (app.btlCountTime != 0 || app.battle_efe_idx != -1)
            return;
        app.attack_hit_flg = true;
        var (user, item) = (GetActQueHeadChara(app), app.have_item_list[app.itemIdx]);
        if (app.btl_chr_hp[target] < 1)
            ReviveByItem(app, user, target, item);
        else
        {
            UseOnLiving(app, user, target, item);
            if (target != user && IsBtlChr(app, target) && soubi_kouka_chk(app, user, GearEffect.HelpedSooner) is not 0 and var percent)
                BtlKasokuSet(app, target, percent, true);
        }
        app.btl_pha = BtlPha.ActionWait;
    }

    void UseOnLiving(GameLib app, int user, int target, int item)
    {
        const int Reflects = 31;
        var (effects, value) = (BattleItemValue(item, ItemColumn.Effects), BattleItemValue(item, ItemColumn.Value));
        var wait = (int)app.keep_atk_wait;
        bool Has(int bit) => (effects & bit) != 0;

        if (!Has(ItemBit.Hp | ItemBit.Gp))
        {
            wait = StatUpItemSet(app, user, target, effects, value, wait, 1);
            wait = StatDownItemSet(app, user, target, effects, value, wait, 1);
        }
        if (Has(ItemBit.Special) && value == Reflects)
            ReflectNextJin(app, target, wait);
        if (Has(ItemBit.AllAilments))
            BtlIjouReset(app, target, false);
        if (Has(ItemBit.Cures))
            BtlStatusFlgOff(app, target, value, false);
        if (Has(ItemBit.Charge))
            BtlDamageReqCtrl(app, target, value, DamKind.Charge, NumberTime, 0);
        if (Has(ItemBit.Battery))
        {
            app.dollRevivalFlg |= user == target && DollCtrl.GetBatteryIdx(target) < 1;
            DollHealBatteryPercentIdx(app, target, value);
        }
        if (Has(ItemBit.Recovers) || Has(ItemBit.Hp | ItemBit.Gp))
            HealByItem(app, user, target, item, wait);
        if (Has(ItemBit.Strikes))
            StrikeByItem(app, user, target, value);
    }

    void ReflectNextJin(GameLib app, int target, int wait)
    {
        const int Mirror = 438;
        BtlReflectAndMukouFlgReset(app, target);
        Reflect(app, target, BtlFlg.ReflectsJin, WholeBattle);
        ShowEffectOn(app, target, Mirror, wait);
    }

    void HealByItem(GameLib app, int user, int target, int item, int wait)
    {
        const int AfterHp = 28, GpAfterHp = 16, After = 20;
        var effects = BattleItemValue(item, ItemColumn.Effects);
        long healed = 0;
        if ((effects & ItemBit.Recovers) != 0)
        {
            if ((effects & ItemBit.AllAilments) != 0)
                BtlBadStatusClear(app, target);
            RestoreHp(app, target, healed = app.btl_chr_hp_max[target], wait);
            RestoreGp(app, target, app.btl_chr_sp_max[target], wait + AfterHp);
        }
        else if ((effects & ItemBit.Gp) == 0)
            RestoreHp(app, target, healed = app.btl_damage_point, wait);
        else if (IsCalled(app, target))
            return;
        else if ((effects & ItemBit.Hp) != 0)
        {
            RestoreHp(app, target, healed = BattleItemValue(item, ItemColumn.Value), wait);
            RestoreGp(app, target, BattleItemValue(item, ItemColumn.Value2), wait + GpAfterHp);
        }
        else
            RestoreGp(app, target, app.btl_damage_point, wait);
        var later = wait + After;
        BtlHealAfterSoubiKoukaExection(app, user, target, healed, ref later, 0);
    }

    /// <summary>It does the damage of a skill, and counts as jin force meanwhile.</summary>
    void StrikeByItem(GameLib app, int user, int target, int skill)
    {
        ReadOnlySpan<int> afterHit = [GearEffect.AnyAilmentWhenHit, GearEffect.VirusWhenHit];
        var command = app.btl_com_dat;
        (app.btl_com_dat, app.selectSkillIdx) = (BtlCommand.Magic, skill);
        long damage = 0;
        if (!IsBtlKoukaMukou(app, target))
        {
            damage = BtlSkillDamageGet(app, user, target);
            if (Evades(app, target))
                (app.attack_hit_flg, damage) = (false, 0);
        }
        damage = BtlDamageReqCtrl_O(app, target, -damage, 0, DamKind.Hp);
        (app.btl_com_dat, app.selectSkillIdx) = (command, 0);
        if (damage == 0)
            return;
        BtlComboNumAdd(app, user);
        if (BtlPassiveKoukaExection(app, user, PassiveEffect.DrainsDamage))
            app.btl_chr_drain_damage[target] += damage;
        foreach (var effect in afterHit)
            BtlSoubiKoukaExection(app, user, effect, target);
    }

    void ReviveByItem(GameLib app, int user, int target, int item)
    {
        const int Full = 100, AfterHp = 28;
        var effects = BattleItemValue(item, ItemColumn.Effects);
        if ((effects & (ItemBit.Revives | ItemBit.Recovers)) == 0)
            return;
        var isFull = soubi_kouka_chk(app, user, GearEffect.ItemsHealFully) != 0;
        var percent = Full;
        if ((effects & ItemBit.Revives) != 0 && !isFull)
        {
            percent = BattleItemValue(item, ItemColumn.Value);
            percent = Math.Min(percent + Num.Pct(percent, HealingOfItems(app, user)), Full);
        }
        BtlRevivalSet(app, target, percent, 0);
        if ((effects & ItemBit.Recovers) != 0)
            RestoreGp(app, target, app.btl_chr_sp_max[target], AfterHp);
        if (isFull)
            BtlAllParameterUpSet(app, user, target, BtlValue.Step, app.keep_atk_wait);
    }

    // Values

    /// <summary>Raises the values of its bits; answers when the last is shown.</summary>
    public int StatUpItemSet(GameLib app, int useIdx, int target, int flg, int value, int wait, int isItemUse)
    {
        const int CanRise = 1;
        foreach (var (bit, one) in ItemBit.Raises)
            if ((flg & bit) != 0)
                Raise(one);
        if ((flg & ItemBit.AnyDefence) != 0 && BtlItemRandomChgStatsGet(app, target, CanRise) is >= 0 and var any)
            Raise(any);
        return wait;

        void Raise(int one)
        {
            BtlStatusChangeCtrl(app, useIdx, target, value, wait, one, TurnsOfChange, TurnsOfChange, DamKind.ValueUp + one, BtlValue.Most, true, isItemUse);
            wait += BetweenValues;
        }
    }

    const int BetweenValues = 20;

    /// <summary>Lowers them.</summary>
    public int StatDownItemSet(GameLib app, int useIdx, int target, int flg, int value, int wait, int isItemUse)
    {
        foreach (var (bit, one) in ItemBit.Raises)
            if ((flg & ItemBit.Lowers(bit)) != 0)
            {
                LowerValue(app, useIdx, target, one, value, wait, true, isItemUse);
                wait += BetweenValues;
            }
        return wait;
    }

    /// <summary>Defence or magic defence, whichever can still rise (1) or fall (0); -1 for none.</summary>
    public int BtlItemRandomChgStatsGet(GameLib app, int idx, int mode) => AnyValue(app, value => value is BtlValue.Defence or BtlValue.MagicDefence
        && (mode != 0 ? ChangeOfValue(app, idx, value) < BtlValue.Most : ChangeOfValue(app, idx, value) > -BtlValue.Most));

    // Around it

    /// <summary>Says that an item works.</summary>
    public void BtlItemKoukaMesageSet(GameLib app, int item, int mode)
    {
        var text = GetItemName(app, item) + "の効果発動！";
        if (mode != 0)
            BtlMessageReq2(app, text, MessageFrames.Usual);
        else
            BtlMessageReq(app, text, "", MessageFrames.Usual);
    }

    /// <summary>Repeats an item.</summary>
    public void BtlSemiAutoItemSet(GameLib app, int chrIdx, ref bool isPhaKeep, ref bool isPhaSet)
    {
        var item = app.scr_hensu[Hensu.RepeatSkill + GetCharaID(app, chrIdx)];
        if (get_have_item_num(app, item, 1) <= 0 || !IsBtlItemUseOK(app, item))
            return;
        btl_use_item(app, item, chrIdx);
        if (app.btl_pha is not (BtlPha.ChooseFriend or BtlPha.ChooseEnemy))
            return;
        (isPhaKeep, isPhaSet, app.sftKeyChg) = (false, true, 2);
        app.ret_btl_pha[app.ret_btl_pha_idx++] = BtlPha.Items;
    }

    /// <summary>It can be used in battle.</summary>
    public bool IsBtlItem(GameLib app, int item) => BattleItemValue(item, ItemColumn.Use) != -1;

    /// <summary>Its effect is not at work already.</summary>
    public bool IsPossibleBtlItem(GameLib app, int item) => (BattleItemValue(item, ItemColumn.Effects) & ItemBit.MoreDrops) == 0 || !drop_item_use_time_chk(app);

    /// <summary>More experience is always welcome.</summary>
    public bool IsBtlExpUpItemUseOK(GameLib app, int item) => true;

    /// <summary>The command under way is an item.</summary>
    public bool IsBtlItemUse(GameLib app) => app.btl_com_dat == BtlCommand.Item;

    /// <summary>It strikes.</summary>
    public bool IsAttakItem(GameLib app, int item) => EffectOfItem(item) == ItemEffect.Strikes;

    static bool IsStrikingItem(int item) => (BattleItemValue(item, ItemColumn.Effects) & ItemBit.Strikes) != 0;

    static bool IsItemOfSeveralHits(int item) => (BattleItemValue(item, ItemColumn.Effects) & ItemBit.SeveralHits) != 0;

    /// <summary>No item strikes anyone.</summary>
    public bool IsBtlRandomAtkItem(GameLib app, int item) => false;

    /// <summary>The first of the page with the chosen item.</summary>
    public int ItemIdxStartGet(GameLib app) => app.itemIdx / 7 * 7;

    /// <summary>A box or a rock.</summary>
    public bool IsHakoIwaEmy(GameLib app, int emyIdx) => app.btl_emy_no[emyIdx - app.btl_ply_max] is >= 999 and <= 1997;

    /// <summary>Strikes so many times.</summary>
    public void BtlItemAttackDamageSet(GameLib app, int item, int target, int kaisuu)
    {
        const int Blow = 350;
        var user = GetActQueHeadChara(app);
        app.selectSkillIdx = Blow;
        for (var hit = 0; hit < kaisuu; hit++)
        {
            var damage = IsBtlKoukaMukou(app, target) ? 0
                : BtlSkillDamageGet(app, user, target) + app.BtlSoubiOverHealDamUpValue[user] * soubi_kouka_chk(app, user, GearEffect.HarderByOverheal) / kaisuu;
            if (BtlDamageReqCtrl_O(app, target, -damage, IsBtlEffectDrawOk(app) ? ItemDrawDamageWaitGet(app, item, hit) : 0, DamKind.Hp) != 0)
                BtlComboNumAdd(app, user);
        }
    }

    /// <summary>After how many frames a hit is seen.</summary>
    public int ItemDrawDamageWaitGet(GameLib app, int item, int wait_idx) => HitWaitsOfItem(item).Of(wait_idx);

    // The maximum of HP grows

    /// <summary>Healing raises the maximum a little.</summary>
    public void HealAfterMaxHpUp(GameLib app, int target, long heal) => RaiseMostHp(app, target, Math.Min(heal, app.btl_chr_hp_max[target] - app.btl_chr_hp[target]));

    /// <summary>So does coming back.</summary>
    public void RevivalAfterMaxHpUp(GameLib app, int target, int hp)
    {
        RaiseMostHp(app, target, hp);
        app.btl_chr_hp[target] = app.btl_chr_hp_write[target] = app.btl_chr_hp_max[target];
    }

    void RaiseMostHp(GameLib app, int target, long hp)
    {
        const int Rate = 300, Most = 9999, Adds = 1, MessageTime = 56;
        var most = app.btl_chr_hp_max[target];
        var more = (int)Math.Min(Num.Div(hp * Rate, most), Most - most);
        if (more <= 0)
            return;
        app.btl_chr_hp_max[target] += more;
        if (!IsCalled(app, target))
            stat_add_set(app, GetCharaID(app, target), Para.MaxHp, more, Adds, app.btl_now_style_idx[target]);
        BtlMessageReq(app, "最大ＨＰが少しアップした！", "", MessageTime);
    }
}
