using ITEMSTR;
using QUESTDATA;
using Valtena.Engine;

/// <summary>Floors that hurt, notices that interrupt the walk, and another one in front.</summary>
public partial class gameSystem
{
    /// <summary>Notices that are kept for the next free moment: items and skills.</summary>
    const int NoNotice = -1, TimedEffectEnds = 999;

    /// <summary>What wears off: an item, and a variable with the value that it gets back if that cannot be told yet.</summary>
    int itemEatKeep = NoNotice, hensuEatKeep = NoNotice, numEatKeep;

    // Floors that hurt

    /// <summary>A floor hurts whoever steps on it, and again only after he has left it.</summary>
    public void DamageYukaCtrl(GameLib app)
    {
        const int Percent = 20;
        if (app.dmg_yuka_chk == 0 || app.mnuFlg != 0)
            return;
        app.dmg_yuka_chk = 0;
        if (app.yuka_dam_ptn != NoNotice && TouchesCell(app, app.yuka_dam_posx, app.yuka_dam_posy))
            return;
        app.yuka_dam_ptn = app.yuka_dam_posx = app.yuka_dam_posy = NoNotice;
        if (DamageFloorBelow(app, out var x, out var y) is not (>= 0 and var part))
            return;
        if (party_dmg(app, -1, Percent) == 0)
            return;
        snd_req_sub(app, Se.DamageFloor, 1);
        efe_set(app, Efe.Flash, 1, 1, 2, 0);
        (app.yuka_dam_ptn, app.yuka_dam_posx, app.yuka_dam_posy) = ((short)part, (short)x, (short)y);
    }

    /// <summary>The part that hurts below one of the leader's feet, and its cell; -1 for none.</summary>
    int DamageFloorBelow(GameLib app, out int column, out int row)
    {
        (column, row) = (-1, -1);
        if (app.map_png_idx < 0)
            return -1;
        int leader = app.plyIdx, y = app.gchr_y[leader] + 35;
        foreach (var floor in map_dmg_ptn_tbl[app.map_png_idx])
            for (var foot = 0; foot < 2 && floor[0] != -1; foot++)
            {
                int x = app.gchr_x[leader] + 15 + 29 * foot, layer = floor[2], part = map_ptn_no_get(app, x, y, layer, floor[0], floor[1], true);
                if (!IsPartBetween(app, part, layer, floor[0], floor[1]))
                    continue;
                (column, row) = (x / GameLib.CellSize, y / GameLib.CellSize);
                return part;
            }
        return -1;
    }

    /// <summary>Whether a part, or a quarter of it as it looks now, is one of a row.</summary>
    bool IsPartBetween(GameLib app, int part, int layer, int first, int last)
    {
        var offset = layer == 0 ? 0 : map_layer_ptn_ofs_tbl[Math.Min(layer - 1, 1)];
        if (!app.map_convert_flg)
            return part + offset >= first && part + offset <= last;
        offset = map_layer_ptn_ofs_tbl[layer == 0 ? 0 : 1];
        foreach (var quarter in QuartersOf(app, part, layer))
            if (quarter != -1 && MovingNow(app, quarter, layer == 0, app.sysTim) + offset is var now && now >= first && now <= last)
                return true;
        return false;
    }

    static bool TouchesCell(GameLib app, int column, int row)
        => Math.Abs(app.gchr_x[app.plyIdx] - column * GameLib.CellSize) < GameLib.CellSize
            && Math.Abs(app.gchr_y[app.plyIdx] - row * GameLib.CellSize) < GameLib.CellSize;

    /// <summary>Takes a part of the strength of somebody, or of all (-1). Answers how many were hurt.</summary>
    public int party_dmg(GameLib app, int idx, int dmg)
    {
        const int Most = 10;
        var hurt = 0;
        for (var position = 0; position < Hensu.PartySlots; position++)
        {
            var who = GetCharaID(app, position);
            if (who < 0 || (idx >= 0 && who != idx))
                continue;
            var loss = Math.Max(dmg * chr_para_get(app, who, Most) / 100, 1);
            app.scr_hensu[Hensu.Mp + who] = (short)Math.Max(app.scr_hensu[Hensu.Mp + who] - loss, 0);
            hurt++;
        }
        return hurt;
    }

    // Notices

    /// <summary>Whether a notice begins: an event of its own holds the field then.</summary>
    public bool PopUpMessageSet(GameLib app)
    {
        const short CounterReached = 3;
        TellOfQuests(app);
        var variables = app.scr_hensu;
        var begins = false;
        if (app.scr_flg[Flg.CounterNotice] != 0 && variables[Hensu.NoticeCounter] >= app.scr_flg[Flg.CounterNotice])
        {
            BeginNotice(app, CounterReached);
            app.scr_flg[Flg.CounterNotice] = 0;
            begins = true;
        }
        KeepNotice(app);
        if (app.eat_keep_max <= 0)
            return begins;
        var row = --app.eat_keep_max;
        int kind = app.eat_keep_data[row, 0], id = app.eat_keep_data[row, 1];
        if (id >= 0)
            app.code_put_work_str[0] = kind == 0 ? (id < ISTR.item_nam_tbl.Length ? ISTR.item_nam_tbl[id] : "") : get_pname_chg(app, GetSkillName(app, id, 0));
        BeginNotice(app, 0);
        return true;
    }

    static void BeginNotice(GameLib app, short kind)
    {
        app.eve_chr_num = 0;
        app.scr_hensu[Hensu.EventKind] = EventKind.Notice;
        app.scr_hensu[Hensu.EventState] = 1;
        app.scr_hensu[Hensu.NoticeKind] = kind;
    }

    void TellOfQuests(GameLib app)
    {
        const int Notices = Hensu.SubQuestNotices, Conditions = 14;
        for (var quest = 0; quest < Hensu.SubQuestCount; quest++)
            if (app.scr_hensu[Notices + quest] == 0 && SubQuestClearCheck(app, quest))
            {
                app.scr_hensu[Notices + quest] = 1;
                story_notify_req(app, "クエスト条件達成", "クエストをクリアしました！報酬を受け取ることができます！");
            }
        foreach (var row in QDAT.sub_quest_mon_cnt)
        {
            var isCollected = row[5] != 0;
            if (row[0] < 0 || app.scr_hensu[row[0] + Conditions] != 0 || app.scr_flg[row[1]] != 1
                || (row[5] == 1 ? get_have_item_num(app, row[4], 1) : app.scr_hensu[row[3]]) < row[2])
                continue;
            app.scr_hensu[row[0] + Conditions] = 1;
            story_notify_req(app, "クエスト達成条件", isCollected ? "クエストで指定されたアイテムの収集が完了しました！" : "クエストで指定された敵の討伐が完了しました！");
        }
    }

    void KeepNotice(GameLib app)
    {
        if (!isEatKeep(app))
            return;
        const int Anybody = 128;
        int leader = app.plyIdx;
        if (gctrl_chr_idx_search_sub(app, leader, app.gchr_x[leader], app.gchr_y[leader], Anybody, 0) == -1)
            set_eat_data(app, 0, itemEatKeep);
        else if (hensuEatKeep != NoNotice)
            app.scr_hensu[hensuEatKeep] = (short)numEatKeep;
        clearEatKeep(app);
    }

    /// <summary>What was eaten wears off: that is told as soon as nobody is in the way.</summary>
    public void requestEatKeep(GameLib app, int item, int hensu, int num) => (itemEatKeep, hensuEatKeep, numEatKeep) = (item, hensu, num);

    public void clearEatKeep(GameLib app) => (itemEatKeep, hensuEatKeep, numEatKeep) = (NoNotice, NoNotice, 0);

    public bool isEatKeep(GameLib app) => itemEatKeep != NoNotice;

    public void eat_data_init(GameLib app) => app.eat_keep_max = ForgetNotices(app.eat_keep_data);

    public void que_data_init(GameLib app) => app.que_keep_max = ForgetNotices(app.que_keep_data);

    static int ForgetNotices(int[,] notices)
    {
        for (var row = 0; row < notices.GetLength(0); row++)
            notices[row, 0] = notices[row, 1] = NoNotice;
        return 0;
    }

    // Somebody else in front

    /// <summary>The leader hops and turns, and another one comes down. True while he does.</summary>
    public bool TopChrChgCtrl(GameLib app)
    {
        const int Falls = 0x4000, Changes = 12, Rest = 3, FirstPicture = 121;
        var leader = app.plyIdx;
        if (app.top_chg_flg == 0)
        {
            if (app.top_chg_wait > 0)
                app.top_chg_wait--;
            return false;
        }
        int frame = app.top_chg_flg++;
        if (frame is < 4 or > 10)
        {
            app.gchr_object_z[leader] -= Falls;
            app.gchr_z[leader] = Math.Max(app.gchr_z[leader] + app.gchr_object_z[leader], 0);
        }
        if (frame is >= 5 and <= 19 && (frame & 1) != 0)
            app.gchr_muki[leader] = (sbyte)(app.gchr_muki[leader] + 1 & 3);
        if (app.top_chg_flg == Changes)
        {
            var next = hen_narabi_idx_get(app, app.scr_hensu[Hensu.Leader], 0) + 1;
            app.scr_hensu[Hensu.Leader] = app.scr_hensu[Hensu.Party + (next < player_num_get(app, 0, -1) ? next : 0)];
            fairy_narabi_reset(app);
            app.image_ptn[1] = (short)(app.scr_hensu[Hensu.Leader] + FirstPicture);
            TellWhoLeads(app);
        }
        if (app.gchr_z[leader] == 0)
            (app.top_chg_flg, app.top_chg_wait, app.gchr_object_z[leader]) = (0, Rest, 0);
        return true;
    }

    /// <summary>Whoever has changed the leader by mistake learns how to change him back.</summary>
    void TellWhoLeads(GameLib app)
        => ShowPlate(
            app, get_chr_name(app, app.scr_hensu[Hensu.Leader]) + "が先頭になった。",
            GKey.GKEY.fingersInUse ? "【先頭をすばやく二回タップで交代】" : Runtime.Current.Input.IsMouseLeading ? "【先頭をダブルクリックで交代】" : "【Ｘキー、パッドのＢで交代】");
}
