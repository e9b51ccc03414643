/// <summary>The 3 × 3 grid of a fight.</summary>
file static class Grid
{
    public const int Width = 3, Cells = 9;

    /// <summary>The last row is that of those who wait: their cells follow from the order.</summary>
    public const int Reserve = 2, Fighters = 3;

    public static int CellOf(gameSystem.TairetuInfo member) => member.PosX * Width + member.PosY;
}

/// <summary>The order of the party and where each member stands in a fight: cells 0 to 8 of a 3 × 3 grid, row × 3 + column.</summary>
public partial class gameSystem
{
    // Members and their order. With isBtlAll: as they stood when the battle began.

    /// <summary>The character's place among the members.</summary>
    public int hen_narabi_idx_get(GameLib app, int chr, int ret)
        => app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots).IndexOf((short)chr) is >= 0 and var slot ? slot : ret;

    /// <summary>The character's place in the order.</summary>
    public int hen_tairetu_idx_get(GameLib app, int chr, int ret, int isBtlAll)
        => tairetu_idx_get(app, chr, 0, isBtlAll) is >= 0 and var place ? place : ret;

    /// <summary>The same, when it is among as many places as there are members; else -1.</summary>
    public int GetCharaIdx(GameLib app, int charaID, bool isBtlAll = false)
    {
        const int PartyAside = -3;
        var place = hen_tairetu_idx_get(app, charaID, -1, isBtlAll ? 1 : 0);
        return place < player_num_get(app, isBtlAll ? PartyAside : 0, -1) ? place : -1;
    }

    /// <summary>How many places of the order are filled.</summary>
    public int tairetu_num_get(GameLib app) => Occupied(app.scr_hensu.AsSpan(Hensu.Formation, Hensu.PartySlots));

    /// <summary>The idx-th filled place, counted from 0.</summary>
    public int hen_tairetu_Xth_chr_get(GameLib app, int idx)
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) >= 0 && idx-- == 0)
                return place;
        return -1;
    }

    public bool IsPartyMemberMax(GameLib app) => player_num_get(app, 0, -1) == Hensu.PartySlots;
    public int GetPlayerNotSubscribedNum(GameLib app) => Hensu.PartySlots - player_num_get(app, 0, -1);
    public int sub_num_get(GameLib app) => 0;

    // The grid

    /// <summary>Puts a character on a cell.</summary>
    public void PositionChange(GameLib app, int chara, int pos)
    {
        if (IsPlayable(chara))
            (app.scr_hensu[Hensu.Row + chara], app.scr_hensu[Hensu.Column + chara]) = ((short)(pos / Grid.Width), (short)(pos % Grid.Width));
    }

    /// <summary>The same for the first two rows only.</summary>
    public void SetNarabiPos(GameLib app, int charaID, int pos)
    {
        if (pos < Grid.Reserve * Grid.Width)
            PositionChange(app, charaID, pos);
    }

    static int CellOf(GameLib app, int chr) => app.scr_hensu[Hensu.Row + chr] * Grid.Width + app.scr_hensu[Hensu.Column + chr];

    /// <summary>Who stands there; -1 for nobody.</summary>
    public int GetNarabiPosChr(GameLib app, int pos) => WhoStandsAt(app, pos, tairetu_num_get(app), isLast: true);

    int WhoStandsAt(GameLib app, int cell, int places, bool isLast)
    {
        var found = -1;
        for (var place = 0; place < places && (isLast || found < 0); place++)
            if (GetCharaID(app, place) is var chr && IsPlayable(chr) && CellOf(app, chr) == cell)
                found = chr;
        return found;
    }

    /// <summary>Who stands there by the variables (init) or by the screens' records; with aroundChk also who stands before or behind it,
    /// for a column is one fighter's.</summary>
    public int GetNarabiCharaID(GameLib app, int pos, int init, int aroundChk)
    {
        if (init != 0)
            return WhoStandsAt(app, pos, player_num_get(app, 0, -1), isLast: false);
        foreach (var member in m_TairetuList)
            if (Grid.CellOf(member) == pos)
                return member.ChrNo;
        if (aroundChk != 0 && pos < Grid.Reserve * Grid.Width)
            foreach (var member in m_TairetuList)
                if (member.PosX < Grid.Reserve && member.PosY == pos % Grid.Width)
                    return member.ChrNo;
        return -1;
    }

    public int GetNarabiChangeCharaPos(int pos) => pos;

    /// <summary>Two cells change places, and so do the two characters in the order.</summary>
    public void ChangeNarabiPos(GameLib app, int pos1, int pos2, int hikaeChnge)
    {
        var one = GetNarabiCharaID(app, pos1, 0, 1);
        var other = GetNarabiCharaID(app, pos2, 0, 1);
        SetNarabiPos(app, one, one == other ? pos1 : pos2);
        if (one == other)
            return;
        SetNarabiPos(app, other, pos1);
        if (one < 0 || other < 0)
            return;
        Swap(app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots));
        Swap(app.scr_hensu.AsSpan(Hensu.Formation, Hensu.PartySlots));
        for (var i = 0; i < m_TairetuList.Count; i++)
            if (m_TairetuList[i].ChrNo is var chr && (chr == one || chr == other))
                m_TairetuList[i] = RecordOf(app, chr);

        void Swap(Span<short> characters)
        {
            var (first, second) = (characters.IndexOf((short)one), characters.IndexOf((short)other));
            if (first >= 0 && second >= 0)
                (characters[first], characters[second]) = (characters[second], characters[first]);
        }
    }

    public void TairetuChange(GameLib app, int pos1, int pos2, int hikaeChnge) => ChangeNarabiPos(app, pos1, pos2, 0);

    /// <summary>Gives every member a cell of his own: that of the formation, else his present one, else the next that is free.</summary>
    public void narabiErrChk(GameLib app)
    {
        var formation = app.scr_hensu[Hensu.FormationType];
        var taken = 0;
        for (var place = 0; place < Hensu.PartySlots; place++)
        {
            var chr = GetCharaID(app, place);
            if (!IsPlayable(chr))
                continue;
            int row = Math.Clamp(app.scr_hensu[Hensu.Row + chr], (short)0, (short)Grid.Reserve), column = app.scr_hensu[Hensu.Column + chr];
            var cell = formation > 0 && GetJinkeiChrPos(app, formation, chr) is >= 0 and var given ? given
                : row * Grid.Width + (column is >= 0 and < Grid.Width ? column : place % Grid.Width);
            for (var next = row * Grid.Width; (taken >> cell & 1) != 0; next++)
                cell = next % Grid.Cells;
            taken |= 1 << cell;
            PositionChange(app, chr, cell);
        }
        if (formation == 0)
            JinkeiStandardUpDate(app);
    }

    /// <summary>A member: character, place in the order, row and column.</summary>
    public readonly record struct TairetuInfo(int ChrNo, int TaiteruIdx, int PosX, int PosY);

    /// <summary>The members with their cells, for the screens.</summary>
    public List<TairetuInfo> m_TairetuList = [];

    TairetuInfo RecordOf(GameLib app, int chr)
    {
        var place = hen_tairetu_idx_get(app, chr, -1, 0);
        if (place >= Grid.Fighters)
            return new TairetuInfo(chr, place, Grid.Reserve, place - Grid.Fighters);
        var cell = CellOf(app, chr) < Grid.Reserve * Grid.Width ? CellOf(app, chr) : FreeCellFor(app, place);
        return new TairetuInfo(chr, place, cell / Grid.Width, cell % Grid.Width);
    }

    /// <summary>Formations use the last row too, which shows those who wait. Whoever stands there is shown on a free cell before it.</summary>
    int FreeCellFor(GameLib app, int fighter)
    {
        const int LastRow = Grid.Reserve * Grid.Width;
        var before = 0;
        for (var place = 0; place < fighter; place++)
            before += GetCharaID(app, place) is var chr && IsPlayable(chr) && CellOf(app, chr) >= LastRow ? 1 : 0;
        var cell = 0;
        while (WhoStandsAt(app, cell, Grid.Fighters, isLast: false) >= 0 || before-- > 0)
            cell++;
        return cell;
    }

    /// <summary>Fills <see cref="m_TairetuList"/> and answers who stands on cells 0 to 8; -1 for an empty one.</summary>
    public int[] GetTairetuNarabi(GameLib app, int chk)
    {
        m_TairetuList.Clear();
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (hen_tairetu_idx_get(app, chr, -1, 0) >= 0)
                m_TairetuList.Add(RecordOf(app, chr));
        var cells = new int[Grid.Cells];
        for (var cell = 0; cell < cells.Length; cell++)
            cells[cell] = GetNarabiCharaID(app, cell, 0, 0);
        return cells;
    }

    /// <summary>Frees the models of those who no longer fight, with their dolls and what follows them.</summary>
    public void CheckBattleMember(GameLib app)
    {
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (hen_tairetu_idx_get(app, chr, -1, 0) is < 0 or >= Grid.Fighters)
            {
                ReleaseFigure(chr, chr + ModelSlot.Shadows);
                ReleaseFigure(chr + ModelSlot.Dolls, chr + ModelSlot.DollShadows);
            }
    }

    /// <summary>Frees a figure of the battle with its shadow. Whoever shows it next makes it anew.</summary>
    public void ReleaseFigure(int model, int shadow)
    {
        if (!GSYS.isCobj3dLoad[model])
            return;
        GSYS.material_del_tex(model, false);
        deleteSceneObjectRec(model);
        ReleaseShadow(shadow);
    }

    /// <summary>The screen for the order is left.</summary>
    public void TairetuEnd(GameLib app) => EndMessageGame(app);
}
