using System.Text;
using GDATA;

file static class Start
{
    public const int Gold = 3000, Map = 3, Nothing = 9999, Capsules = 2, NoSign = 99, NoMusic = 99;

    /// <summary>Columns of the table of starting characters.</summary>
    public const int Level = 0, Elements = 1, Weapon = 4, Armour = 5, Accessory = 7, Skills = 10, SkillsEnd = 20;
}

/// <summary>What a new game begins with.</summary>
public partial class gameSystem
{
    const int StartingCharacters = 6, NameLength = 20;

    /// <summary>What the characters have none of at the beginning: gear, and what they used last.</summary>
    static readonly int[] emptyAtStart =
    [
        Hensu.Helm, Hensu.Weapon, Hensu.Armour, Hensu.Accessory, Hensu.Accessory2, Hensu.Accessory3, Hensu.Gem, Hensu.Gem2, Hensu.LastSkill, Hensu.LastUniqueSkill,
        Hensu.WeaponInStyle1, Hensu.WeaponInStyle2, .. Enumerable.Range(0, 6).Select(static slot => Hensu.GearInStyles + SaveSlot.Characters * slot),
    ];

    /// <summary>Sets all variables and flags of a new game.</summary>
    public void game_data_init(GameLib app)
    {
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        story_notify_init(app);
        app.plyIdx = 0;
        Array.Clear(flags);
        Array.Clear(variables);
        sint_set(app, variables, Hensu.Gold, Start.Gold);
        variables.AsSpan(Hensu.Party, Hensu.PartySlots).Fill(-1);
        variables.AsSpan(Hensu.Formation, 8).Fill(-1);
        for (var chr = 0; chr < StartingCharacters; chr++)
            BeginCharacter(app, chr);
        for (var guest = StartingCharacters; guest < StartingCharacters + 2; guest++)
            foreach (var place in emptyAtStart)
                variables[place + guest] = -1;

        variables[Hensu.Shoes] = variables[Hensu.NextDestination] = variables[Hensu.CurrentQuest + 1] = -1;
        variables[Hensu.MapEvent] = variables[Hensu.JumpLabel] = Start.Nothing;
        variables[Hensu.Map] = variables[Hensu.MapName] = variables[Hensu.LastTownName] = variables[Hensu.LastMapName] = Start.Map;
        (variables[Hensu.WorldX], variables[Hensu.WorldY])
            = ((short)(world_point_table[0].PosX * GameLib.CellSize), (short)(world_point_table[0].PosY * GameLib.CellSize));
        MapBitSet(app, 0);
        variables[Hensu.Party] = variables[Hensu.Formation] = variables[Hensu.Leader] = 0;
        variables[Hensu.Music] = Start.NoMusic;
        app.encounter_init_flg = 1;
        effect_work_init(app);

        flags[Flg.FadeAtStart] = flags[Flg.LogKeyAlone] = 1;
        flags[Flg.Sign] = Start.NoSign;
        flags[Flg.FirstWords] = FirstWord.All;
        flags[Flg.Reviewed] = (sbyte)(app.sys_save[SysByte.Reviewed] != 0 ? 1 : 0);
        (app.keep_data_chk_start, app.ship_chk_cancel, app.gchr_talk_id) = (1, 0, -1);
        item_set(app, 0, Start.Capsules, 0);
        item_set(app, ItemNumbers.Tickets, GetTicket(app), 0);
        SetRouletteTicket(app);
        have_item_list_init(app);
        (app.quest_clear_num, app.quest_clear_num2) = (0, 0);
        initScrFlgMapInEveTyp(app);
        DollSystem.DollCtrl.DataInit();
        JinkeiDataInit(app);
        shop_random_zakka_reset(app);
        SaveSystemRecord(app);
    }

    void BeginCharacter(GameLib app, int chr)
    {
        var (variables, start) = (app.scr_hensu, GDAT.init_ply_data[chr]);
        foreach (var place in emptyAtStart)
            variables[place + chr] = -1;
        variables[Hensu.Level + chr] = (short)(start[Start.Level] - 1);
        start.AsSpan(Start.Elements, 3).CopyTo(variables.AsSpan(Hensu.Elements + 3 * chr));
        variables[Hensu.Row + chr] = GDAT.defaultTairetu[chr];
        variables[Hensu.Column + chr] = (short)(chr % 3);
        lvup_dat_set(app, chr, 2, 0, 0);
        PutOnAtStart(app, 0, start[Start.Weapon], chr);
        PutOnAtStart(app, 1, start[Start.Armour], chr);
        variables[Hensu.Formation] = (short)chr; // an accessory goes to whoever stands in front
        PutOnAtStart(app, 2, start[Start.Accessory], chr);
        variables[Hensu.Formation] = -1;
        foreach (var skill in start.AsSpan(Start.Skills, Start.SkillsEnd - Start.Skills))
            SetCharaSkillFlag(app, chr, skill, true);
        for (var element = 0; element < GDAT.zoku_lv_idx.Length; element++)
            variables[GDAT.zoku_lv_idx[element] + chr] = GDAT.init_zoku_data[chr][element];
        var hp = chr_para_get(app, chr, ParaValue.MaxHp);
        (variables[Hensu.Hp + chr], variables[Hensu.HpHigh + chr]) = ((short)hp, (short)(hp >> 16));
        variables[Hensu.Mp + chr] = (short)chr_para_get(app, chr, ParaValue.MaxMp);
        name_data_set(app, GDAT.chr_name_tbl[chr], chr);
    }

    void PutOnAtStart(GameLib app, int place, int item, int chr)
    {
        if (item >= 0)
            item_soubi(app, place, 0, chr, item, 0, 0);
    }

    /// <summary>Keeps a character's name with the game, at most 19 bytes of it.</summary>
    public void name_data_set(GameLib app, string name, int chr_no)
    {
        while (Encoding.UTF8.GetByteCount(name) >= NameLength)
            name = name[..^1];
        var bytes = Encoding.UTF8.GetBytes(name);
        var place = Flg.Names + NameLength * chr_no;
        Array.Clear(app.scr_flg, place, NameLength);
        app.scr_flg[place] = (sbyte)bytes.Length;
        Buffer.BlockCopy(bytes, 0, app.scr_flg, place + 1, bytes.Length);
        name_str_set(app, chr_no);
    }

    /// <summary>Takes a character's name over from the game into ply_name_tbl.</summary>
    public void name_str_set(GameLib app, int chr_no)
    {
        var place = Flg.Names + NameLength * chr_no;
        var length = Math.Clamp((int)app.scr_flg[place], 0, NameLength - 1);
        if (chr_no < app.ply_name_tbl.Length)
            app.ply_name_tbl[chr_no] = length == 0 ? GDAT.chr_name_tbl[chr_no]
                : Encoding.UTF8.GetString(System.Runtime.InteropServices.MemoryMarshal.AsBytes(app.scr_flg.AsSpan(place + 1, length)));
    }

    /// <summary>Makes the list of items that the party has anew.</summary>
    public void have_item_list_init(GameLib app)
    {
        const int Listed = ItemFlag.InMenu | ItemFlag.Special | ItemFlag.InBattle;
        app.scr_hensu[Hensu.ItemsFound] = 0;
        for (var item = 0; item < ItemNumbers.KeyItems; item++)
            if (get_have_item_num(app, item, 0) > 0 && (GDAT.item_dat_tbl[item][0] & Listed) != 0)
                have_item_list_add(app, item);
        for (var item = ItemNumbers.KeyItems; item < GDAT.item_dat_tbl.Length; item++)
            if (get_have_item_num(app, item, 0) > 0)
                have_item_list_add(app, item);
    }

    /// <summary>Marks a place of the world map as visited.</summary>
    public void MapBitSet(GameLib app, int pointID)
        => sint_bit_set(app, app.scr_hensu, Hensu.MapPoints, Hensu.MapPointsLength, pointID + 1, 1);

    /// <summary>New goods in the general store.</summary>
    public void shop_random_zakka_reset(GameLib app)
    {
        app.sys_save[SysByte.ShopRestock] = 0;
        Array.Clear(app.scr_hensu, Hensu.ShopOneTimeOffers, 6);
        Array.Clear(app.scr_hensu, Hensu.ShopStock, 101);
    }

    /// <summary>How the arrival on maps is staged the first time.</summary>
    void initScrFlgMapInEveTyp(GameLib app)
    {
        foreach (var entry in MapInEveTypTbl)
            if (entry.map is >= 0 and < MapCount && entry.typ != EMapInEveTyp.Null)
                app.scr_flg[Flg.MapEntrances + entry.map] = (sbyte)entry.typ;
        m_MapInEveTyp = EMapInEveTyp.Null;
    }

    /// <summary>Equips an item; 9999 takes off what is worn.</summary>
    /// <param name="mode">The place of the equipment.</param>
    public void item_soubi(GameLib app, int mode, int item_no, int soubi_chr, int ini_soubi, int hp_mode, int styleIdx)
        => item_soubi_sub(app, mode, item_no, soubi_chr, ini_soubi, hp_mode, 0, 0, styleIdx);

    public void effect_work_init(GameLib app) => efe_all_reset(app);

    /// <summary>Enters a monster in the bestiary.</summary>
    public void mon_zukan_set(GameLib app, int mon_num)
    {
        const int Met = 14, MetAlso = 25;
        if (IsEmyZukanTouroku(app, mon_num))
            return;
        byte_bit_set(app, app.scr_flg, Flg.Bestiary, Flg.BestiaryLength, 2 * mon_num, 1);
        PanelMissionCounterAdd(app, Met, 1);
        PanelMissionCounterAdd(app, MetAlso, 1);
    }
}
