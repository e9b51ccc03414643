using Valtena.Engine;

namespace RoREZ.Info;

/// <summary>The party as screens see it: now, or as a slot has it.</summary>
public sealed partial class Char
{
    public const int CHAR_MAX = 6, MEMBER_MAX = 6, MEMBER_NONE = -1;

    /// <summary>Where the party is read from.</summary>
    public const int Now = 0, OfSlot = 1, OfBattle = -3;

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

    public void MemberListRefresh(int mode, int save_no) { } // later: reads the party

    /// <summary>Reads all characters anew.</summary>
    public void CharRefresh(int mode)
    {
        foreach (var character in characters)
            character.Refresh(mode, -1, false);
    }

    public CharInfo GetCharInfo(int aChrNo, int mode = Now, int save_no = -1)
        => (uint)aChrNo < CHAR_MAX ? characters[aChrNo] : new CharInfo(0, mode, save_no, false);

    /// <summary>The member at a place; an empty one where nobody stands.</summary>
    public CharInfo GetPartyMemberInfo(int index, int mode = Now, int save_no = -1)
        => GetCharInfo((uint)index < (uint)MemberMax ? m_MemberList[index] : MEMBER_NONE, mode, save_no);

    public int GetPartyMemberIndex(int chrNo) => 0; // later: the member's place
    public void SetPartyMemberName(int index, string name) { } // later: keeps the name

    /// <summary>The place of the leader; -1 for none.</summary>
    public int GetPartyTopIndex() => -1; // later: a variable
    public void SetPartyTopIndex(int index) { } // later: sets it, and the picture on the field

    public int hen_narabi_idx_get(int chr, int ret) => InfoCore.gs.hen_narabi_idx_get(InfoCore.app, chr, ret);

    public string GetCookingSozaiName(int chrID, bool poorFlg) => "";
    public string GetCookingSuccessCountText(int chrID) => "";

    // The doll of a member
    public void MenuDollImageRead(int idx, SceneObject ParentObj) => InfoCore.gs.MenuDollImageRead(InfoCore.app, idx, ParentObj);
    public void MenuDollImageDraw() => InfoCore.gs.MenuDollImageDraw(InfoCore.app);
    public void SetDollCamera() => InfoCore.gs.SetDollCamera(InfoCore.app);
    public void DollImgDel(bool LightOff) => InfoCore.gs.DollImgDel(InfoCore.app, LightOff);

    /// <summary>A face of the battle's order of turns: a member, or an enemy. -1 for the other one's.</summary>
    public readonly record struct CharQueData(int chrIconID, int monIconID, int zoku, bool isTurnChg, bool isTarget, float ofsX);

    public List<CharQueData> GetQueData() => []; // later: the order of turns
}
