using GDATA;
using MENUSTR;
using QUESTDATA;
using savelaod_inf;

/// <summary>What the screens that save and load tell of each slot, from the short forms that <see cref="save_item_make"/> keeps.</summary>
public partial class gameSystem
{
    public bool ExistSaveData(GameLib app, int s) => app.sav_tmp_dat[s][SlotRow.State] != 0;

    /// <summary>A mark for each time that the story was finished.</summary>
    public string GetSaveClearMarkText(GameLib app, int s) => (app.sav_tmp_dat[s][SlotRow.State] >> 1 & 3) switch { 0 => "", 2 => "◆◆ ", _ => "◆ " };

    public int GetSaveGold(GameLib app, int s) => sint_get(app, app.sav_tmp_dat[s], SlotRow.Gold);

    public int GetSaveGCoin(GameLib app, int s) => sint_get(app, app.sav_tmp_dat[s], SlotRow.Coins);

    public int GetSaveHour(GameLib app, int s) => app.sav_tmp_dat[s][SlotRow.Hours];

    public int GetSaveMinute(GameLib app, int s) => app.sav_tmp_dat[s][SlotRow.Minutes] >> 8 & 0xFF;

    public int GetSaveSecound(GameLib app, int s) => app.sav_tmp_dat[s][SlotRow.Minutes] & 0xFF;

    /// <summary>The quest under way; -1 for none.</summary>
    public int GetSaveQuestID(GameLib app, int s) => ExistSaveData(app, s) ? Math.Max(app.sav_tmp_dat[s][SlotRow.Quest], (short)-1) : -1;

    /// <summary>The place's name.</summary>
    public string GetSaveMapName(GameLib app, int s) => get_sav_pname_chg(app, NameOfArea(app.sav_tmp_dat[s][SlotRow.Map], app.sav_tmp_dat[s][SlotRow.Area]), s);

    /// <summary>How many are in the party.</summary>
    public int GetSaveCharaMax(GameLib app, int s) => app.sav_tmp_dat[s].AsSpan(SlotRow.Formation, Hensu.PartySlots).ToArray().Count(static who => who >= 0);

    /// <summary>Who stands at a place of the party.</summary>
    public int GetSaveChr(GameLib app, int s, int p) => app.sav_tmp_dat[s][SlotRow.Party + p];

    public int GetSaveLv(GameLib app, int s, int p) => app.sav_tmp_dat[s][SlotRow.Level + p] + 1;

    public string GetSaveQuestTitle(GameLib app, int s, int questID) => questID < 0 ? "" : get_sav_pname_chg(app, QDAT.quest_name_tbl[questID], s);

    /// <summary>The description.</summary>
    public string[] GetSaveQuestText(GameLib app, int s, int questID)
        => questID < 0 ? [""] : Array.ConvertAll(QDAT.quest_setumei_tbl[questID], line => get_sav_pname_chg(app, line, s));

    /// <summary>A quest's number in the quest book: that of the story counts from 0, the others from 1.</summary>
    public int GetQuestNo(GameLib app, int questID)
        => IsSubQuest(questID) ? GetSubQuestNo(questID) : Math.Max(Array.FindIndex(QDAT.quest_narabi_tbl, quest => quest == questID), 0);

    /// <summary>A map's name, or the short one of the mini map. -1: a town, -2: a dungeon.</summary>
    public string GetMapName(GameLib app, int mapID, bool isAll) => mapID switch
    {
        -1 => "町",
        -2 => "ダンジョン",
        _ => isAll ? GDAT.map_str[mapID] : MSTR.mini_map_str[mapID],
    };

    /// <summary>The name of a place to travel to.</summary>
    public string GetWarpName(GameLib app, int mapID) => MSTR.mini_map_str[mapID];

    /// <summary>The five slots of the player.</summary>
    public List<SaveLoadDat> GetSaveLoadInfo(GameLib app, bool all, int no)
    {
        if (!all && no == -1)
            return [];
        return [.. Enumerable.Range(0, SaveSlot.Count).Select(slot => TellOfSlot(app, slot))];
    }

    SaveLoadDat TellOfSlot(GameLib app, int s)
    {
        const int Lines = 7;
        var quest = GetSaveQuestID(app, s);
        var told = new SaveLoadDat
        {
            save_ok = ExistSaveData(app, s), gold = GetSaveGold(app, s), gcoin = GetSaveGCoin(app, s), quest_no = GetQuestNo(app, quest),
            clear_save_mark = GetSaveClearMarkText(app, s), data_h = GetSaveHour(app, s), data_m = GetSaveMinute(app, s), data_s = GetSaveSecound(app, s),
            quest_text = "", map_name = "", quest_mokuteki = "", quest_place = "",
        };
        Array.Fill(told.quest_setumei, "");
        if (!told.save_ok)
            return told;
        (told.quest_text, told.map_name, told.chr_cnt) = (GetSaveQuestTitle(app, s, quest), GetSaveMapName(app, s), GetSaveCharaMax(app, s));
        for (var place = 0; place < told.chr_cnt; place++)
            (told.chr_list[place], told.chr_lv[place]) = (GetSaveChr(app, s, place), GetSaveLv(app, s, place));
        var step = app.sav_tmp_dat[s][SlotRow.Step];
        if (GetSaveQuestText(app, s, quest) is { Length: >= Lines } lines)
        {
            Array.Copy(lines, told.quest_setumei, Lines);
            (told.quest_mokuteki, told.quest_place) = (lines[^1], lines[^2]);
        }
        if (step > 0) // also between two quests
        {
            TellWayOfStep(told.quest_setumei.AsSpan(0, Lines - 1), step);
            var (_, place, purpose) = QDAT.quest_step_tbl[step - 1].Goal;
            (told.quest_place, told.quest_mokuteki) = (get_sav_pname_chg(app, place, s), get_sav_pname_chg(app, purpose, s));
        }
        if (PlaceGoals.InOneLine(app.sav_tmp_dat[s][SlotRow.Guidance]) is { Length: > 0 } guidance)
            TellWay(told.quest_setumei.AsSpan(0, Lines - 1), [get_sav_pname_chg(app, guidance, s)]); // as the main menu
        return told;
    }
}
