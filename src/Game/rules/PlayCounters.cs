using System.Text;

/// <summary>What the game counts of a player's deeds, and trophies for them.</summary>
public partial class gameSystem
{
    /// <summary>The counter, its flag and its rank before, as the last look at a trophy found them; -1 for none.</summary>
    int trppy_data_ana_ach_hidx = -1, trppy_data_ana_ach_fidx, trppy_data_ana_ach_fmem = -1;

    /// <summary>One more. A full counter stays as it is.</summary>
    static void CountUp(ref short counter) => counter = (short)Math.Min(counter + 1, short.MaxValue);

    /// <summary>Adds to a counter, or raises it, by its rule; then looks at its trophy.</summary>
    public void Update_Counter(GameLib app, int idx, int data)
    {
        const int Most = 9999, MostOfShort = 999, MostOfLong = 99_999_999;
        ref var counter = ref app.scr_hensu[idx];
        switch (idx)
        {
            case Hensu.MostHits or Hensu.MostOverkills:
                if (counter < data)
                    counter = (short)Math.Min(data, Most);
                break;
            case Hensu.GuildCoinsPaid or Hensu.Played or Hensu.Counter1236 or Hensu.SpecialSkillsUsed or Hensu.Steps or Hensu.EnemiesDefeated or Hensu.GeneForcesUsed:
                AddWithin(app, idx, data, MostOfLong);
                break;
            case Hensu.Counter1382:
                counter = (short)Math.Min(counter + data, MostOfShort);
                break;
            case Hensu.Counter969 or 1201 or 1202 or 1203 or Hensu.DailyQuestsDone or Hensu.BoxesOpened or Hensu.Counter1383 or Hensu.ChipsMade or Hensu.Counter4206 + 1 or Hensu.Counter4557:
                counter = (short)Math.Min(counter + data, Most);
                break;
        }
        trophy_data_chk(app, idx);
    }

    /// <summary>Finds out the grade of a counter's trophy; -1: of all. A grade is never lost.</summary>
    public void trophy_data_chk(GameLib app, int idx)
    {
        const int All = -1;
        if (idx is All or Hensu.Steps)
            Grade(Hensu.Steps, 0, sint_get(app, app.scr_hensu, Hensu.Steps), 5000, 25000, 50000);
        if (idx is All or Hensu.BoxesOpened)
            Grade(Hensu.BoxesOpened, 1, app.scr_hensu[Hensu.BoxesOpened], 50, 100, 150);
        if (idx is All or Hensu.MostHits)
            Grade(Hensu.MostHits, 2, app.scr_hensu[Hensu.MostHits], 15, 30, 50);
        if (idx is All or Hensu.MostDamage)
            Grade(Hensu.MostDamage, 3, slong_get(app.scr_hensu, Hensu.MostDamage), 3000, 8000, 20000);
        if (idx is All or Hensu.BestWeapon)
            Grade(Hensu.BestWeapon, 4, app.scr_hensu[Hensu.BestWeapon], 11, 25, 50);

        void Grade(int counter, int trophy, long value, int first, int second, int third)
        {
            tropy_data_analytics_achivement_init();
            tropy_data_analytics_achivement_req(app, counter, Flg.Trophies + trophy);
            ref var rank = ref app.scr_flg[Flg.Trophies + trophy];
            rank = Math.Max(rank, (sbyte)(value >= third ? 3 : value >= second ? 2 : value >= first ? 1 : 0));
        }
    }

    public void tropy_data_analytics_achivement_init() => trppy_data_ana_ach_hidx = trppy_data_ana_ach_fmem = -1;

    public void tropy_data_analytics_achivement_req(GameLib app, int hidx, int fidx)
        => (trppy_data_ana_ach_hidx, trppy_data_ana_ach_fidx, trppy_data_ana_ach_fmem) = (hidx, fidx, app.scr_flg[fidx]);

    public void tropy_data_analytics_achivement_exec(GameLib app) { }

    /// <summary>Treasure boxes of the whole game, without those that the story has not brought yet; those of a map.</summary>
    public int get_box_data_cnt(GameLib app) => tbox_all_box_cnt - BoxesToCome(app, -1);
    public int get_map_item_num(GameLib app, int map, int pla) => map_item_max_tbl[map];

    /// <summary>A text with the names of a saved game put in for "%P" and a digit.</summary>
    public string get_sav_pname_chg(GameLib app, string name, int slot)
    {
        const string Mark = "%P";
        if (!name.Contains(Mark))
            return name;
        var names = app.sav_tmp_dat_name[slot];
        var text = new StringBuilder();
        for (var i = 0; i < name.Length; i++)
        {
            if (i + 2 >= name.Length || string.CompareOrdinal(name, i, Mark, 0, 2) != 0 || !char.IsAsciiDigit(name[i + 2]))
            {
                text.Append(name[i]);
                continue;
            }
            var member = name[i + 2] - '0';
            text.Append(member < names.Length ? names[member] : "%");
            i += 2;
        }
        return text.ToString();
    }
}
