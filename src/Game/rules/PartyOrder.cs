/// <summary>The order of the party and where each member stands in a fight: cells 0 to 8 of a 3 × 3 grid, row × 3 + column.</summary>
public partial class gameSystem
{
    // Members and their order. With isBtlAll: as they stood when the battle began.

    public int hen_narabi_idx_get(GameLib app, int chr, int ret) => ret; // later: the character's place among the members
    public int hen_tairetu_idx_get(GameLib app, int chr, int ret, int isBtlAll) => ret; // later: the character's place in the order
    public int GetCharaIdx(GameLib app, int charaID, bool isBtlAll = false)
        => -1; // later: the character's place in the order, among the members
    public int tairetu_num_get(GameLib app) => 0; // later: how many places of the order are filled
    public int hen_tairetu_Xth_chr_get(GameLib app, int idx) => -1; // later: the idx-th filled place
    public bool IsPartyMemberMax(GameLib app) => player_num_get(app, 0, -1) == Hensu.PartySlots;
    public int GetPlayerNotSubscribedNum(GameLib app) => Hensu.PartySlots - player_num_get(app, 0, -1);
    public int sub_num_get(GameLib app) => 0;

    // The grid
    public void PositionChange(GameLib app, int chara, int pos) { } // later: row and column of a character
    public void SetNarabiPos(GameLib app, int charaID, int pos) { } // later: the same for the first two rows only
    public int GetNarabiPosChr(GameLib app, int pos) => -1; // later: who stands there
    public int GetNarabiCharaID(GameLib app, int pos, int init, int aroundChk)
        => -1; // later: who stands there, also as the screens' records say
    public int GetNarabiChangeCharaPos(int pos) => pos;
    public void ChangeNarabiPos(GameLib app, int pos1, int pos2, int hikaeChnge) { } // later: two cells change places
    public void TairetuChange(GameLib app, int pos1, int pos2, int hikaeChnge) => ChangeNarabiPos(app, pos1, pos2, 0);
    public void narabiErrChk(GameLib app) { } // later: mends a grid that cannot be

    /// <summary>A member: character, place in the order, row and column.</summary>
    public readonly record struct TairetuInfo(int ChrNo, int TaiteruIdx, int PosX, int PosY);

    /// <summary>The members with their cells, for the screens.</summary>
    public List<TairetuInfo> m_TairetuList = [];

    /// <summary>Fills <see cref="m_TairetuList"/> and answers who stands on cells 0 to 8; -1 for an empty one.</summary>
    public int[] GetTairetuNarabi(GameLib app, int chk) => [-1, -1, -1, -1, -1, -1, -1, -1, -1]; // later: looks at all members
    public void CheckBattleMember(GameLib app) { } // later: frees the models of those who no longer fight
    public void TairetuEnd(GameLib app) { } // later: the screen for the order is left
}
