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
}
