using ITEMSTR;
using QUESTDATA;

/// <summary>Notices that interrupt the walk.</summary>
public partial class gameSystem
{
    /// <summary>Notices that are kept for the next free moment: items and skills.</summary>
    const int NoNotice = -1, TimedEffectEnds = 999;

    /// <summary>What wears off: an item, and a variable with the value that it gets back if that cannot be told yet.</summary>
    int itemEatKeep = NoNotice, hensuEatKeep = NoNotice, numEatKeep;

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
        var isDone = false;
        for (var quest = 0; quest < Hensu.SubQuestCount; quest++)
            if (app.scr_hensu[Notices + quest] == 0 && SubQuestClearCheck(app, quest))
            {
                isDone = true;
                app.scr_hensu[Notices + quest] = 1;
                story_notify_req(app, "クエスト条件達成", "クエストをクリアしました！報酬を受け取ることができます！");
            }
        foreach (var row in QDAT.sub_quest_mon_cnt)
        {
            var isCollected = row[5] != 0;
            if (row[0] < 0 || app.scr_hensu[row[0] + Conditions] != 0 || app.scr_flg[row[1]] != 1
                || (row[5] == 1 ? get_have_item_num(app, row[4], 1) : app.scr_hensu[row[3]]) < row[2])
                continue;
            isDone = true;
            app.scr_hensu[row[0] + Conditions] = 1;
            story_notify_req(app, "クエスト達成条件", isCollected ? "クエストで指定されたアイテムの収集が完了しました！" : "クエストで指定された敵の討伐が完了しました！");
        }
        if (isDone)
            snd_req_sub(app, Se.TaskDone, Slb.AudioTable.CH_ZIN);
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
}
