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

    /// <summary>The script goes on, without a challenge.</summary>
    public void ArenaEnd(GameLib app)
    {
        const short NoCup = 99;
        app.scr_hensu[Hensu.ArenaCup] = NoCup;
        (app.scr_hensu[Hensu.MessageGameState], app.scr_hensu[Hensu.MessageGameKind]) = (1, 0);
        app.not_flip_cnt = 1;
    }
}
