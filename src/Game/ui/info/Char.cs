using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The party as screens see it: now, or as a slot has it.</summary>
public sealed partial class Char
{
    public const int CHAR_MAX = 6, MEMBER_MAX = 6, MEMBER_NONE = -1;

    /// <summary>Where the party is read from: as it is, from a saved game, or as it was when the battle began.</summary>
    public const int Now = 0, OfSlot = 1, OfBattle = -3;

    /// <summary>The name of an empty place for gear.</summary>
    internal const string NothingWorn = "未装備";

    /// <summary>All characters by number, members or not.</summary>
    readonly CharInfo[] characters;

    public Char(int get_mode, int save_no, bool isLoad)
    {
        characters = [.. Enumerable.Range(0, CHAR_MAX).Select(chr => new CharInfo(chr, get_mode, save_no, isLoad))];
        MemberListRefresh(get_mode, save_no);
    }

    public int MemberMax { get; private set; }

    /// <summary>Who stands at each place; <see cref="MEMBER_NONE"/> for nobody.</summary>
    public int[] m_MemberList { get; } = [-1, -1, -1, -1, -1, -1];

    public void MemberListRefresh(int mode, int save_no)
    {
        if (mode >= OfSlot && (uint)save_no >= (uint)app.sav_tmp_dat.Length)
            mode = Now;
        MemberMax = gs.player_num_get(app, mode, save_no);
        var order = mode >= OfSlot ? app.sav_tmp_dat[save_no].AsSpan(SlotRow.Formation, MEMBER_MAX)
            : mode == OfBattle ? app.HenTairetu_back : app.scr_hensu.AsSpan(Hensu.Formation, MEMBER_MAX);
        for (var place = 0; place < MEMBER_MAX; place++)
            m_MemberList[place] = place < MemberMax ? order[place] : MEMBER_NONE;
    }

    /// <summary>Reads all characters anew.</summary>
    public void CharRefresh(int mode)
    {
        foreach (var character in characters)
            character.Refresh(mode, -1, false);
    }

    /// <summary>The first character for a number that nobody has.</summary>
    public CharInfo GetCharInfo(int aChrNo, int mode = Now, int save_no = -1) => characters[(uint)aChrNo < CHAR_MAX ? aChrNo : 0];

    /// <summary>The member at a place; the first character where nobody stands.</summary>
    public CharInfo GetPartyMemberInfo(int index, int mode = Now, int save_no = -1) => GetCharInfo(MemberAt(index));

    int MemberAt(int index) => (uint)index < (uint)MemberMax ? m_MemberList[index] : MEMBER_NONE;

    /// <summary>The member's place; 0 for somebody who is not in the party.</summary>
    public int GetPartyMemberIndex(int chrNo) => Math.Max(PlaceOf(chrNo), 0);

    int PlaceOf(int chr) => chr < 0 ? -1 : m_MemberList.AsSpan(0, MemberMax).IndexOf(chr);

    public void SetPartyMemberName(int index, string name) => gs.SetCharaName(app, MemberAt(index), name);

    /// <summary>The place of the leader; -1 for none.</summary>
    public int GetPartyTopIndex() => PlaceOf(app.scr_hensu[Hensu.Leader]);

    /// <summary>Has a member lead the party, on the field too.</summary>
    public void SetPartyTopIndex(int index)
    {
        if (MemberAt(index) is not (>= 0 and var chr) || chr == app.scr_hensu[Hensu.Leader])
            return;
        app.scr_hensu[Hensu.Leader] = (short)chr;
        app.image_ptn[1] = (short)gameSystem.get_ply_ptn(app, chr);
    }

    public int hen_narabi_idx_get(int chr, int ret) => gs.hen_narabi_idx_get(app, chr, ret);

    public string GetCookingSozaiName(int chrID, bool poorFlg) => "";
    public string GetCookingSuccessCountText(int chrID) => "";

    // The doll of a member
    public void MenuDollImageRead(int idx, SceneObject ParentObj) => gs.MenuDollImageRead(app, idx, ParentObj);
    public void MenuDollImageDraw() => gs.MenuDollImageDraw(app);
    public void SetDollCamera() => gs.SetDollCamera(app);
    public void DollImgDel(bool LightOff) => gs.DollImgDel(app, LightOff);
}
