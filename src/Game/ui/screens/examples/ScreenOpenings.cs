using RoREZ.Config;
using RoREZ.Utility;

namespace RoREZ.Examples;

/// <summary>How each screen is opened to be looked at (<c>./play --screen NAME</c>) and to be tested. One line a screen, or one for each of its phases.</summary>
public static class ScreenOpenings
{
    static readonly ScreenOpening[] table =
    [
        new(EDialog.Dialog_Text, "セーブしました。"),
        new(EDialog.Dialog_Select2, "このアイテムを買いますか？", "はい", "いいえ") { Sub = "所持金が足りています" },
        new(EDialog.Dialog_Select2, "光の鍵石を使って宝箱を開けますか？\n鍵石はなくなります。", "はい", "いいえ") { Phase = 1, Sub = "残りの鍵石では、この部屋のすべての宝箱を開けることはできません。よく考えて選びましょう。" },
        new(EDialog.Dialog_Select3, "どのデータから始めますか？", "オートセーブ", "セーブデータ", "やめる"),
        new(EDialog.Dialog_Save_First, "ショップで何かを受け取るたびに、ゲームを自動でセーブします。\nセーブする場所は、ショップに入る前にここで選びます。\n選んだ場所のデータは上書きされます。", "ＯＫ"),
        new(EPrefab.Game02_tbox00, 70) { Prepare = static core => core.gameLibWork.scr_msg[0] = "夜明けの剣を手に入れた！" },
        new(EPrefab.Game02_tbox00, 2) { Prepare = static core => core.gameLibWork.scr_msg[0] = "荷物がいっぱいで、持ちきれない。" },
        new(EPrefab.Game01_Walk) { Prepare = static core => Travel(core) },
        new(EDialog.Dialog_Select_Quantity, "いくつ買いますか？") { Param = [0, 99, 5] },
        new(EDialog.Dialog_Clear_Save_Text, "") { Prepare = static core => Bridge.Instance.UiBeginDialog(EDialog.Dialog_Clear_Save_Text, core.GetClearSaveInfoText(0), null) },
        new(EDialog.Dialog_Chart03, "") { Phase = 16 },
        new(EPrefab.Menu_save_load) { Prepare = static core => Save(core, 0) },
        new(EPrefab.Menu_save_load, 1) { Prepare = static core => Save(core, 3) },
        new(EPrefab.Menu_save_load, 100) { Prepare = static core => core.set_first_kakin(core.gameLibWork) },
        new(EPrefab.Menu00_TOP),
        new(EPrefab.Menu00_TOP, 1) { Prepare = static core => Keep(core, 4) },
        new(EPrefab.Menu_ComTab, (int)EComTab.ItemMenu) { Layer = 3, With = [new(EPrefab.Menu_Base) { Layer = 4 }] },
        new(EPrefab.Menu_ComTab, (int)EComTab.StatusChar) { Layer = 3, With = [new(EPrefab.Menu_Base, 2) { Layer = 4 }] },
        new(EPrefab.Menu_ComTab, (int)EComTab.SkillMenu) { Layer = 3 },
        new(EPrefab.Menu01_item) { Layer = 2 },
        new(EPrefab.Menu01_item, (int)EItemView.MenuEquipAce, 2) { Layer = 2 },
        new(EPrefab.Menu01_item, (int)EItemView.Makaizou) { Layer = 1 },
        new(EPrefab.Menu01_item, Item.ComposePhase(ItemListMode.GatyaList, EItemView.Gatya), (int)ETabType.Chip) { Layer = 1, Prepare = static core => core.GetGatyaItem(core.gameLibWork, 0) },
        new(EPrefab.Menu01_ItemBugu, 0, (int)ETabType.Weapon) { Layer = 2 },
        new(EPrefab.Menu01_ItemBugu, (int)EItemView.MenuEquip, (int)ETabType.Armor) { Layer = 2 },
        new(EPrefab.Menu01_ItemBugu, Item.ComposePhase(ItemListMode.GatyaList, EItemView.Gatya), (int)ETabType.Weapon) { Layer = 1, Prepare = static core => core.GetGatyaItem(core.gameLibWork, 0) },
        new(EPrefab.Menu01_ItemBuguKyouka, 4) { Layer = 2 },
        new(EPrefab.Menu02_CustomBugu, 4, (int)Info.Item.EItemType.MenuCustomStrArmor) { Layer = 4 },
        new(EPrefab.Menu01_itemShop) { Prepare = static core => core.shop_req(core.gameLibWork, 1, 0, 0, 0, 0, false) },
        new(EPrefab.Menu01_itemShop, 1) { Prepare = static core => core.shop_req(core.gameLibWork, 1, 0, 1, 0, 0, false) },
        new(EPrefab.Menu01_itemShop, 2) { Prepare = static core => core.shop_req(core.gameLibWork, 2, 0, 0, 1, 0, false) },
        new(EPrefab.Menu01_ItemBuguShop) { Prepare = static core => OpenArmsShop(core) },
        new(EPrefab.Menu01_ItemUse_Stat) { Layer = 5, Prepare = static core => core.gameLibWork.use_item_num = 4 },
        new(EPrefab.Menu01_ItemUse_Stat, 1) { Layer = 5, Prepare = static core => core.gameLibWork.use_item_num = 28 },
        Skills(EPrefab.Menu02_skill, 0, member: 0, tabs: 0),
        Skills(EPrefab.Menu02_skill, 1, member: 1, tabs: 0) with { Prepare = static core => core.hen_stone_add(core.gameLibWork, 50, 0) },
        Skills(EPrefab.Menu02_skill, 2, member: 1, tabs: 1),
        Skills(EPrefab.Menu02_skill01, 0, member: 0, tabs: 2) with { Prepare = SetExtraSkills },
        Skills(EPrefab.Menu02_skill01, 1, member: 1, tabs: 2),
        new(EPrefab.Menu03_Equip, 1) { Layer = 2, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StatusChar) { Layer = 3 }] },
        new(EPrefab.Menu03_Equip01) { Layer = 6, With = [new(EPrefab.Menu01_ItemBugu, (int)EItemView.MenuEquip, (int)ETabType.Weapon) { Layer = 4 }, new(EPrefab.Menu_ComTab, (int)EComTab.EquipWeapon) { Layer = 5 }] },
        new(EPrefab.Menu04_Status_00) { Layer = 1 },
        new(EPrefab.Dialog_Status_Name02, 0, 0, 0, 0) { Layer = 3, Template = EPrefab.Dialog_Status_Name02 },
        new(EPrefab.Menu09_Doll_Equip) { Layer = 1, With = [new(EPrefab.Menu_ComTab, (int)EComTab.StatusChar) { Layer = 2 }] },
        new(EPrefab.Menu09_Doll_Equip01, 0, (int)EComTab.DollEquipSC, (int)Info.Item.EItemType.MenuDollEquipSC, 3) { Layer = 3 },
        new(EPrefab.Menu09_Doll_Equip01, 1, (int)EComTab.DollEquipEC, (int)Info.Item.EItemType.MenuDollEquipEC, 0) { Layer = 3 },
        new(EPrefab.MenuSystemTab, 1) { Layer = 4 },
        new(EPrefab.MenuSystemTab, 12) { Layer = 4 },
        new(EPrefab.Menu08_Rireki) { Prepare = static core => Talk(core, 12) },
        new(EPrefab.Title06_newgame00) { Prepare = static core => core.start_menu_init(core.gameLibWork) },
    ];

    /// <param name="phase">Only tells the openings apart.</param>
    static ScreenOpening Skills(EPrefab screen, int phase, int member, int tabs)
    {
        int[] param = [member, member, tabs, 0, -1, -1, 0];
        return new(screen, phase, param) { Layer = 3, With = [new($"{screen}_Tab", -1, param) { Layer = 4 }] };
    }

    /// <summary>The first member has learned some and set what fits.</summary>
    static void SetExtraSkills(gameSystem core)
    {
        var skills = new Info.Skill();
        for (var skill = SkillNumbers.Passives; skill < SkillNumbers.OwnSkills; skill += 2)
        {
            core.SetCharaSkillFlag(core.gameLibWork, 0, skill, true);
            if (skills.GetSelectExSkillTotalCost(0) + skills.GetMP(skill, 0, true) <= skills.GetUseExSkillCost(0))
                core.SetExSkill(core.gameLibWork, 0, skill, true);
        }
    }

    /// <summary>The others have left the party.</summary>
    static void Keep(gameSystem core, int members)
    {
        foreach (var list in (ReadOnlySpan<int>)[Hensu.Party, Hensu.Formation])
            core.gameLibWork.scr_hensu.AsSpan(list + members, Hensu.PartySlots - members).Fill(-1);
    }

    static void OpenArmsShop(gameSystem core)
    {
        core.gameLibWork.scr_hensu[Hensu.ShopKind] = 1;
        core.shop_req(core.gameLibWork, 1, 0, 0, 0, 0, false);
    }

    /// <summary>Somebody has said something, so often.</summary>
    static void Talk(gameSystem core, int pages)
    {
        var app = core.gameLibWork;
        for (var page = 0; page < pages; page++)
        {
            app.name_win_chg = (short)(page % 2);
            string[] lines = [core.get_chr_name(app, page % 2), "草原のまんなかで寝てる人、はじめて見たわ。だいじょうぶ？", "･･･風の音。草のにおい。"];
            lines.CopyTo(app.save_now_scr_msg, 0);
            core.msg_rireki_set(app);
        }
    }

    /// <summary>There is a saved game, in the middle of a story.</summary>
    static void Save(gameSystem core, int slot)
    {
        core.gameLibWork.scr_flg[Flg.Quests + 3] = 1;
        core.game_save(core.gameLibWork, core.now_get_game_time(core.gameLibWork), slot);
    }

    /// <summary>The party has been everywhere.</summary>
    static void Travel(gameSystem core)
    {
        var app = core.gameLibWork;
        for (var place = 0; place < core.map_pos_tbl.Length; place++)
            core.MapBitSet(app, place);
        (app.scr_hensu[Hensu.NextDestination], app.scr_hensu[Hensu.WorldX], app.scr_hensu[Hensu.WorldY]) = (8, 83 * gameSystem.GameLib.CellSize, 133 * gameSystem.GameLib.CellSize);
    }

    /// <summary>Every screen that there is, in the order of their names.</summary>
    public static IEnumerable<ScreenOpening> All
        => table.Concat(ScreenRegistry.Stems.Where(static stem => !table.Any(opening => opening.Name == stem)).Select(static stem => new ScreenOpening(stem)))
            .OrderBy(static opening => opening.Name, StringComparer.Ordinal);

    /// <param name="wanted">A name, or a name and a phase: <c>Menu01_item:3</c>.</param>
    public static ScreenOpening? Find(string wanted)
    {
        var (name, phase) = wanted.Split(':') is [var before, var after] && int.TryParse(after, out var number) ? (before, number) : (wanted, -1);
        var openings = All.Where(opening => opening.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).ToList();
        return phase < 0 ? openings.FirstOrDefault() : openings.Find(opening => opening.Phase == phase) ?? openings.Select(opening => opening with { Phase = phase }).FirstOrDefault();
    }

    /// <summary>The names that come closest to a wrong one.</summary>
    public static IEnumerable<string> Near(string wanted)
    {
        const int Most = 6;
        var name = wanted.Split(':')[0].ToLowerInvariant();
        return All.Select(static opening => opening.Name).Distinct().OrderBy(known => Distance(name, known.ToLowerInvariant())).Take(Most);
    }

    /// <summary>Letters to change, add or leave out, anywhere in the known name.</summary>
    static float Distance(string wanted, string known)
    {
        var row = new int[known.Length + 1];
        for (var i = 1; i <= wanted.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= known.Length; j++)
                (diagonal, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, diagonal + (wanted[i - 1] == known[j - 1] ? 0 : 1)));
        }
        return row.Min() + known.Length * 0.01f;
    }
}
