using QUESTDATA;
using quest_inf;
using Valtena.Engine;

file static class Story
{
    /// <summary>The quests after which nothing is under way.</summary>
    public const int LastOfAll = 120, LastOfStory = 89;
}

/// <summary>What the game saves at once, with the first number of each and how many there are: else whoever leaves now would have to do it again.</summary>
file static class Deeds
{
    const int Formations = 10, TacticsOfOne = 6, SharedSkills = 105, AllQuests = 169, SecondItems = 180;

    public static readonly (int First, int Count)[]
        Variables =
        [
            (Hensu.Story, StoryTime.Chapters), (Hensu.Guidance, 1), (Hensu.Gold, 2), (Hensu.Stones, 12),
            // What the player decides in the menus
            (Hensu.Row, SaveSlot.Characters), (Hensu.Column, SaveSlot.Characters), (Hensu.FormationType, 1), (Hensu.FormationPlaces, Formations * Hensu.Members),
            (Hensu.Tactics, Hensu.Members), (Hensu.CustomTactics, TacticsOfOne * Hensu.Members), (Hensu.Skills, Hensu.SkillsLength * Hensu.Members),
            (Hensu.ExtraSkills, Hensu.ExtraSkillsLength * Hensu.Members), (Hensu.SkillBoosts, SkillNumbers.OwnSkills * Hensu.Members),
            (Hensu.SharedSkillBoosts + SkillNumbers.OwnSkills, SharedSkills),
        ],
        Flags =
        [
            (Flg.Quests, AllQuests), (Flg.Items, Flg.FirstOfSecondItems), (Flg.ItemsFrom414 + Flg.FirstOfSecondItems, SecondItems),
            (Flg.Names, SaveSlot.Characters * Flg.NameLength),
        ];
}

/// <summary>Writes whole games: into the player's slots and by itself. What loads them stands in SaveSlots.</summary>
public partial class gameSystem
{
    /// <summary>999:59:59. One second more would be shown as none at all.</summary>
    const long MostPlayTime = 1000 * Hour - 1000, Hour = 3_600_000;

    /// <summary>The slot that is saved again when something was paid for with premium stones; -1: none.</summary>
    public int indexAutoSaveKakinShop = -1;

    readonly sbyte[] savedBody = new sbyte[SaveBody.Length];

    /// <summary>The player knows that the game can't save by itself; told once until it can again.</summary>
    bool isFailedAutoSaveTold;

    static long RunTime => (long)Runtime.Current.Clock.RealSinceStart() * 1000;

    /// <summary>Writes the running game. Answers how many bytes, or -1 when the old file had to stay.</summary>
    /// <param name="timew">Milliseconds of play.</param>
    /// <param name="save_no">0 to 99, or <see cref="AutoSaveSlot"/>.</param>
    public int game_save(GameLib app, long timew, int save_no)
    {
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        var isAutomatic = save_no == AutoSaveSlot;
        app.startGameTime = RunTime;
        sint_set2(app, variables, Hensu.PlayTime, timew);
        (variables[Hensu.PlayHours], variables[Hensu.PlaySeconds]) = ((short)(timew / Hour), (short)(timew % Hour / 1000));
        sp_chr_save(app, variables[Hensu.Map], variables[Hensu.Place]);
        if (app.yuka_dam_ptn != -1)
            (variables[Hensu.DamageFloor], variables[Hensu.DamageFloor + 1], variables[Hensu.DamageFloor + 2]) = (app.yuka_dam_ptn, app.yuka_dam_posx, app.yuka_dam_posy);
        if (!isAutomatic)
            variables[Hensu.CurrentQuest] = (short)get_now_quest(app, flags, 0);
        else if (app.clr_save_flg == 0)
        {
            var leader = app.plyIdx;
            (variables[Hensu.LeaderX], variables[Hensu.LeaderY], variables[Hensu.LeaderFacing]) = (app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader]);
        }
        MarkForm(app);
        flags.CopyTo(app.mem_flg, 0);
        variables.CopyTo(app.mem_hensu, 0);
        SaveBody.Pack(flags, variables, savedBody);
        if (!isAutomatic)
            app.sys_save[SysByte.LastSlot] = (sbyte)save_no;
        KeepSharedRecords(app);

        var written = setRecord(app, save_no + FirstSlotRecord, savedBody, savedBody.Length);
        if (written < 0)
            Runtime.Current.Files.KeepForNext(); // nobody pays for what is not in any saved game
        if (isAutomatic)
            EndAutoSave(app, written > 0);
        return written;
    }

    void EndAutoSave(GameLib app, bool isSaved)
    {
        if (isSaved)
        {
            CountFarmLock(app);
            app.sys_save[SysByte.AutoSaved] = 1;
            SaveSystemRecord(app);
        }
        else if (!isFailedAutoSaveTold)
            notify_req("自動セーブ", "自動セーブできませんでした。ディスクの空き容量を確認してください。", true); // until the player has seen it
        isFailedAutoSaveTold = !isSaved;
    }

    /// <summary>Since the last save the story has gone on, or something was found, bought, made, put on or decided.</summary>
    bool HasNewDeeds(GameLib app)
    {
        return !isSlotOnlyLookedAt && app.scr_flg[Flg.NoAutoSave] != 1
            && (HasChanged(app.scr_hensu, app.mem_hensu, Deeds.Variables) || HasChanged(app.scr_flg, app.mem_flg, Deeds.Flags));

        static bool HasChanged<T>(T[] now, T[] saved, (int First, int Count)[] parts) where T : IEquatable<T>
        {
            foreach (var (first, count) in parts)
                if (!now.AsSpan(first, count).SequenceEqual(saved.AsSpan(first, count)))
                    return true;
            return false;
        }
    }

    /// <summary>A locked farm opens after some time of play.</summary>
    void CountFarmLock(GameLib app)
    {
        if (app.sys_save[SysByte.FarmLocked] == 0)
            return;
        var passed = (now_get_game_time(app) - app.keepGmeTime) / 1000;
        if (passed < 1)
            return;
        var left = ((byte)app.sys_save[SysByte.FarmLockSeconds] | (byte)app.sys_save[SysByte.FarmLockSeconds + 1] << 8) - passed;
        if (left <= 0)
            (left, app.sys_save[SysByte.FarmLocked]) = (0, 0);
        (app.sys_save[SysByte.FarmLockSeconds], app.sys_save[SysByte.FarmLockSeconds + 1]) = ((sbyte)left, (sbyte)(left >> 8));
        app.keepGmeTime = now_get_game_time(app);
    }

    /// <summary>The automatic save, with the leader in another cell than now. The running game stays as it is.</summary>
    public void AutoSaveMake(GameLib app, int posX, int posY, int muki)
    {
        const short Nobody = 230;
        var (flags, variables, start) = ((sbyte[])app.scr_flg.Clone(), (short[])app.scr_hensu.Clone(), app.startGameTime);
        var saved = app.scr_hensu;
        saved[Hensu.EventState] = saved[Hensu.EventScanNext] = saved[Hensu.EventKind] = saved[Hensu.MenuOpen] = saved[Hensu.EventBattle] = 0;
        saved[Hensu.EventCharacter] = saved[Hensu.EventPartner] = Nobody;
        (saved[Hensu.LeaderX], saved[Hensu.LeaderY], saved[Hensu.LeaderFacing])
            = ((short)(posX * GameLib.CellSize), (short)(posY * GameLib.CellSize), (short)muki);
        app.scr_flg[Flg.EventRunning] = app.scr_flg[Flg.ViewLock] = 0;
        game_save(app, now_get_game_time(app), AutoSaveSlot);
        flags.CopyTo(app.scr_flg, 0);
        variables.CopyTo(app.scr_hensu, 0);
        app.startGameTime = start;
    }

    /// <summary>Saves again what was paid for, with the balance of premium stones.</summary>
    public void requestSaveKakinShop(GameLib app, bool bdraw)
    {
        if (indexAutoSaveKakinShop == -1)
            return;
        var time = now_get_game_time(app);
        var isSaved = game_save(app, time, indexAutoSaveKakinShop) > 0;
        if (game_save(app, time, AutoSaveSlot) > 0 && isSaved)
            requestNotifySaveNow(app, bdraw);
    }

    /// <summary>Milliseconds of play.</summary>
    public long now_get_game_time(GameLib app) => Math.Clamp(get_game_time(app) + RunTime - app.startGameTime, 0, MostPlayTime);

    /// <summary>Ends every load: the map comes next.</summary>
    void load_set(GameLib app, bool qflg)
    {
        for (var chr = 0; chr < 7; chr++)
            name_str_set(app, chr);
        app.fldNum = app.plaNum = -1;
        app.gamPha = Pha.MapLoad;
        app.continue_flg = 1;
        (app.mini_map_pos, app.mini_map_wait) = (255, 0);
        app.scr_flg.CopyTo(app.mem_flg, 0);
        app.scr_hensu.CopyTo(app.mem_hensu, 0);
        app.sftKeyChg = 0;
        app.title_jump = 0;
        app.image_ptn[1] = (short)get_ply_ptn(app, app.scr_hensu[Hensu.Leader]);
        (app.map_name_cancel, app.map_name_pha, app.map_name_idx) = (0, 0, -1);
        app.battle_flg = app.isSaveOffered = false;
        (app.suspendTime, app.startGameTime) = (0, RunTime);
        if (!qflg && app.menu_sel <= 99)
        {
            app.sys_save[SysByte.LastSlot] = (sbyte)app.menu_sel;
            SaveSystemRecord(app);
        }
        app.sys_save[SysByte.Difficulty] = app.scr_flg[Flg.Difficulty];
        app.keep_data_chk_start = 1;
        indexAutoSaveKakinShop = -1;
        ueki_time_reset_chk(app);
        msg_rireki_init(app);
    }

    /// <summary>Loads a slot from the menus. False when it cannot be read: the running game goes on.</summary>
    /// <param name="killFlg">The core's own menus close.</param>
    public bool menu_game_load(GameLib app, int index, bool killFlg)
    {
        var last = app.menu_sel;
        app.menu_sel = (sbyte)index;
        if (!game_load(app, index))
        {
            app.menu_sel = last;
            return false;
        }
        snd_stop(app, 0);
        FreeTitlePictures(app);
        menuTopObjRelease(app);
        app.menu_open_flg = app.gmenu_open_flg = false;
        app.not_flip_cnt = 1;
        if (killFlg)
            menu_work_init();
        return true;
    }

    /// <summary>Empties the log of messages.</summary>
    public void msg_rireki_init(GameLib app)
    {
        Array.Fill(app.scr_keep_msg, "");
        Array.Fill(app.scr_keep_name_idx, (short)-1);
        (app.scr_keep_msg_idx, app.keep_scr_name, app.keep_scr_name_idx, app.name_win_idx) = (0, "", -1, -1);
    }

    /// <summary>Shoes that call enemies do not work after a load.</summary>
    void YobiyoseShoesReset(GameLib app)
    {
        if (IsYobiyoseShoesOn(app))
            app.scr_hensu[Hensu.Shoes] = 0;
    }

    /// <summary>The story quest under way; -1 for none.</summary>
    /// <param name="mode">0: those of the story; 1: those behind them.</param>
    public int get_now_quest(GameLib app, sbyte[] flags, int mode)
    {
        var order = mode == 0 ? QDAT.quest_narabi_tbl.AsSpan(0, QuestNumber.StoryRows) : QDAT.quest_narabi_tbl.AsSpan(QuestNumber.StoryRows);
        foreach (var quest in order)
            if (quest >= 0 && flags[Flg.Quests + quest] == QuestState.UnderWay)
                return quest;
        return flags[Flg.Quests + Story.LastOfAll] == QuestState.Done ? Story.LastOfAll : flags[Flg.Quests + Story.LastOfStory] == QuestState.Done ? Story.LastOfStory : -1;
    }

    /// <summary>Counts the finished quests of the story and of the others anew.</summary>
    public void quest_clear_reset(GameLib app)
        => (app.quest_clear_num, app.quest_clear_num2) = ((sbyte)get_quest_num(app, 0, QesutTab.STORY), (sbyte)get_quest_num(app, 0, QesutTab.SUB));

    /// <summary>The picture of a character on the field.</summary>
    public static int get_ply_ptn(GameLib app, int chr) => chr + 121;
}
