using Valtena.Engine;

file static class Ledger
{
    /// <summary>The balance is not stored as it is.</summary>
    public const int Mask = 0x35A9_C61E;

    /// <summary>Value that is 1 once there is a ledger.</summary>
    public const int Begun = 2;
}

/// <summary>Premium stones. All games share them; they have a record of their own.</summary>
public partial class gameSystem
{
    /// <summary>How many there are.</summary>
    public int kakin_dat_get(GameLib app) => sint_get(app, app.kakin_hensu, 0) ^ Ledger.Mask;

    /// <summary>Adds, or pays below 0, within 0 and 99,999.</summary>
    public void kakin_dat_add(GameLib app, int num, int save_flg)
        => SetBalance(app, (int)Math.Clamp((long)kakin_dat_get(app) + num, 0, Purse.MostStones), num, save_flg);

    public void KakinAdd(GameLib app, int add, int savFlg = 0) => kakin_dat_add(app, add, savFlg);

    /// <summary>Sets the balance, without a limit.</summary>
    public void kakin_dat_set(GameLib app, int num, int save_flg) => SetBalance(app, num, num - kakin_dat_get(app), save_flg);

    /// <summary>Besides the balance there are copies of it, and offsets that follow every change.</summary>
    void SetBalance(GameLib app, int balance, int change, int save)
    {
        sint_set(app, app.kakin_hensu, 0, balance ^ Ledger.Mask);
        for (var i = 0; i < app.kakin_hensuD.Length; i += 2)
        {
            sint_set(app, app.kakin_hensuD, i, balance);
            sint_add(app, app.kakin_hensuD2, i, change);
            sint_add(app, app.kakin_hensuD3, i, change);
        }
        if (save != 0)
            SaveBalance(app);
    }

    void SaveBalance(GameLib app) => data_idx_save_short(app, app.kakin_hensu, StonesRecord, 0, app.kakin_hensu.Length);

    /// <summary>With every game that is saved goes what all games share, as it is at that moment.</summary>
    void KeepSharedRecords(GameLib app)
    {
        SaveSystemRecord(app);
        if (app.kakin_hensu[Ledger.Begun] != 0)
            SaveBalance(app);
    }

    /// <summary>Adds at once (0), or with the next step.</summary>
    public void kakin_point_add(GameLib app, int addPoint, int req)
    {
        if (req == 0)
            kakin_dat_add(app, addPoint, 1);
        else
            kakin_point_add_req += addPoint;
    }

    /// <summary>Adds what waits.</summary>
    public void kakin_point_add_ctrl(GameLib app)
    {
        if (kakin_point_add_req == 0)
            return;
        kakin_point_add(app, kakin_point_add_req, 0);
        kakin_point_add_req = 0;
    }

    /// <summary>Adds, or sets the balance.</summary>
    public void kakin_point_set(GameLib app, int setPoint, int set_flg)
    {
        if (setPoint > 0)
            kakin_point_add(app, set_flg != 0 ? setPoint - kakin_dat_get(app) : setPoint, 0);
    }

    /// <summary>Empties the ledger.</summary>
    public void kakin_dat_init(GameLib app)
    {
        Array.Clear(app.kakin_hensu);
        Array.Clear(app.kakin_hensuD);
        Array.Clear(app.kakin_hensuD2);
        Array.Clear(app.kakin_hensuD3);
    }

    /// <summary>Reads its record. Without one it begins with nothing.</summary>
    public void kakin_dat_read(GameLib app)
    {
        const int MostOffset = 10000;
        if (Runtime.Current.Files.TakeBack(RecordName(StonesRecord)))
            sharedContents.Remove(StonesRecord);
        data_idx_load_short(app, app.kakin_hensu, StonesRecord, 2 * app.kakin_hensu.Length);
        if (app.kakin_hensu[Ledger.Begun] == 0)
        {
            app.kakin_hensu[Ledger.Begun] = 1;
            // A record that only cannot be read at the moment stays.
            var isFirst = Runtime.Current.Files.Read(RecordName(StonesRecord), out _) != FileState.Damaged;
            kakin_dat_set(app, 0, isFirst ? 1 : 0);
        }
        var balance = kakin_dat_get(app);
        for (var i = 0; i < app.kakin_hensuD.Length; i += 2)
        {
            sint_set(app, app.kakin_hensuD, i, balance);
            sint_set(app, app.kakin_hensuD2, i, srnd(app) % MostOffset);
            sint_set(app, app.kakin_hensuD3, i, srnd(app) % MostOffset);
        }
    }

    /// <summary>Saves what was paid for, together with the payment: where the party has saved in the shop, else as the game does by itself.</summary>
    public void kakin_game_save(GameLib app)
    {
        if (indexAutoSaveKakinShop != -1)
            requestSaveKakinShop(app, false);
        else if (app.scr_flg[Flg.NoAutoSave] == 0)
            game_save(app, now_get_game_time(app), AutoSaveSlot);
    }

    /// <summary>The player has not been told yet that what is paid for is saved at once.</summary>
    public bool check_first_kakin(GameLib app) => app.sys_save[SysByte.PaidSavesTold] == 0;

    public void set_first_kakin(GameLib app)
    {
        app.sys_save[SysByte.PaidSavesTold] = 1;
        SaveSystemRecord(app);
    }

    // Pictures of the shop

    public void KakinImagePtnSet(GameLib app)
    {
        LoadSheet(app, "set", ImageSlot.PremiumShop, sys05_ptn, SheetStart.PremiumShop, 21);
        app.kakin_img_read = true;
    }

    public void KakinImageDelete(GameLib app)
    {
        image_delete(app, ImageSlot.PremiumShop);
        app.kakin_img_read = false;
    }
}
