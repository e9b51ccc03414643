using RoREZ.Info;

/// <summary>What a battle has brought.</summary>
public partial class gameSystem
{
    /// <summary>The result as its screen shows it.</summary>
    public sealed record BattleResult(
        int Gold, int GoldBonus, int Exp, int ExpBonus, int MaxSkillCombo, int SkillPoint, int SkillPointBonus, IReadOnlyList<LearnedSkills> Learned)
    {
        public static readonly BattleResult None = new(0, 0, 0, 0, 0, 0, 0, []);
    }

    /// <summary>What a member of the party has learned: the member's place, and the skills.</summary>
    public sealed record LearnedSkills(int Place, IReadOnlyList<int> Skills);

    public BattleResult GetResultData(GameLib app) => BattleResult.None; // later: from the battle

    /// <summary>The members who take part in the result, in the order of the line-up.</summary>
    public List<int> GetResultPartyMemberList(GameLib app) => []; // later: as the battle began
    public bool ResultChkNewSkill(GameLib app) => false; // later: someone has learned something

    /// <summary>Where the effect of a new level lies.</summary>
    public void SetLvUpEfePos(GameLib app, int index, int efe_x, int efe_y) { } // later: keeps it

    /// <summary>What enemies have left, of a kind or of all.</summary>
    public List<Item.HaveItem> GetBattleDropList(GameLib app, bool detailMode, Item.EItemCategory item_type) => []; // later: from the battle
    public string GetDropNumLabel(GameLib app) => "取得数";

    /// <summary>Merges the items that were just received by kind.</summary>
    public void DropItemPack(GameLib app)
    {
        app.getItem_pack_cnt = 0;
        for (short i = 0; i < app.get_item_cnt; i++)
        {
            var kind = app.getItem_pack.AsSpan(0, app.getItem_pack_cnt).IndexOf(app.getItem[i]);
            if (kind < 0)
            {
                kind = app.getItem_pack_cnt++;
                (app.getItem_pack[kind], app.getItem_pack_num[kind], app.getItem_pack_idx[kind]) = (app.getItem[i], 0, i);
            }
            app.getItem_pack_num[kind] += app.getItemCount[i];
        }
    }

    /// <summary>Adds experience with an element. Answers how much was added.</summary>
    public int skill_point_set(GameLib app, int charaID, int typeID, int num, int limit) => 0; // later: adds it

    /// <summary>Opens the result, and a frame of it.</summary>
    public void BtlResultInit(GameLib app) { } // later:
    public void BtlResultCtrl(GameLib app) { } // later:

    /// <summary>The battle is won: nobody is left who has to be beaten.</summary>
    public bool BtlWinChk(GameLib app)
    {
        if (app.isBtlKyouseiEnd)
            return app.battle_kyousei_end_flg = true;
        switch (app.scr_hensu[Hensu.MonsterGroup])
        {
            case >= 310 and <= 319:
                return app.btl_emy_max < 1 || app.battle_kyousei_end_flg;
            case BtlGroup.Treasure:
                app.battle_kyousei_end_flg |= app.takara_num >= app.btl_emy_max;
                return app.takara_num >= app.btl_emy_max;
            case BtlGroup.Dummy when app.btlKakasiTurnCount == 0
                && ((app.btl_chr_flg[GetActQueHeadChara(app)] & BtlFlg.SkillWaits) == 0 || (app.other_flg & OtherFlg.NoTurn) != 0):
                return true;
            default:
                return app.takara_num >= app.btl_emy_max || app.battle_kyousei_end_flg;
        }
    }

    /// <summary>A battle without a result, and one that can be lost without an end.</summary>
    public bool NonResultBtlChk(GameLib app, int btl_no) => GDATA.GDAT.non_result_btl_tbl.AsSpan().Contains((short)btl_no);
    public bool NonZenmetuBtlChk(GameLib app, int btl_no) => GDATA.GDAT.non_zenmetu_btl_tbl.AsSpan().Contains((short)btl_no);

    /// <summary>HP and GP of the battle become the party's own.</summary>
    public void BtlChrHpHensuuKousin(GameLib app) { } // later:

    /// <summary>A battle without an end, and every tenth round of it.</summary>
    public (bool IsEndless, bool IsTenth) IsMugenBtlCheck(GameLib app) => app.scr_hensu[Hensu.EventBattle] switch
    {
        0 => (false, false),
        1 => (true, (ushort)app.scr_hensu[Hensu.EventBattleCode1] % 10 == 0),
        2 => (true, (ushort)app.scr_hensu[Hensu.EventBattleCode2] % 10 == 0),
        _ => (true, false),
    };

    /// <summary>Prisms that a fallen enemy leaves: up to four items, and how many.</summary>
    public (bool Has, (int Item, int Count)[] Items) GetSkillPointItem(GameLib app, int emyIdx) => (false, []); // later:

    /// <summary>The next battle of a chain, drawn from a group of groups.</summary>
    public int GetMayoseGroup(GameLib app, int group) => group; // later:

    /// <summary>The party's average level, as it is stored.</summary>
    public int ChrLvAverageGet(GameLib app) => 0; // later:
}
