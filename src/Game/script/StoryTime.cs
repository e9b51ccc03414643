using System.Globalization;
using DollSystem;
using GDATA;

/// <summary>How far the story is: "2/45" is its second variable at 45. Without a variable, the first.</summary>
public readonly record struct StoryTime(int Chapter, int Value)
{
    public const int Chapters = Hensu.AfterTheEnd;

    /// <summary>What the variable of an act holds that is over.</summary>
    public const int Over = 240;

    /// <summary>The story is over, and the game goes on.</summary>
    public static readonly StoryTime End = new(Hensu.AfterTheEnd, 60);

    /// <summary>The six have met themselves, and know the last of their own skills.</summary>
    public static readonly StoryTime ShadowsBeaten = new(5, 100);

    /// <summary>Since when the story's last quest is under way.</summary>
    public static StoryTime LastQuest => GDAT.storyRoadTbl[^1].From;

    public static StoryTime? Read(string text)
    {
        var words = text.Split('/');
        return words.Length <= 2 && int.TryParse(words[^1], NumberStyles.None, CultureInfo.InvariantCulture, out var value) && value <= short.MaxValue
            && (words.Length == 1 ? 1 : int.TryParse(words[0], NumberStyles.None, CultureInfo.InvariantCulture, out var read) ? read : 0) is >= 1 and <= Chapters and var chapter
            ? new(chapter, value) : null;
    }

    public bool IsBefore(StoryTime other) => Chapter < other.Chapter || (Chapter == other.Chapter && Value < other.Value);

    public override string ToString() => $"{Chapter}/{Value}";
}

/// <summary>A quest of the story, and what players have who begin it.</summary>
/// <param name="Features">章, which opens dolls, crafting and more.</param>
/// <param name="Town">The last one on the way, as shops count them; -1 for none.</param>
/// <param name="Rings">The rank up to which they open everybody's own element.</param>
public readonly record struct StoryStep(StoryTime From, int Features, int Level, int Town, int Members, int Rings);

/// <summary>Begins in the middle of the story, with what players have by then.</summary>
public partial class gameSystem
{
    public static StoryStep RoadAt(StoryTime time)
    {
        var step = GDAT.storyRoadTbl.Length - 1;
        while (step > 0 && time.IsBefore(GDAT.storyRoadTbl[step].From))
            step--;
        return GDAT.storyRoadTbl[step];
    }

    /// <summary>How far the story has got.</summary>
    public static StoryTime StoryNow(GameLib app) => StoryNow(app.scr_hensu);

    static StoryTime StoryNow(short[] variables)
    {
        var chapter = StoryTime.Chapters;
        while (chapter > 1 && variables[Hensu.Story + chapter - 1] == 0)
            chapter--;
        return new(chapter, variables[Hensu.Story + chapter - 1]);
    }

    /// <summary>When a group of enemies is fought; null when nobody has written it down.</summary>
    public static StoryTime? TimeOfFight(int group) => Array.Find(GDAT.storyFightTbl, row => row[0] == group) is [_, var chapter, var value] ? new(chapter, value) : null;

    static bool IsAway(int member, StoryTime time)
        => GDAT.storyAwayTbl.Any(row => row[0] == member && row[1] == time.Chapter && time.Value >= row[2] && time.Value < row[3]);

    /// <summary>A new game at that time: quests, party, levels and gear.</summary>
    public void BeginStoryAt(GameLib app, StoryTime time)
    {
        const int Gold = 300, LandHasRisen = 5, LeftFromFights = 3, Elements = 4;
        SetNewGameStart(app);
        var (variables, now) = (app.scr_hensu, RoadAt(time));
        for (var place = 0; place < GDAT.storyRoadTbl.Length; place++)
        {
            var from = GDAT.storyRoadTbl[place].From;
            if (time.IsBefore(from))
                break;
            app.scr_flg[Flg.Quests + QUESTDATA.QDAT.quest_narabi_tbl[place]] = QuestState.UnderWay;
            if (place > 0 && QUESTDATA.QDAT.quest_narabi_tbl[place - 1] is var done)
            {
                app.scr_flg[Flg.Quests + done] = QuestState.Done;
                if (QUESTDATA.QDAT.quest_place_tbl[done] is >= 0 and var visited)
                    MapBitSet(app, visited); // one can travel back there
            }
            variables[Hensu.Story + from.Chapter - 1] = (short)from.Value;
        }
        if (StepAt(time) is > 0 and var step && QUESTDATA.QDAT.quest_step_tbl[step - 1].IsOver)
            app.scr_flg[Flg.Quests + get_now_quest(app, app.scr_flg, 0)] = QuestState.Done;
        if (time.Chapter == StoryTime.End.Chapter)
            (app.scr_flg[Flg.Quests + QUESTDATA.QDAT.quest_narabi_tbl[GDAT.storyRoadTbl.Length - 1]], variables[Hensu.Clears]) = (QuestState.Done, 1);
        var (level, town, members) = (now.Level, now.Town, Math.Max(now.Members, time.Value > 0 ? 2 : 1)); // レイナ joins with the first scene
        variables.AsSpan(Hensu.Story, time.Chapter - 1).Fill(StoryTime.Over);
        (variables[Hensu.Story + time.Chapter - 1], variables[Hensu.Features]) = ((short)time.Value, (short)now.Features);
        app.scr_flg[Flg.WorldMap] = (sbyte)(members > 1 ? 1 : 0);
        sint_set(app, variables, Hensu.Gold, Gold * level);
        for (var element = 0; element < Elements; element++)
            hen_stone_add(app, level / 2, element); // left for the next magic
        for (var member = 0; member < members; member++)
        {
            if (IsAway(member, time))
                continue;
            Join(app, member);
            Grow(app, member, level, RankAt(level), town);
            WearFound(app, member);
            StrengthenRing(app, member, now.Rings);
            variables[Hensu.Charge + member] = LeftFromFights;
            foreach (var skill in time.IsBefore(StoryTime.ShadowsBeaten) ? [] : OwnSkills(member))
                SetCharaSkillFlag(app, member, skill, true);
        }
        EquipDolls(app);
        PackSupplies(app, level, town);
        variables[Hensu.LateIsland] = (short)(time.IsBefore(new(5, 5)) ? 0 : LandHasRisen);
        variables[Hensu.WarpLock] = (short)(time.IsBefore(new(2, 45)) || !time.IsBefore(new(2, 65)) ? 0 : 1); // no way leads home
        app.scr_yad_flg = 0;
        if (!time.IsBefore(new(1, 50)))
            RoREZ.Info.Chart.SetAllShown(app);
        RestAtInn(app);
        app.scr_flg[Flg.FairyMayLeave] = 1;
    }

    /// <summary>
    /// Who joins late has not idled away his time: he is as strong as the others, and wears what suits that, or what they have found for him.
    /// Who comes back wears what he wore.
    /// </summary>
    void CatchUp(GameLib app, int chr, bool isNew)
    {
        var variables = app.scr_hensu;
        var (levels, ranks, others) = (0, 0, 0);
        foreach (var member in variables.AsSpan(Hensu.Party, Hensu.PartySlots))
            if (member >= 0 && member != chr)
                (levels, ranks, others) = (levels + variables[Hensu.Level + member] + 1, ranks + GetSkillZokuRankNum(app, member, FirstElement(member)), others + 1);
        if (others == 0)
            return;
        Grow(app, chr, levels / others, ranks / others, RoadAt(StoryNow(app)).Town, isDressed: !isNew);
        if (isNew)
            SetSaikyouSoubi(app, chr, allFlg: false);
        sint_set2(app, variables, Hensu.Hp + chr, Hensu.HpHigh + chr, chr_para_get(app, chr, ParaValue.MaxHp));
        variables[Hensu.Mp + chr] = (short)chr_para_get(app, chr, ParaValue.MaxMp);
    }

    /// <summary>The rank of everybody's own element, as measured with parties that have played from the title: fast as far as the first rings go, then slower than the level.</summary>
    static int RankAt(int level)
    {
        const int Lead = 3, Fast = 25, Ranks = 6, InLevels = 7;
        return Math.Min(level + Lead, Fast + Ranks * Math.Max(level - Fast, 0) / InLevels);
    }

    /// <summary>Somebody is on a level, has used magic as much as others by then, and wears the best that the towns so far sell.</summary>
    void Grow(GameLib app, int member, int level, int rank, int town, bool isDressed = false)
    {
        const int FromLevel = 2;
        if (level > app.scr_hensu[Hensu.Level + member] + 1)
        {
            app.scr_hensu[Hensu.Level + member] = (short)(level - 1);
            lvup_dat_set(app, member, FromLevel, 0, 0); // the way to the next level begins anew
        }
        foreach (var (slot, first, end) in isDressed ? [] : ((int, int, int)[])[(GearSlot.Weapon, ItemNumbers.Weapons, ItemNumbers.Armour), (GearSlot.Armour, ItemNumbers.Armour, ItemNumbers.Accessories)])
        {
            var best = Enumerable.Range(first, end - first).Where(item => IsOnSale(app, item, level, town) && CanSoubiItem(member, item)).OrderByDescending(item => get_soubi_dat(app, item)).FirstOrDefault(-1);
            if (best >= 0 && get_soubi_dat(app, best) > get_soubi_dat(app, GetNowUseSoubiID(app, member, slot, 0)))
                item_soubi(app, slot, 0, member, best, 0, 0);
        }
        LearnMagic(app, member, level, rank);
        ButuriSkillMasterChk(app, member);
    }

    /// <summary>The treasure boxes of all places where the party has been.</summary>
    IEnumerable<short[]> BoxesOnTheWay(GameLib app) => GDAT.treasure_boxes.Where(box => IsOpenWarpPoint(app, box[0] - 1));

    /// <summary>The best weapon out of the boxes.</summary>
    void WearFound(GameLib app, int member)
    {
        foreach (var box in BoxesOnTheWay(app))
            if (box[3] is >= ItemNumbers.Weapons and < ItemNumbers.Armour and var weapon && CanSoubiItem(member, weapon)
                && get_soubi_dat(app, weapon) > get_soubi_dat(app, GetNowUseSoubiID(app, member, GearSlot.Weapon, 0)))
                item_soubi(app, GearSlot.Weapon, 0, member, weapon, 0, 0);
    }

    /// <summary>Those in front have given their dolls the chips that everybody can make, of the wafers in the boxes.</summary>
    void EquipDolls(GameLib app)
    {
        const int Wafer = 304, PowerShot = 306, MorePower = 351;
        var wafers = BoxesOnTheWay(app).Where(static box => box[3] == Wafer).Sum(static box => box[4]);
        foreach (var member in app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots))
            foreach (var (place, chip) in ((DollCtrl.Equip, int)[])[(DollCtrl.Equip.Skill, PowerShot), (DollCtrl.Equip.Parts00, MorePower), (DollCtrl.Equip.Parts01, MorePower)])
                if (member >= 0 && wafers-- > 0)
                {
                    item_add(app, chip, 1);
                    DollCtrl.SetEquip(member, (int)place, chip);
                }
    }

    /// <summary>Towns so far sell it, or the smith of the first one does, and one can have saved for it: whoever plays from the title buys the dearest only for some.</summary>
    static bool IsOnSale(GameLib app, int item, int level, int lastTown)
    {
        const int Saved = 350;
        const long Smith = 1 << 9, SmithLater = 1 << 10;
        var ofSmith = app.scr_hensu[Hensu.Features] > 0 ? Smith | SmithLater : Smith;
        return GDAT.item_price_tbl[item] <= Saved * level && (IsSoldBy(item, lastTown) || (lastTown >= 0 && (GDAT.item_shop_tbl[item] & ofSmith) != 0));
    }

    static bool IsSoldBy(int item, int lastTown) => (GDAT.item_shop_tbl[item] & (1L << (lastTown + 1)) - 1) != 0;

    /// <summary>A member's own element: that of the magic with which he begins.</summary>
    public static int FirstElement(int member)
    {
        const int FirstSkill = 10, SkillsOfElement = 8;
        return GDAT.init_ply_data[member][FirstSkill] / SkillsOfElement;
    }

    /// <summary>The rank of the own element has grown by its use. Whoever has the rank for some magic or EX skill has learned it.</summary>
    void LearnMagic(GameLib app, int member, int level, int rank)
    {
        const int OthersFrom = 5;
        var own = FirstElement(member);
        ref var reached = ref app.scr_hensu[Hensu.ElementRank + PlaceOfElement(member, own)];
        reached = (short)Math.Max(reached, Math.Min(rank, GDAT.ply_next_skill_lv.Length) - 1); // who comes back may have used more
        for (var skill = 0; skill < SkillNumbers.RareMagic; skill++)
        {
            var ranks = GDAT.skill_use_rank_tbl[skill];
            if (Enumerable.Range(0, ranks.Length).All(element => ranks[element] == 0 || ranks[element] <= GetSkillZokuRankNum(app, member, element) && (element == own || level >= OthersFrom)))
                SetCharaSkillFlag(app, member, skill, true);
        }
        magic_master_chk(app, member, own);
        get_skill_max[member] = 0; // no fight has to tell of them
    }

    /// <summary>The ring has been strengthened until it opens the own element up to a rank.</summary>
    void StrengthenRing(GameLib app, int member, int limit)
    {
        while (GetCharaAce(app, member, GearSlot.Accessory, 0) is var ring && CanTune(ring) && IsChrUseZokuLimitLv(app, member, FirstElement(member)) < limit)
            item_soubi_sub(app, GearSlot.Accessory, 0, member, ring + TuningStep, 0, 1, 0, 0);
    }

    /// <summary>What heals, cures and revives, as far as a purse of the time reaches.</summary>
    void PackSupplies(GameLib app, int level, int town)
    {
        const int Spent = 100, FirstCure = 8, Revival = 13, Cures = 2, Others = 5;
        for (var item = 0; item <= Revival; item++)
            if (IsSoldBy(item, town) && GDAT.item_price_tbl[item] <= Spent * level)
                item_set(app, item, Math.Max(item_get(app, item), item is >= FirstCure and < Revival ? Cures : Others), 0);
    }
}
