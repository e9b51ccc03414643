using GDATA;
using Glb;
using MENUSTR;
using QUESTDATA;
using quest_inf;

/// <summary>What a quest can ask for, by the kinds of sub_quest_clear_tbl.</summary>
file static class Needed
{
    public const int Flag = 0, Variable = 1, Item = 2, Gold = 3, Coins = 4, Level = 5, Enemies = 9, Weapon = 10, Quests = 11, Played = 14, Bit = 16;
}

file static class QuestBook
{
    /// <summary>Rows of quest_narabi_tbl: the story, then what people ask for.</summary>
    const int StoryRows = QuestNumber.StoryRows, AllRows = StoryRows + QuestNumber.FirstDaily - QuestNumber.FirstSub;

    // Columns of sub_quest_mon_cnt
    public const int Quest = 0, State = 1, Goal = 2, Counter = 3, What = 4, IsItem = 5;

    /// <summary>A reward: kind, item, count.</summary>
    public const int RewardLength = 3;

    /// <summary>The quests of a tab, as the book shows them.</summary>
    public static ReadOnlySpan<short> OnTab(int tab) => tab switch
    {
        QesutTab.STORY => QDAT.quest_narabi_tbl.AsSpan(0, StoryRows),
        QesutTab.SUB => QDAT.sub_quest_narabi_tbl,
        QesutTab.MISSION => QDAT.day_quest_narabi_tbl,
        _ => [],
    };

    /// <summary>The quests of a tab, by number.</summary>
    public static ReadOnlySpan<short> Known(int tab) => tab switch
    {
        QesutTab.STORY => QDAT.quest_narabi_tbl.AsSpan(0, StoryRows),
        QesutTab.SUB => QDAT.quest_narabi_tbl.AsSpan(StoryRows, AllRows - StoryRows),
        _ => [],
    };

    public static short[]? RowOf(short[][] table, int quest)
    {
        foreach (var row in table)
            if (row[Quest] == quest)
                return row;
        return null;
    }

    /// <summary>The byte that all games share, of a quest of the day.</summary>
    public static int DoneToday(int quest) => SysByte.DailyQuests + quest - QuestNumber.FirstDaily;
}

/// <summary>Quests 0 to 129 of the story, 130 to 164 that people ask for, daily ones above. idx: a place in their list.</summary>
public partial class gameSystem
{
    // States: see QesutTab. 0 unknown, 1 under way, 2 goal reached, 3 rewarded

    public bool IsMainQuest(int questID) => questID < QuestNumber.FirstSub;
    public bool IsSubQuest(int questID) => questID >= QuestNumber.FirstSub;
    public int IsShowQuestStatus(GameLib app, int questID) => app.scr_flg[Flg.Quests + questID];
    public bool IsQuestClear(GameLib app, int questID) => IsShowQuestStatus(app, questID) >= QuestState.Done;
    public bool IsSubQuestClear(GameLib app, int questID) => IsShowQuestStatus(app, questID) == QuestState.Done;
    public void SetSubQuestCompleted(GameLib app, int questID) => app.scr_flg[Flg.Quests + questID] = QuestState.Rewarded;

    // Lists and counts

    /// <summary>Fills have_item_list with the known quests of a tab.</summary>
    public void set_quest_list(GameLib app, int mode)
    {
        app.have_item_list_max = 0;
        foreach (var quest in QuestBook.Known(mode))
            if (IsShowQuestStatus(app, quest) != QuestState.NotOpen)
                AddToWorkList(app, quest);
    }

    /// <summary>Known (flg not 0) or finished quests of a tab.</summary>
    public int get_quest_num(GameLib app, int flg, int mode)
    {
        var isSub = mode == QesutTab.SUB;
        var finished = isSub ? QuestState.Rewarded : QuestState.Done;
        var count = 0;
        foreach (var quest in QuestBook.Known(isSub ? QesutTab.SUB : QesutTab.STORY))
            if (IsShowQuestStatus(app, quest) is var state && (flg != 0 ? state != QuestState.NotOpen : state == finished))
                count++;
        return count;
    }

    /// <summary>The next quest under way in have_item_list, or the one before (vec 0); behind the end it goes on at the other one. -1 for none.</summary>
    public int get_quest_no_end_num(GameLib app, int flg, int now_csr, int vec)
    {
        int count = app.have_item_list_max;
        for (var step = 1; step <= count; step++)
        {
            var place = (now_csr + (vec != 0 ? step : count - step)) % count;
            if (place >= 0 && IsShowQuestStatus(app, app.have_item_list[place]) == QuestState.UnderWay)
                return place;
        }
        return -1;
    }

    public int GetSubQuestNo(int questID) => IsSubQuest(questID) ? questID - QuestNumber.FirstSub + 1 : 1;

    /// <summary>The best weapon yet; enemies that the bestiary knows.</summary>
    public int get_wep_state_max(GameLib app, int value) => app.scr_hensu[Hensu.BestWeapon];
    public int get_zukan_num(GameLib app, int value) => CountKnownMonsters(app, GDAT.mon_zukan_narabi_tbl2);

    // Conditions

    /// <summary>All conditions hold. A row: what is looked at, which one, and the least value.</summary>
    public bool GetSubQuestValue(GameLib app, short[,] rows)
    {
        for (var row = 0; row < rows.GetLength(0); row++)
            if (ValueOf(app, rows[row, 0], rows[row, 1]) < rows[row, 2])
                return false;
        return true;
    }

    int ValueOf(GameLib app, int kind, int index)
    {
        const int Unknown = -9999;
        return kind switch
        {
            Needed.Flag => app.scr_flg[index],
            Needed.Variable => app.scr_hensu[index],
            Needed.Item => item_get(app, index),
            Needed.Gold => GetHaveGold(app),
            Needed.Coins => GetGuildCoin(app),
            Needed.Level => app.scr_hensu[Hensu.Level + index],
            Needed.Enemies => get_zukan_num(app, 0),
            Needed.Weapon => get_wep_state_max(app, 0),
            Needed.Quests => get_quest_clear_num(),
            Needed.Played => sint_get(app, app.scr_hensu, Hensu.Played),
            Needed.Bit => GetHenBit(app, index),
            _ => Unknown,
        };
    }

    /// <summary>The goal of a quest (130 is 0) is reached.</summary>
    public bool SubQuestClearCheck(GameLib app, int quest_no)
        => (uint)quest_no < (uint)QDAT.sub_quest_clear_tbl.Length && GetSubQuestValue(app, QDAT.sub_quest_clear_tbl[quest_no]);

    /// <summary>Nobody can be sent now to who asks for a quest.</summary>
    /// <param name="questIdx">Its place in the quest book.</param>
    public bool IsWarpLockQuest(GameLib app, int questIdx)
    {
        var row = QDAT.sub_quest_rura_lock_tbl[questIdx];
        for (var i = 0; row[0] != -1 && i + 2 < row.Length; i += 3)
            if (app.scr_hensu[row[i]] >= row[i + 1] && app.scr_hensu[row[i]] < row[i + 2])
                return true;
        return false;
    }

    public bool IsUseSubQuestWarp(GameLib app) => true;

    // Records for the screens

    /// <summary>A quest of a tab.</summary>
    public QuestDat? GetQuestDat(GameLib app, int idx, int mode)
    {
        var quests = QuestBook.OnTab(mode);
        if (mode is not (QesutTab.STORY or QesutTab.SUB) || (uint)idx >= (uint)quests.Length)
            return null;
        int quest = quests[idx], state = IsShowQuestStatus(app, quest);
        string number = GetNumText(app, idx + 1), name = get_pname_chg(app, QDAT.quest_name_tbl[quest]);
        var isOpen = state != QuestState.NotOpen;
        var told = new QuestDat
        {
            quest_no = idx, quest_status = state, open = isOpen, quest_name = name, quest_text = $"{number}.{(isOpen ? name : "？？？？？？？？")}",
            quest_no_text = (mode == QesutTab.STORY ? "ストーリー" : "クエスト") + number,
            quest_place_name = "", quest_req_name = "", quest_cnt_text = "", quest_other_text = "",
        };
        Array.Fill(told.quest_setumei, "");
        if (mode == QesutTab.STORY)
            DescribeStory(app, told, quest);
        else
            DescribeRequest(app, told, quest);
        return told;
    }

    void DescribeStory(GameLib app, QuestDat told, int quest)
    {
        const int Lines = 6;
        var text = GetQuestDescription(app, quest);
        Array.Copy(text, told.quest_setumei, Lines);
        if (told.quest_status == QuestState.UnderWay)
            TellWayOfStep(told.quest_setumei.AsSpan(0, Lines), StepAt(StoryNow(app)));
        if (GetMainCountText(app, quest, out told.colorChg) is { Length: > 0 } count)
            told.quest_setumei[Lines] = text[Lines] + count;
        var goal = told.quest_status == QuestState.UnderWay ? GetNowQuestText(app) : text[^2..];
        (told.quest_place_name, told.quest_req_name) = (goal[0], goal[1]);
    }

    void DescribeRequest(GameLib app, QuestDat told, int quest)
    {
        const int Lines = 5, Rewards = 2;
        var text = GetQuestDescription(app, quest);
        Array.Copy(text, told.quest_setumei, Lines);
        told.quest_setumei[0] = "依頼人：" + text[0];
        told.quest_setumei[1] = "場　所：" + text[1];
        for (var slot = 0; slot < Rewards && GetSubQuestRewardItem(app, quest, slot) is >= 0 and var item; slot++)
            told.quest_setumei[Lines + slot] = $"：{GetItemName(app, item)}ｘ{GetSubQuestRewardNum(app, quest, slot)}";
        if (told.open)
            told.quest_cnt_text = GetSubqueCountText(app, quest);
    }

    /// <summary>A quest of a tab, or all of them; the story up to the first one that has not begun.</summary>
    public List<QuestDat> GetQuestInfo(GameLib app, int mode, bool all, int no)
    {
        var quests = new List<QuestDat>();
        for (var place = all ? 0 : no; GetQuestDat(app, place, mode) is { } quest; place++)
        {
            if (all && mode == QesutTab.STORY && place > 0 && !quest.open)
                break;
            quests.Add(quest);
            if (!all)
                break;
        }
        return quests;
    }

    /// <summary>A quest that somebody asks for.</summary>
    public QuestDat? GetOrderInfo(GameLib app, int narabiIdx) => GetQuestDat(app, narabiIdx, QesutTab.SUB);

    /// <summary>What the quest book says of it.</summary>
    public string[] GetQuestDescription(GameLib app, int questID)
        => questID < 0 ? ["", "", ""] : Array.ConvertAll(QDAT.quest_setumei_tbl[questID], line => get_quest_setumei_chg(app, line));

    public string get_quest_setumei_chg(GameLib app, string name) => get_pname_chg(app, name);

    /// <summary>How much is missing, where a quest counts.</summary>
    public string GetSubqueCountText(GameLib app, int questID)
    {
        if (QuestBook.RowOf(QDAT.sub_quest_mon_cnt, questID) is not { } row)
            return "";
        var reached = row[QuestBook.IsItem] == 1 ? item_get(app, row[QuestBook.What]) : app.scr_hensu[row[QuestBook.Counter]];
        return "達成まであと" + GetNumText(app, IsQuestClear(app, questID) ? 0 : Math.Max(row[QuestBook.Goal] - reached, 0));
    }

    /// <summary>How much is done, where a quest of the story counts, and whether that is to stand out.</summary>
    public string GetMainCountText(GameLib app, int questID, out bool colorChg)
    {
        const int Counter = 1, Colour = 3;
        var row = QuestBook.RowOf(QDAT.main_quest_cnt, questID);
        colorChg = row?[Colour] == 1;
        if (row == null)
            return "";
        int goal = row[QuestBook.Goal], reached = IsQuestClear(app, questID) ? goal : Math.Min((int)app.scr_flg[row[Counter]], goal);
        return $"{GetNumText(app, reached)}／{GetNumText(app, goal)}";
    }

    /// <summary>The item of a reward, and how many; -1 where there are no more.</summary>
    public int GetSubQuestRewardItem(GameLib app, int questID, int idx) => RewardValue(questID, idx, 1);
    public int GetSubQuestRewardNum(GameLib app, int questID, int idx) => RewardValue(questID, idx, 2);

    static int RewardValue(int quest, int slot, int column)
        => quest - QuestNumber.FirstSub is >= 0 and var row && row < QDAT.sub_quest_item_tbl.Length && QDAT.sub_quest_item_tbl[row] is var rewards
            && slot >= 0 && (slot + 1) * QuestBook.RewardLength <= rewards.Length ? rewards[slot * QuestBook.RewardLength + column] : -1;

    // Rewards

    /// <summary>There is no room for a reward.</summary>
    public bool SubQuestItemOverChk(GameLib app, int idx) => !HasRoomForRewards(app, QDAT.sub_quest_narabi_tbl[idx]);

    bool HasRoomForRewards(GameLib app, int quest)
    {
        for (var slot = 0; RewardOf(app, quest, slot) is { Item: >= 0 } reward; slot++)
            if (!HasRoomFor(app, reward.Item, reward.Count))
                return false;
        return true;
    }

    /// <summary>Quests of the day pay with premium stones.</summary>
    (int Item, int Count) RewardOf(GameLib app, int quest, int slot)
    {
        var item = GetSubQuestRewardItem(app, quest, slot);
        return (item >= 0 && quest >= QuestNumber.FirstDaily ? ItemNumbers.PremiumStones : item, GetSubQuestRewardNum(app, quest, slot));
    }

    /// <summary>
    /// Hands over the reward of a quest whose goal is reached, or with all those of it and the ones behind it. One without room
    /// waits. With list it only tells what would be given. The story pays nothing.
    /// </summary>
    public List<RewardItem> RecieveSetQuestItem(GameLib app, int idx, int mode, bool all, bool list)
    {
        var given = new List<RewardItem>();
        var quests = mode == QesutTab.STORY ? [] : QuestBook.OnTab(mode);
        for (var place = idx; (uint)place < (uint)quests.Length && (all || place == idx); place++)
        {
            int quest = quests[place];
            if (!IsSubQuestClear(app, quest) || !list && !HasRoomForRewards(app, quest))
                continue;
            for (var slot = 0; RewardOf(app, quest, slot) is { Item: >= 0 } reward; slot++)
            {
                if (!list)
                    GiveReward(app, reward.Item, reward.Count);
                if (RewardListChk(given, reward.Item) is >= 0 and var known)
                    given[known].num += reward.Count;
                else
                    given.Add(new RewardItem { itemId = reward.Item, num = reward.Count });
            }
            if (list)
                continue;
            scr_flg_set(app, Flg.Quests + quest, QuestState.Rewarded); // missions count it there
            if (quest >= QuestNumber.FirstDaily)
                SetDailyQuestClear(app, place, quest - QuestNumber.FirstSub);
        }
        return given;
    }

    /// <summary>The same, and hands them to the screens (Glb.Wk).</summary>
    public List<RewardItem> SetQuestItem(GameLib app, int idx, int mode, bool all, bool list)
    {
        var given = RecieveSetQuestItem(app, idx, mode, all, list);
        Wk.get_item_list = [.. given.Select(static reward => reward.itemId)];
        Wk.get_item_list_num = [.. given.Select(static reward => reward.num)];
        (Wk.get_item_list_price, Wk.get_item_list_add, Wk.get_item_list_soubi_idx) = (new int[given.Count], new int[given.Count], new int[given.Count]);
        Wk.get_item_list_shop_hensu_idx = [.. Enumerable.Repeat(-1, given.Count)];
        Wk.get_item_list_cnt = given.Count;
        return given;
    }

    public int RewardListChk(List<RewardItem> list, int itemNo) => list.FindIndex(reward => reward.itemId == itemNo);

    // Counting

    /// <summary>An enemy was defeated: quests under way that ask for it go on.</summary>
    public void sub_quest_count_up(GameLib app, int emyIdx)
    {
        var group = IsAtSea(app) ? sea_monster_group_get(app, 0, 0) : GroupHere(app);
        if (group < 0)
            return;
        var daily = 0;
        foreach (var row in QDAT.sub_quest_mon_cnt)
        {
            if (app.scr_flg[row[QuestBook.State]] != QuestState.UnderWay)
                continue;
            if (row[QuestBook.Quest] >= QuestNumber.FirstDaily)
                CountForDaily(app, row, group, daily++);
            else if (row[QuestBook.IsItem] == 0 && row[QuestBook.What] == emyIdx && app.scr_hensu[row[QuestBook.Counter]] < row[QuestBook.Goal])
                app.scr_hensu[row[QuestBook.Counter]]++;
        }
    }

    /// <summary>Quests of the day ask for any enemies of a region.</summary>
    void CountForDaily(GameLib app, short[] row, int group, int daily)
    {
        ref var count = ref app.scr_flg[row[QuestBook.Counter]];
        if (!IsDailyReceive(app, daily) || ValueOf(GDAT.monsterGroupZukanIdxTbl, group) != app.scr_hensu[row[QuestBook.What]] || count >= row[QuestBook.Goal])
            return;
        if (++count == row[QuestBook.Goal])
            app.scr_flg[row[QuestBook.State]] = QuestState.Done;
    }

    // Quests of the day. There are none yet

    /// <summary>0 not taken, 1 under way, 2 goal reached, 3 done.</summary>
    public int GetDailyStatus(GameLib app, int idx, int questNo)
    {
        if (!IsDailyReceive(app, idx))
            return QuestState.NotOpen;
        if (!SubQuestClearCheck(app, questNo - QuestNumber.FirstSub))
            return QuestState.UnderWay;
        return app.sys_save[QuestBook.DoneToday(questNo)] != 0 ? QuestState.Rewarded : QuestState.Done;
    }

    /// <summary>The same; -1 before the story has come to them.</summary>
    public int IsShowDailyStatus(GameLib app, int idx, int questID) => StoryHensuChk(app, 0) ? GetDailyStatus(app, idx, questID) : -1;

    public bool IsDailyReceive(GameLib app, int idx) => app.scr_hensu[Hensu.DailyQuests + idx] == 1;
    public void SetDailyReceive(GameLib app, int idx) => app.scr_hensu[Hensu.DailyQuests + idx] = 1;
    public void DailyQuestClear(GameLib app, int idx) => app.sys_save[SysByte.DailyQuests + idx] = 1;

    /// <summary>It is done, and counted.</summary>
    /// <param name="questID">The quest's number less 130.</param>
    public void SetDailyQuestClear(GameLib app, int idx, int questID)
    {
        app.sys_save[QDAT.sub_quest_item_tbl[questID][1]] = 1;
        Update_Counter(app, Hensu.DailyQuestsDone, 1);
        DailyQuestClear(app, idx);
        SaveSystemRecord(app);
    }

    public string[] GetDayQuestDescription(GameLib app, int questID)
        => app.sys_save[QuestBook.DoneToday(questID)] != 0 ? [""]
            : [GetDayQuestSeisokuPoint(app, questID), .. GetQuestDescription(app, questID).AsSpan(1, 2)];

    /// <summary>Where it is.</summary>
    public string GetDayQuestSeisokuPoint(GameLib app, int questID)
    {
        const int Regions = -70;
        return $"『{MSTR.seisoku_point_name[app.scr_hensu[questID + Regions]]}』{GetQuestDescription(app, questID)[0]}";
    }

    public void day_quest_reset(GameLib app) { }
    public int dailyQuestExclusionChk(GameLib app, int questID) => 0;

    /// <summary>Sub-quests whose goal is reached.</summary>
    public int get_quest_clear_num()
    {
        const int Reached = 99;
        var cleared = 0;
        foreach (var progress in gameLibWork.scr_hensu.AsSpan(Hensu.SubQuests, Hensu.SubQuestCount))
            if (progress >= Reached)
                cleared++;
        return cleared;
    }
}
