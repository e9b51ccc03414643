using Glb;
using RoREZ;
using Valtena.Engine;

/// <summary>What stands in the window when somebody has to press a key.</summary>
/// <param name="Options">Answers to choose from; empty where nothing is asked.</param>
public sealed record ScenePage(string Speaker, string Text, IReadOnlyList<string> Options);

/// <summary>
/// Leads a game to a take and tells when a page waits to be turned; <see cref="TurnPage"/> turns it, or the player does.
/// </summary>
public sealed class SceneVisitor : Component
{
    /// <summary>Frames in which nothing happens before a talk begins, and after its end.</summary>
    const int Quiet = 20;

    /// <summary>Frames until a new page has been drawn, and takes the key.</summary>
    const int Settled = 4, MostSettled = 60;

    /// <summary>Frames until a page is asked again that has not taken the key: what costs something takes none from a hand that just goes on.</summary>
    const int Rested = 30;

    /// <summary>Frames for which a key is held.</summary>
    const int Held = 3;

    const int None = -1, FirstMember = 2;

    SceneTake? take;
    int quiet, settled, answer, walls;

    /// <summary>Where the script is, and where the page was that has been turned.</summary>
    int place = None, turned = None;

    /// <summary>When the question came up that was last answered: "ask again" asks it anew at once.</summary>
    int askedAt;

    bool isThere, hasBegun;
    Key? pressed;
    string text = "", textBefore = "";

    /// <summary>Who stood where when the scene began, or has been told of.</summary>
    readonly HashSet<(int Number, int X, int Y)> inWalls = [];

    /// <summary>What the writer should see to.</summary>
    public List<string> Faults { get; } = [];

    public bool IsOver => take == null;

    /// <summary>Nobody is there to play: what follows a victory comes at once, and screens are left again.</summary>
    public bool IsAlone { get; init; }

    /// <summary>The page that waits to be turned; null while something moves.</summary>
    public ScenePage? Page { get; private set; }

    public void Go(SceneTake to) => (take, isThere, hasBegun, walls) = (to, false, false, 0);

    protected override void OnFrame()
    {
        if (Wk.game_system is not { } core || IsOver)
            return;
        var app = core.gameLibWork;
        if (!isThere)
            Begin(core, app);
        else if (!hasBegun)
            Arrive(core, app);
        else
            Play(core, app);
    }

    void Begin(gameSystem core, gameSystem.GameLib app)
    {
        const int AtOnce = 2;
        if (app.gamPha == Pha.Field)
            app.gamPha = Pha.TitleSetUp; // from the take before
        core.SkipSplash(app);
        if (app.gamPha != Pha.Title)
            return;
        (isThere, quiet) = (true, 0);
        app.sys_save[SysByte.TextSpeed] = AtOnce;
        core.BeginTake(app, take!);
        core.winsFightsOfMessages = IsAlone;
    }

    /// <summary>Scenes begin by themselves. For all else the leader has to stand there first.</summary>
    void Arrive(gameSystem core, gameSystem.GameLib app)
    {
        const int MostWaiting = 300;
        if (app.gamPha != Pha.Field)
            return;
        if (IsEventRunning(app))
            hasBegun = take!.IsScene;
        else if (app.efe_draw_flg == 0 && app.map_name_pha == 0 && ++quiet > (take!.IsScene ? MostWaiting : Quiet))
        {
            core.BeginTalk(app, take);
            hasBegun = true;
        }
    }

    static bool IsEventRunning(gameSystem.GameLib app) => app.scr_flg[Flg.EventRunning] != 0 || app.scr_hensu[Hensu.EventKind] != 0;

    void Play(gameSystem core, gameSystem.GameLib app)
    {
        LookForWalls(core, app);
        var isStoryOver = app.gamPha is Pha.EndingText or Pha.ClearSaveQuestion or Pha.ClearSaveOpen;
        if (pressed is { } key)
        {
            if (++quiet < Held && !isStoryOver)
                return;
            Runtime.Current.Input.Post(InputEvent.OfKey(key, false));
            (pressed, quiet) = (null, 0);
            if (!isStoryOver)
                return;
        }
        quiet = app.gamPha == Pha.Field && !IsEventRunning(app) ? quiet + 1 : 0;
        if (quiet > Quiet || isStoryOver)
        {
            take = null;
            core.EndTake();
            if (isStoryOver && IsAlone)
                app.gamPha = Pha.TitleSetUp; // nobody is there to save it
        }
        else if (Bridge.Instance.IsActive && app.scr_tbox_msg_flg == 0 && app.mes_quest_data_draw == 0) // what was found, and a quest's sheet, are read like a page
        {
            turned = None;
            if (IsAlone && ++settled > MostSettled)
                Press(Key.Escape); // a shop, or something else that the text has opened
        }
        else if (Page == null)
            LookForPage(core, app);
    }

    /// <summary>People may be put behind a counter, onto a chair or into a bed, but nobody walks through walls.</summary>
    void LookForWalls(gameSystem core, gameSystem.GameLib app)
    {
        if (take is not { } now || app.gamPha != Pha.Field || app.scr_hensu[Hensu.Map] != now.From.Map)
            return;
        foreach (var one in core.PeopleInWalls(app))
            if (IsBetweenCells(one.Number) && inWalls.Add(one) && walls > 0)
                Faults.Add($"{NameOf(core, app, one.Number)} walks where nobody can: {one.X}, {one.Y}");
        walls++;

        bool IsBetweenCells(int number) => app.gchr_x[number] % gameSystem.GameLib.CellSize != 0 || app.gchr_y[number] % gameSystem.GameLib.CellSize != 0;
    }

    void LookForSharedCells(gameSystem core, gameSystem.GameLib app)
    {
        if (app.gamPha != Pha.Field || app.scr_hensu[Hensu.Map] != take!.From.Map)
            return;
        foreach (var (member, other) in core.SharedCells(app))
            Faults.Add($"{NameOf(core, app, member)} and {NameOf(core, app, other)} stand in one cell: {app.gchr_x[member] / gameSystem.GameLib.CellSize}, {app.gchr_y[member] / gameSystem.GameLib.CellSize}");
    }

    string NameOf(gameSystem core, gameSystem.GameLib app, int number)
        => number == 0 ? "アルト" : take!.People.GetValueOrDefault(number, core.get_chr_name(app, app.gchr_image_num[number] - FirstMember));

    /// <summary>A page that does not take the key at once is asked again, but shown only once.</summary>
    void LookForPage(gameSystem core, gameSystem.GameLib app)
    {
        var isChoice = app.scr_msg_wait == MsgWait.Choice && app.uin_cnt > 0;
        var hasText = app.a_msg.Any(static line => line.Length > 0);
        var isComplete = isChoice || (hasText && app.scr_msg_wait is MsgWait.Nothing or MsgWait.Key && app.scr_msg_cnt_max > 0 && app.scr_msg_put_cnt >= app.scr_msg_cnt_max);
        settled = isComplete ? settled + 1 : 0;
        var now = app.scr_msg_idx == None ? app.scr_msg_idx_mem : app.scr_msg_idx;
        if (now != place)
            (place, text, textBefore) = (now, "", text);
        if (core.askedAt != askedAt)
            (askedAt, turned) = (core.askedAt, None);
        if (string.Join('／', app.now_scr_msg.Skip(1).Where(static line => !string.IsNullOrEmpty(line))) is { Length: > 0 } drawn)
            text = drawn; // until the log takes it away
        if (!isComplete)
            turned = None;
        if (settled < Settled || (!isChoice && (text.Length == 0 || text == textBefore) && settled < MostSettled))
            return; // the window is still opening, or shows the page before
        if (place != turned)
        {
            (Page, turned) = (ReadPage(core, app, isChoice), place);
            LookForSharedCells(core, app);
        }
        else if (settled >= Rested)
            TurnPage(answer);
    }

    ScenePage ReadPage(gameSystem core, gameSystem.GameLib app, bool isChoice)
    {
        if (!isChoice)
            return new(core.scr_name_draw_chk(app) ? core.get_chr_name(app, app.name_win_idx) : "", text, []);
        var lines = app.a_msg.Take(app.scr_msg_line + 1).Select(static line => line.ToString()).ToArray();
        var isOption = app.scr_msg.Take(lines.Length).Select(static line => line?.Contains("%@") == true).ToArray();
        return new("", string.Concat(lines.Where((_, i) => !isOption[i])), [.. lines.Where((_, i) => isOption[i])]);
    }

    /// <summary>Presses the key that goes on, or takes an answer.</summary>
    public void TurnPage(int answer = 0)
    {
        if (Wk.game_system.gameLibWork is { scr_msg_wait: MsgWait.Choice } app)
            app.sel_idx = (sbyte)answer;
        (Page, this.answer) = (null, answer);
        Press(Key.Enter);
    }

    void Press(Key key)
    {
        (pressed, settled, quiet) = (key, 0, 0);
        Runtime.Current.Input.Post(InputEvent.OfKey(key, true));
    }
}
