using GDATA;
using MENUSTR;
using RoREZ.Config;

file static class Formation
{
    public const int Own = 0, AlwaysKnown = 3, Cells = 9, Width = 3, FullParty = 6, Taken = 229, Free = 234;

    /// <summary>The first place of the order whose people only stand by.</summary>
    public const int Waiting = 6;
}

/// <summary>Formations 0 to 9: where each character stands, and what that does. Formation 0 is the party's own.</summary>
public partial class gameSystem
{
    // Learned, set and active

    /// <summary>All formations at the start of a game.</summary>
    public void JinkeiDataInit(GameLib app)
    {
        JinkeiStandardUpDate(app);
        for (var formation = Formation.Own + 1; formation < GDAT.jinkei_narabi_tbl.Length; formation++)
        {
            var cells = GDAT.jinkei_narabi_tbl[formation];
            for (var chr = 0; chr < cells.Length; chr++)
                SetJinkeiChrPos(app, formation, chr, cells[chr]);
            var free = 0; // for the last character, who has none in the table
            while (Array.IndexOf(cells, (short)free) >= 0)
                free++;
            SetJinkeiChrPos(app, formation, cells.Length, free);
        }
    }

    /// <summary>Formation 0 becomes the present grid.</summary>
    public void JinkeiStandardUpDate(GameLib app) => SetJinkeiPos(app, Formation.Own);

    /// <summary>A formation becomes the present grid.</summary>
    public void SetJinkeiPos(GameLib app, int jinkeiID)
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) is var chr && IsPlayable(chr))
                SetJinkeiChrPos(app, jinkeiID, chr, CellOf(app, chr));
    }

    public bool IsJinkeiMaster(GameLib app, int jinkeiID) => jinkeiID < Formation.AlwaysKnown
        || sint_bit_get(app, app.scr_hensu, Hensu.FormationsMastered, Hensu.FormationsMasteredLength, jinkeiID + 1) != 0;

    /// <summary>Learns it.</summary>
    public void SetJinkeiMaster(GameLib app, int jinkeiID)
    {
        if (!IsJinkeiMaster(app, jinkeiID))
            sint_bit_set(app, app.scr_hensu, Hensu.FormationsMastered, Hensu.FormationsMasteredLength, jinkeiID + 1, 1);
    }

    /// <summary>The learned ones, or all.</summary>
    public List<int> GetHaveJinkeiList(GameLib app, bool isMenu)
    {
        var formations = new List<int>(GDAT.jinkei_narabi_tbl.Length);
        for (var formation = 0; formation < GDAT.jinkei_narabi_tbl.Length; formation++)
            if (isMenu || IsJinkeiMaster(app, formation))
                formations.Add(formation);
        return formations;
    }

    /// <summary>Takes one up, for this battle or for good.</summary>
    public void SetJinkeiState(GameLib app, int jinkeiID, bool isBtl)
    {
        if (isBtl)
            app.btl_jinkei_type = (short)jinkeiID;
        else
            app.scr_hensu[Hensu.FormationType] = (short)jinkeiID;
    }

    /// <summary>The one taken up; -1 for none.</summary>
    public int GetJinkeiState(GameLib app) => app.battle_flg ? app.btl_jinkei_type : app.scr_hensu[Hensu.FormationType];

    /// <summary>It works for a fighter.</summary>
    public bool JinkeiKoukaChk(GameLib app, int chr, int jinkeiID)
        => IsValidJinkei(app) && chr < app.btl_ply_max && jinkeiID == app.btl_jinkei_type;

    /// <summary>Enough people take part.</summary>
    public bool IsValidJinkei(GameLib app) => MembersOfParty(app) >= Formation.FullParty;
    public void jinkei_set(GameLib app) { }

    /// <summary>Members of the party, those too who only stand by while three fight.</summary>
    static int MembersOfParty(GameLib app) => Occupied(app.battle_flg ? app.HenPlayer_back : app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots));

    // Cells of a formation, each entry a character's

    static Span<short> CellsOf(GameLib app, int formation)
        => (uint)formation < (uint)GDAT.jinkei_narabi_tbl.Length ? app.scr_hensu.AsSpan(Hensu.FormationPlaces + Hensu.PartySlots * formation, Hensu.PartySlots) : [];

    /// <summary>The first character with a cell, whether he is in the party or not; -1 for none.</summary>
    public int GetJinkeiPosChr(GameLib app, int jinkeiID, int pos) => CellsOf(app, jinkeiID).IndexOf((short)pos);

    public void SetJinkeiChrPos(GameLib app, int jinkeiID, int chr, int pos)
    {
        if (CellsOf(app, jinkeiID) is { Length: > 0 } cells && IsPlayable(chr))
            cells[chr] = (short)pos;
    }

    public int GetJinkeiChrPos(GameLib app, int jinkeiID, int chr) => CellsOf(app, jinkeiID) is { Length: > 0 } cells && IsPlayable(chr) ? cells[chr] : -1;

    /// <summary>The member on a cell; -1 for nobody.</summary>
    public int GetJinkeiCharaID(GameLib app, int chkPos, int jinkeiID)
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) is var chr && IsPlayable(chr) && GetJinkeiChrPos(app, jinkeiID, chr) == chkPos)
                return chr;
        return -1;
    }

    /// <summary>The members on cells 0 to 8.</summary>
    public int[] GetJinkeiNarabi(GameLib app, int jinkeiID)
    {
        var members = new int[Formation.Cells];
        for (var cell = 0; cell < members.Length; cell++)
            members[cell] = GetJinkeiCharaID(app, cell, jinkeiID);
        return members;
    }

    /// <summary>Icons of cells 0 to 8.</summary>
    public int[] GetJinkeiAreaIconTbl(GameLib app, int jinkeiID)
    {
        var icons = new int[Formation.Cells];
        for (var cell = 0; cell < icons.Length; cell++)
            icons[cell] = GetJinkeiPosChr(app, jinkeiID, cell) >= 0 ? Formation.Taken : Formation.Free;
        return icons;
    }

    /// <summary>Two cells change places. From an empty cell into another column goes whoever stands in its own.</summary>
    public void ChangeJinkeiNarabiPos(GameLib app, int jinkeiID, int pos1, int pos2)
    {
        var (one, other) = (GetJinkeiPosChr(app, jinkeiID, pos1), GetJinkeiPosChr(app, jinkeiID, pos2));
        if ((pos1 - pos2) % Formation.Width != 0)
            for (var cell = pos1 % Formation.Width; one < 0 && cell < Formation.Cells; cell += Formation.Width)
                one = GetJinkeiPosChr(app, jinkeiID, cell);
        SetJinkeiChrPos(app, jinkeiID, one, pos2);
        SetJinkeiChrPos(app, jinkeiID, other, pos1);
        SetJinkeiBtlPos(app, jinkeiID);
    }

    /// <summary>
    /// Two places of the party's order are exchanged. Whoever takes somebody's place there also takes it in the formation in force,
    /// and who comes in for a fighter in the party's own order, too.
    /// </summary>
    public void MoveInLine(GameLib app, int pos1, int pos2)
    {
        var (people, formation) = (GetTairetuNarabi(app, 0), app.scr_hensu[Hensu.FormationType]);
        ChangeNarabiPos(app, pos1, pos2, 0);
        if (formation == Formation.Own)
        {
            JinkeiStandardUpDate(app);
            return;
        }
        var (one, other) = (people[pos1], people[pos2]);
        ChangeJinkeiNarabiPos(app, formation, GetJinkeiChrPos(app, formation, one), GetJinkeiChrPos(app, formation, other));
        if (!IsPlayable(one) || !IsPlayable(other) || (pos1 < Formation.Waiting) == (pos2 < Formation.Waiting))
            return;
        var cells = CellsOf(app, Formation.Own);
        (cells[one], cells[other]) = (cells[other], cells[one]);
    }

    /// <summary>The party leaves its formation and stands as its order shows it.</summary>
    public void LeaveFormation(GameLib app)
    {
        GetTairetuNarabi(app, 0);
        foreach (var member in m_TairetuList)
            SetNarabiPos(app, member.ChrNo, member.PosX * Formation.Width + member.PosY);
        SetJinkeiState(app, Formation.Own, false);
        JinkeiStandardUpDate(app);
    }

    /// <summary>The party takes the places of the formation that is taken up.</summary>
    public void SetJinkeiBtlPos(GameLib app, int jinkeiID)
    {
        if (jinkeiID != GetJinkeiState(app))
            return;
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (GetJinkeiChrPos(app, jinkeiID, chr) is >= 0 and < Formation.Cells and var cell)
                PositionChange(app, chr, cell);
    }

    /// <summary>The character on a cell, and how many there are.</summary>
    public int getPositionChr(GameLib app, int position) => WhoStandsAt(app, position, leader_num_get(app), isLast: true);
    public int getPositionChrValue(GameLib app, int position)
    {
        var count = 0;
        for (var place = leader_num_get(app) - 1; place >= 0; place--)
            count += GetCharaID(app, place) is var chr && IsPlayable(chr) && CellOf(app, chr) == position ? 1 : 0;
        return count;
    }

    // In battle

    public partial class GameLib
    {
        /// <summary>The fighters have what the formation gives.</summary>
        internal bool hasBoostsOfFormation;
    }

    /// <summary>Pairs of effect and value of a formation that works; none otherwise. It doesn't while somebody of the party lies there.</summary>
    static ReadOnlySpan<short> EffectsAtWork(GameLib app, int formation) => HasFallenMember(app) ? [] : EffectsOfParty(app, formation);

    static bool HasFallenMember(GameLib app) => app.battle_flg && app.btl_chr_hp.AsSpan(0, FightersOfParty(app)).ContainsAnyInRange(int.MinValue, 0);

    static ReadOnlySpan<short> EffectsOfParty(GameLib app, int formation)
        => !app.btl_jinkei_invalid && (uint)formation < (uint)GDAT.jinkei_kouka_tbl.Length && MembersOfParty(app) >= Formation.FullParty
            ? GDAT.jinkei_kouka_tbl[formation] : [];

    /// <summary>What the formation changes of the damage, in percent.</summary>
    public int BtlDamageChgJinkeiKoukaExection(GameLib app, int useIdx, int targetIdx, int atkType = 0)
    {
        var effects = EffectsAtWork(app, app.btl_jinkei_type);
        var percent = 0;
        for (var i = 0; i + 1 < effects.Length; i += 2)
            percent += effects[i] switch
            {
                FormationEffect.FrontDealsLess when IsInFront(useIdx) => -effects[i + 1],
                FormationEffect.FrontTakesLess when IsInFront(targetIdx) => -effects[i + 1],
                FormationEffect.DealsLess when IsBtlPlayer(app, useIdx) => -effects[i + 1],
                FormationEffect.TakesMore when IsBtlPlayer(app, targetIdx) => effects[i + 1],
                _ => 0,
            };
        return percent;

        bool IsInFront(int fighter) => IsBtlPlayer(app, fighter) && app.btl_chr_pos[fighter] == 0;
    }

    /// <summary>Boosts of the old formation go, those of the new one come. Bit 0 of chgFlg: it may heal; isInit: the battle begins.</summary>
    public void BtlJinkeiChangeKoukaChk(GameLib app, int oldJinkeiID, int chgFlg, bool isInit)
    {
        const int HealTime = 28, HealWait = 20;
        if (oldJinkeiID is FormationNumber.Whirlwind or FormationNumber.AllTogether or FormationNumber.Wings)
            foreach (var boosts in (ReadOnlySpan<short[]>)[app.btl_chr_atk3, app.btl_chr_def3, app.btl_chr_int3, app.btl_chr_mdef3, app.btl_chr_agl3])
                Array.Clear(boosts);
        var wait = 0;
        for (var fighter = 0; fighter < FightersOfParty(app); fighter++)
        {
            if (app.btl_chr_hp[fighter] <= 0)
                continue;
            if ((chgFlg & 1) != 0 && HealingOfChange(app) is not 0 and var percent)
            {
                BtlDamageReqCtrl(app, fighter, Num.Pct(app.btl_chr_hp_max[fighter], percent), 0, HealTime, wait);
                wait += HealWait;
            }
            BoostByFormation(app, fighter, isInit && GetCharaID(app, fighter) is >= 0 and var chr ? app.scr_hensu[Hensu.Row + chr] : app.btl_chr_pos[fighter]);
        }
        app.hasBoostsOfFormation = !HasFallenMember(app);
    }

    /// <summary>Somebody has fallen or come back: what the formation gives goes and comes with him.</summary>
    void FollowFallenMembers(GameLib app)
    {
        if (app.hasBoostsOfFormation != HasFallenMember(app))
            return;
        app.hasBoostsOfFormation = !app.hasBoostsOfFormation;
        for (var fighter = 0; fighter < FightersOfParty(app); fighter++)
            if (app.btl_chr_hp[fighter] > 0)
                BoostByFormation(app, fighter, app.btl_chr_pos[fighter], app.hasBoostsOfFormation ? 1 : -1);
    }

    static int HealingOfChange(GameLib app)
    {
        var effects = EffectsAtWork(app, app.btl_jinkei_type);
        for (var i = 0; i + 1 < effects.Length; i += 2)
            if (effects[i] == FormationEffect.HealsAtChange)
                return effects[i + 1];
        return 0;
    }

    /// <summary>What the formation gives to a member in a row, or (sign -1) takes back since somebody has fallen.</summary>
    static void BoostByFormation(GameLib app, int fighter, int row, int sign = 1)
    {
        const int Back = 2;
        var effects = sign > 0 ? EffectsAtWork(app, app.btl_jinkei_type) : EffectsOfParty(app, app.btl_jinkei_type);
        for (var i = 0; i + 1 < effects.Length; i += 2)
        {
            var value = effects[i + 1];
            switch (effects[i])
            {
                case FormationEffect.Speed:
                    Boost(app.btl_chr_agl, app.btl_chr_agl3);
                    break;
                case FormationEffect.AllParameters:
                    Boost(app.btl_chr_atk, app.btl_chr_atk3);
                    Boost(app.btl_chr_def, app.btl_chr_def3);
                    Boost(app.btl_chr_int, app.btl_chr_int3);
                    Boost(app.btl_chr_mdef, app.btl_chr_mdef3);
                    Boost(app.btl_chr_agl, app.btl_chr_agl3);
                    break;
                case FormationEffect.FrontAttack when row == 0:
                    Boost(app.btl_chr_atk, app.btl_chr_atk3);
                    break;
                case FormationEffect.BackIntelligence when row == Back:
                    Boost(app.btl_chr_int, app.btl_chr_int3);
                    break;
            }

            void Boost(short[] own, short[] more) => more[fighter] += (short)(sign * Num.Pct(own[fighter], value));
        }
    }

    /// <summary>The value of an effect of the active formation, for a fighter or (-1) for all.</summary>
    public int GetBtlJinkeiKoukaValue(GameLib app, int chkJinkeiID, int chkJinkeiKouka, int target_idx)
    {
        if (target_idx != -1 && !IsBtlPlayer(app, target_idx) || chkJinkeiID != GetJinkeiState(app))
            return 0;
        var effects = EffectsAtWork(app, chkJinkeiID);
        var sum = 0;
        for (var i = 0; i + 1 < effects.Length; i += 2)
            if (effects[i] == chkJinkeiKouka && (chkJinkeiKouka is FormationEffect.Critical or FormationEffect.CriticalDamage
                or FormationEffect.PartyBegins or FormationEffect.MagicCostsMore or FormationEffect.HealsMore or 13 or >= 16 and <= 19
                || chkJinkeiKouka == FormationEffect.Charge && srnd(app) % 100 <= 49))
                sum += effects[i + 1];
        return sum;
    }

    /// <summary>The battle's command screen is open and awake.</summary>
    public bool DrawjinkeiInfo(GameLib app) => RoREZ.Bridge.Instance.IsContainPrefab(EPrefab.Btl00_TOP) && !RoREZ.Bridge.Instance.IsSleepPrefab(EPrefab.Btl00_TOP);
    public string GetJinkeiName(GameLib app, int jinkeiID) => (uint)jinkeiID < (uint)MSTR.jinkei_name_tbl.Length ? MSTR.jinkei_name_tbl[jinkeiID] : "";
    public List<string> GetJinkeiDesc(GameLib app, int jinkeiID) => (uint)jinkeiID < (uint)MSTR.jinkei_setumei_tbl.Length ? [.. MSTR.jinkei_setumei_tbl[jinkeiID]] : [];
}
