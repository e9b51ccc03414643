using System.Runtime;
using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Game;
using Valtena.Game.Data;

namespace Valtena.Desktop;

static class Program
{
    const string Title = "ヴァルテナ";

    /// <summary>Three small enemies.</summary>
    const string FightForEffects = "9";

    const string Help = """
        ヴァルテナ

          矢印キー / WASD        移動・選択
          Enter / Space / Z      決定・話す
          Esc / X / B / BS       もどる
          V, C                   その他の操作（パッドの X, Y）
          Q / L, E / R           ページ切り替え（LB, RB）
          P, Shift, H, Tab       特殊キー（LT, RT, Home, Start）
          F11 / Alt+Enter        全画面
          F12                    画面を画像として保存
          マウス、タッチ、ゲームパッドでも遊べます。

          --window WxH           ウィンドウの大きさ
          --frames N             N 枚の画面を描いて終わる
          --shot FILE            終わるときに最後の画面を PNG で保存する（--frames がなければ 90 枚で終わる）
          --screen NAME[:PHASE]  ひとつの画面だけを開く（開発用。NAME なしで一覧）
          --longest              そのとき、すべての名前を最も長いものにする
          --at MAP:PLACE[:STORY] 地図の場所から始める（開発用。例 katze:inn-counter:1/35）
          --fight GROUP[:MAP]    戦闘から始める（開発用。例 12:katze）。終わると、もう一度始まる
          --values               そのとき、全員の能力値を見て、変えられる
          --effect N             戦闘の効果をくり返し見る（開発用。番号か名前）。--shot FILE で、4 こまごとの絵を一枚にする
          --scene MAP:NAME[:STORY] 場面や人の話から始める（開発用。例 katze:隊長）。--shot FILE をつけると、全ページを一枚の絵にする
        """;

    static int Main(string[] arguments)
    {
        var options = Options.Read(arguments);
        if (options.WantsHelp)
        {
            Console.WriteLine(Help);
            return 0;
        }
        AppDomain.CurrentDomain.UnhandledException += (_, unexpected)
            => Environment.Exit(ReportCrash(unexpected.ExceptionObject, options));
        ScreenOpening? screen = null;
        if (options.Screen != null && (screen = ScreenOpenings.Find(options.Screen)) == null)
        {
            TellScreens(options.Screen);
            return options.Screen.Length > 0 ? 1 : 0;
        }
        try
        {
            if (Path.GetDirectoryName(options.Shot) is { Length: > 0 } shots)
                Directory.CreateDirectory(shots);
            return Play(options, screen) is { } problem ? ReportProblem(problem, options) : 0;
        }
        catch (Exception unexpected)
        {
            return ReportCrash(unexpected, options);
        }
    }

    /// <summary>Runs the game. Answers why it could not start, or null.</summary>
    static string? Play(Options options, ScreenOpening? screen)
    {
        if (ResourceStore.FindFolder() is not { } folder || !TableStore.IsReady)
            return "ゲームのデータが見つからないか壊れているため、始められません。(The game cannot start: its resources are missing or damaged.)";

        IReadOnlyList<SceneTake> takes = [];
        if (options.Scene != null && SceneTake.Find(new ResourceStore(folder), options.Scene) is var (foundTakes, missing) && (takes = foundTakes).Count == 0)
            return missing;

        PlaceVisit? visit = null;
        if (options.Place != null && PlaceVisit.Find(new ResourceStore(folder), options.Place) is var (found, problem) && (visit = found) == null)
            return problem;

        FightVisit? fight = null;
        var wantedFight = options.Fight ?? (options.Effect != null ? FightForEffects : null);
        if (wantedFight != null && FightVisit.Find(new ResourceStore(folder), wantedFight) is var (foundFight, whyNot) && (fight = foundFight) == null)
            return whyNot;

        // Who looks at something has a folder of his own, and who only takes a picture saves no game.
        using var folderLock = options.RunsAlone ? null : new FolderLock(PlayerFiles.DefaultFolder());
        if (folderLock?.IsTaken == true)
            return "ゲームはすでに起動しています。(The game is already running.)";

        DesktopBackend backend;
        try
        {
            backend = new DesktopBackend(new WindowOptions(Title, options.Width, options.Height) { IsHidden = options.NeedsNoWindow });
        }
        catch (NoWindowException reason)
        {
            return (reason.LacksOpenGl
                ? "OpenGL 3.3 が使えないため、始められません。グラフィックスのドライバーを新しくしてみてください。(The game needs OpenGL 3.3. A newer graphics driver may help"
                : "ゲームのウィンドウを開けません。(The game's window cannot be opened") + $": {reason.Message.TrimEnd('.')}.)";
        }

        using var names = options.HasLongestNames ? new LongestNames() : null;
        // Who looks at a screen or a place keeps the player's own saves and options as they are.
        using var trial = screen != null || visit != null || fight != null || takes.Count > 0 ? new TrialFolder() : null;
        using var runtime = new Runtime(backend, new ResourceStore(folder), new PlayerFiles(trial?.Path ?? PlayerFiles.DefaultFolder()));
        if (!runtime.Fonts.IsReady)
            return "日本語のフォントが見つからないため、始められません。(The game cannot start: no Japanese font was found.)";

        if (runtime.Resources.LoadTexture("icon") is { } icon)
            backend.SetIcon(icon);

        // Collections in the background may take longer altogether, as long as no frame waits for them.
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        runtime.Fonts.Prepare(FontSet.EverydayLetters);
        GameStart.Begin(runtime);
        if (trial != null)
            runtime.MayClose = null; // nothing is lost
        if (screen != null && !Open(runtime, screen))
            return $"画面「{screen}」を開けません。(The screen cannot be opened.)";
        if (visit != null)
            new SceneObject("place visitor").Add<PlaceVisitor>().Go(visit);
        if (fight != null)
            new SceneObject("fight visitor").Add<FightVisitor>().Go(fight);
        if (fight != null && options.HasValues)
            new SceneObject("fight values").Add<FightValuesPanel>();
        if (options.Effect != null)
        {
            var effects = new SceneObject("effect visitor").Add<EffectVisitor>();
            if (effects.Show(options.Effect) is { } wrong)
                Console.Error.WriteLine(wrong);
            if (options.Shot != null)
                return EffectSheet.Play(runtime, effects, options.Shot, options.Pictures);
        }
        if (options.WantsSheet)
            return new SceneSheet(runtime).Play(takes, options.Shot!);
        if (takes.Count > 0)
            new SceneObject("scene visitor").Add<SceneVisitor>().Go(takes[0]);
        GameLoop.Run(runtime, options.PicturesUntilEnd);
        folderLock?.Dispose(); // all is written, and a driver may take its time to let the window go
        if (options.Shot != null)
            File.WriteAllBytes(options.Shot, PictureFile.EncodePng(backend.ReadBack(runtime.Display.Frame)));
        return null;
    }

    /// <summary>Runs, without a picture, until the screen stands.</summary>
    static bool Open(Runtime runtime, ScreenOpening screen)
    {
        const int Most = 1200;
        Log.IsStrict = true;
        var preview = new SceneObject("screen preview").Add<ScreenPreview>();
        preview.Show(screen);
        for (var frames = 0; frames < Most && !preview.IsOpen && !preview.HasFailed; frames++)
            runtime.RunFrame(draw: false);
        return preview.IsOpen;
    }

    static void TellScreens(string wanted)
    {
        var (output, names) = wanted.Length == 0 ? (Console.Out, ScreenOpenings.All.Select(static opening => opening.ToString()))
            : (Console.Error, ScreenOpenings.Near(wanted));
        if (wanted.Length > 0)
            output.WriteLine($"There is no screen '{wanted}'. The nearest:");
        foreach (var name in names)
            output.WriteLine($"  {name}");
    }

    static int ReportProblem(string problem, Options options)
    {
        Say(problem, options);
        return 1;
    }

    static int ReportCrash(object unexpected, Options options)
    {
        var place = KeepReport($"{DateTime.UtcNow:u}\n{unexpected}\n");
        Console.Error.WriteLine(place != null && unexpected is Exception error ? error.GetBaseException().Message : unexpected);
        Say($"予期しない問題が起きたため、ゲームを終わります。(The game ends because of an unexpected problem. Details: {place ?? "-"})", options);
        return 2;
    }

    /// <summary>Null when the report cannot be kept: whatever has gone wrong may do so again.</summary>
    static string? KeepReport(string report)
    {
        try
        {
            var place = Path.Combine(Directory.CreateDirectory(PlayerFiles.DefaultFolder()).FullName, "error.txt");
            File.WriteAllText(place, report);
            return place;
        }
        catch (Exception problem)
        {
            Console.Error.WriteLine(problem.Message);
            return null;
        }
    }

    static void Say(string sentence, Options options)
    {
        Console.Error.WriteLine(sentence);
        if (options.RunsAlone)
            return;
        try
        {
            DesktopBackend.ShowMessage(Title, sentence.Replace("。(", "。\n\n("));
        }
        catch (Exception problem)
        {
            Console.Error.WriteLine(problem.Message); // the sentence stands in the terminal
        }
    }
}
