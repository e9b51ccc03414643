using GDATA;

/// <summary>The arena: cups 0 to 3, each at two ranks and in three rounds.</summary>
public partial class gameSystem
{
    public int GetArenaID(int cup, int rank) => cup * 2 + rank;

    /// <summary>Cups that are shown. The last comes after the end of the story.</summary>
    public int GetArenaCupMax(GameLib app)
    {
        const int LastCup = 3;
        return app.scr_hensu[Hensu.Clears] != 0 && GetArenaCupAllow(app, LastCup, 0) ? LastCup + 1 : LastCup;
    }

    /// <summary>The level to have, and the fee.</summary>
    public int GetArenaLevel(int cup, int rank) => GDAT.tougijyou_info_tbl[GetArenaID(cup, rank), 0];
    public int GetArenaGold(int cup, int rank) => GDAT.tougijyou_info_tbl[GetArenaID(cup, rank), 1];

    /// <summary>A round's enemies.</summary>
    public string GetArenaTeamName(int cup, int rank, int idx)
    {
        const int Rounds = 3;
        return GDAT.tougijyou_emy_grp_name[GetArenaID(cup, rank) * Rounds + idx];
    }

    /// <summary>Coins for the first victory, and for each further one.</summary>
    public string GetArenaRewardText(GameLib app, int cupID, int rankID) => Coins(app, GDAT.tougijyou_syouhin_coin_num[GetArenaID(cupID, rankID)]);
    public string GetArenaRewardText2(GameLib app, int cupID, int rankID) => Coins(app, GDAT.tougijyou_syouhin_coin_num2[GetArenaID(cupID, rankID)]);

    string Coins(GameLib app, int count) => $"{GetItemName(app, ItemNumbers.GuildCoins)}x{count}";

    /// <summary>A challenge begins, once the menu has faded for some frames.</summary>
    public void SetAreaBtlDateWait(GameLib app, int cupID, int rankID, int wait)
    {
        (app.scr_hensu[Hensu.ArenaCup], app.scr_hensu[Hensu.ArenaRank]) = ((short)cupID, (short)rankID);
        app.scr_flg[Flg.ArenaStart] = 2;
        app.menuBackFadeTime = (short)-wait;
    }

    // The script's part: what it asks for before and after the fights

    const int NoArenaCup = 99;

    /// <summary>ARENA=0 forgets the last challenge, 1 makes the three fights of the chosen one ready, 2 rewards the victory. The fee was paid at the counter's screen.</summary>
    void StepArena(GameLib app, int step)
    {
        const int Rounds = 3, FirstGroup = 208;
        ref var cup = ref app.scr_hensu[Hensu.ArenaCup];
        if (step == 0)
            cup = NoArenaCup;
        else if (step == 1)
        {
            app.scr_hensu[Hensu.MonsterGroup] = (short)(FirstGroup + Rounds * GetArenaID(cup, app.scr_hensu[Hensu.ArenaRank]));
            app.scr_flg[Flg.ArenaStart] = 2;
            return;
        }
        else if (app.scr_flg[Flg.PartyLost] == 0)
            RewardArena(app, cup, app.scr_hensu[Hensu.ArenaRank]);
        app.scr_flg[Flg.ArenaStart] = 0;
    }

    /// <summary>The first victory over a match pays more, and opens the special rank and the next cup.</summary>
    void RewardArena(GameLib app, int cup, int rank)
    {
        const sbyte IsOpen = 1, IsWon = 2;
        const int Cups = 4, Icon = 10, Colour = 14;
        ref var state = ref app.scr_flg[Flg.ArenaOpen + GetArenaID(cup, rank)];
        var coins = (state == IsWon ? GDAT.tougijyou_syouhin_coin_num2 : GDAT.tougijyou_syouhin_coin_num)[GetArenaID(cup, rank)];
        state = IsWon;
        if (rank == 0)
            for (var next = GetArenaID(cup, 1); next <= Math.Min(GetArenaID(cup + 1, 0), GetArenaID(Cups - 1, 1)); next++)
                scr_flg_set(app, Flg.ArenaOpen + next, Math.Max(app.scr_flg[Flg.ArenaOpen + next], IsOpen)); // a mission counts it there
        AddGuildCoin(app, coins);
        SMINC_Clear();
        TellContents(app, $"{GetItemName(app, ItemNumbers.GuildCoins)} × {coins}", Icon, Colour, 1);
    }

    /// <summary>The script goes on, without a challenge.</summary>
    public void ArenaEnd(GameLib app)
    {
        app.scr_hensu[Hensu.ArenaCup] = NoArenaCup;
        EndMessageGame(app);
    }
}
