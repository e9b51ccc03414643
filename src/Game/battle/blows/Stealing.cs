/// <summary>What thieves get. Each enemy has three things: a common one, a rare one and its best.</summary>
public partial class gameSystem
{
    const int StealSlots = 3, BestSlot = 2;

    /// <summary>Tries to steal, with a chance in percent.</summary>
    public void BtlSkillStealSet(GameLib app, int targetIdx, int stealMode, int rand)
    {
        if (IsBtlChr(app, targetIdx))
            return;
        var hasLuck = srnd(app) % 100 < rand;
        if (app.steal_msg_idx >= app.steal_msg.Length)
            return;
        var enemy = targetIdx - app.btl_ply_max;
        for (var slot = stealMode == StealMode.Best ? BestSlot : 0; hasLuck; slot++)
        {
            if (!CanBeRobbed(app, targetIdx))
            {
                app.steal_end_chk[enemy].AsSpan(0, StealSlots).Fill(true);
                AddStealMessage(app, BtlChrNameGet(app, targetIdx) + "は盗める物がない");
                return;
            }
            srnd(app); // nothing hangs on it any more
            var item = app.steal_end_chk[enemy][slot] ? -1 : app.monster_dat_tbl[enemy][EnemyColumn.Drop + slot];
            app.steal_end_chk[enemy][slot] = true;
            if (item != -1)
            {
                TakeLoot(app, targetIdx, item, slot);
                return;
            }
            hasLuck = stealMode == StealMode.OneAfterAnother;
        }
        AddStealMessage(app, BtlChrNameGet(app, targetIdx) + "から盗めなかった");
    }

    bool CanBeRobbed(GameLib app, int targetIdx)
        => (app.btl_chr_flg2[targetIdx] & BtlFlg2.Doll) == 0 && HasOpenStealSlot(app, targetIdx)
            && app.monster_dat_tbl[targetIdx - app.btl_ply_max].AsSpan(EnemyColumn.Drop, StealSlots).ContainsAnyExcept(-1);

    /// <summary>Nobody has tried yet for one of its things.</summary>
    static bool HasOpenStealSlot(GameLib app, int targetIdx)
        => targetIdx >= app.btl_ply_max && app.steal_end_chk[targetIdx - app.btl_ply_max].AsSpan(0, StealSlots).Contains(false);

    void TakeLoot(GameLib app, int targetIdx, int item, int slot)
    {
        const int Rarest = 3, Rare = 2, EffectTime = 66;
        var rare = slot == BestSlot ? Rare : Rarest;
        efe_pos_set(app, targetIdx, 0);
        efe_pos_hosei_set(app, targetIdx, targetIdx, EffectWork(BtlDropItemEffectNoGet(app, item, rare))?.hoseiType == EffectHoseiType.Foot);
        var effect = efe_particle_set_sub(app, BtlDropItemEffectNoGet(app, item, rare), app.efe_pos / 100, 0, 0, default, default, "", targetIdx + 1, true, 0);
        ShortTimeDrawObjectReq(app, effect, EffectTime);
        app.item_steal_efe_req_flg = true;
        app.item_drop_efe_req_flg |= !IsBtlEffectDrawOk(app);
        BtlStealItemSet(app, item, targetIdx, rare, true);
    }

    /// <summary>Some gear only tries where there may be something left.</summary>
    void StealByGear(GameLib app, int targetIdx, int stealMode, int percent)
    {
        if (HasOpenStealSlot(app, targetIdx))
            BtlSkillStealSet(app, targetIdx, stealMode, percent);
    }

    /// <summary>Gives what was stolen, and says so.</summary>
    public void BtlStealItemSet(GameLib app, int item_no, int idx, int rare, bool skl_msg)
    {
        const int Most = 99;
        var hasRoom = get_have_item_num(app, item_no, 0) < Most;
        if (hasRoom)
            item_chk(app, item_no, 1);
        if (app.steal_msg_idx < app.steal_item_no.Length)
            app.steal_item_no[app.steal_msg_idx] = (short)item_no;
        AddStealMessage(app, GetItemName(app, item_no) + (hasRoom ? "を盗んだ" : "を盗んだが持ちきれない"));
    }

    static void AddStealMessage(GameLib app, string text)
    {
        if (app.steal_msg_idx < app.steal_msg.Length)
            app.steal_msg[app.steal_msg_idx++] = text;
    }

    /// <summary>Nothing makes stealing easier.</summary>
    public (int Normal, int Rare) GetReraStealUpNum(GameLib app, int actIdx) => (0, 0);

    /// <summary>The effect of an item on the ground.</summary>
    public int BtlDropItemEffectNoGet(GameLib app, int item_no, int rare)
    {
        const int WeaponKinds = 6, Prisms = 4;
        return item_no switch
        {
            < ItemNumbers.Weapons => itemEfeNoTbl[rare],
            < ItemNumbers.Armour => wepEfeNoTbl[GDATA.GDAT.item_dat_tbl[item_no][1] + WeaponKinds * rare],
            < ItemNumbers.Accessories => amrEfeNoTbl[rare],
            < ItemNumbers.Materials => aceEfeNoTbl[rare],
            < ItemNumbers.SkillChips => sozaiEfeNoTbl[rare],
            < ItemNumbers.KeyItems => chipEfeNoTbl[rare],
            < ItemNumbers.KeyItems + Prisms => prismEfeNoTbl[item_no - ItemNumbers.KeyItems + Prisms * rare],
            _ => eveEfeNoTbl[rare],
        };
    }

    /// <summary>Moves an effect's place to the middle of a figure, or only aside to below it.</summary>
    public void efe_pos_hosei_set(GameLib app, int idx, int objIdx, bool isXPosOnly)
    {
        if (MiddleOf(app, idx) is not { } middle)
            return;
        app.efe_pos.X = middle.X * UnitsOfEffects;
        if (!isXPosOnly)
            app.efe_pos.Y = middle.Y * UnitsOfEffects;
    }
}
