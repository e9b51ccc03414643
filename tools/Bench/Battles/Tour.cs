using GDATA;
using ITEMSTR;

namespace Valtena.Bench;

/// <summary>Who and what has acted in battles so far: every skill, item of battle and enemy that the tables name is to have its turn.</summary>
sealed class Tour
{
    public const string Spare = "予備"; // the name of rows that are not in use

    static readonly string[] skillNames = [.. ISTR.skill_name_tbl, .. ISTR.enemy_skill_name_tbl];

    readonly SortedSet<int> skills = [.. NumbersOf(skillNames, static skill => GDAT.skill_data_tbl[skill][SkillColumn.Kind] != SkillKind.Passive)];
    readonly SortedSet<int> items = [.. Enumerable.Range(0, GDAT.btlItemDataTbl.Length).Where(static item => GDAT.btlItemDataTbl[item] is [not -1, ..])];
    readonly SortedSet<int> enemies = [.. NumbersOf(MENUSTR.MSTR.monster_name_tbl[..GDAT.monster_dat_tbl2.Length], static _ => true)];

    public IEnumerable<int> Skills => skills;
    public IEnumerable<int> Items => items;
    public IEnumerable<int> Enemies => enemies;

    public bool IsOver => skills.Count + items.Count + enemies.Count == 0;

    static IEnumerable<int> NumbersOf(string[] names, Func<int, bool> acts) => Enumerable.Range(0, names.Length).Where(number => names[number] != Spare && acts(number));

    /// <summary>Notes who acts in this frame, and with what.</summary>
    public void Note(gameSystem core, gameSystem.GameLib app)
    {
        if (app.gamPha != Pha.Battle || app.btl_pha != BtlPha.ActionWait)
            return;
        var actor = core.GetActQueHeadChara(app);
        if (actor >= app.btl_ply_max)
            enemies.Remove(app.btl_emy_no[actor - app.btl_ply_max]);
        if (app.skill_act_flg)
            skills.Remove(app.selectSkillIdx);
        if (app.btlAction == BtlAction.Item)
            items.Remove(app.have_item_list[app.itemIdx]);
    }

    public override string ToString() => IsOver ? "everybody and everything has acted"
        : $"never acted: enemies {string.Join(' ', enemies)}; skills {string.Join(' ', skills)}; items {string.Join(' ', items)}";
}
