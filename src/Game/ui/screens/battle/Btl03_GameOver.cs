using System.Runtime.CompilerServices;
using MENUSTR;
using RoREZ.Config;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// A lost battle: three hints, and three ways on, each of which asks for consent on the same screen. The ways fade in: what was still meant
/// for the battle chooses none of them.
/// </summary>
public sealed class Btl03_GameOver_View : ScreenView
{
    const int Leave = 2, Yes = 0, No = 1;

    readonly Info.GameOver info = new();
    readonly List<UiButton> ways = [], answers = [];
    readonly UiText[] question = new UiText[2];
    SceneObject waysPage = null!, questionPage = null!;
    int chosen;
    int frames; // until the ways are there

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Btl03_GameOver", static () => new Btl03_GameOver_View(), static () => new Btl03_GameOver_Controller(),
            static () => [new() { Layer = 4 }, new(1) { Layer = 4, Prepare = LoseGreatFight }]);

    /// <summary>The one with the longest hint.</summary>
    static void LoseGreatFight(gameSystem core)
        => core.gameLibWork.scr_hensu[Hensu.MonsterGroup] = (short)MSTR.zenmetuHintOfGroupTbl.MaxBy(static row => row.Text.Length).Group;

    /// <summary>The player has agreed: the picture fades, and the battle goes the chosen way.</summary>
    public bool IsExit { get; private set; }

    public bool IsAsking => questionPage.Active;

    /// <summary>Once a frame, until it answers that the ways are there.</summary>
    public bool ShowWays()
    {
        const int Fade = 60;
        frames = Math.Min(frames + 1, Fade);
        var page = waysPage.Get<UiGroup>()!;
        (page.Alpha, page.Interactable) = (frames / (float)Fade, frames == Fade); // a press before that is no half of a click
        return page.Interactable;
    }

    protected override void Initialize(UiMapper map)
    {
        Driver.SetRectTransformWindow(map.Get("Shadow"));
        map.Get<UiText>("daimoku_text").Text = "ゲームオーバー";
        map.Get<UiText>("item_data_text").Text = info.GetGameOverItemText();
        var hints = info.GetBtlGameOverHintText();
        for (var i = 0; i < hints.Length; i++)
            map.Get<UiText>($"advice_data/TEXT{i + 1}").Text = hints[i];
        for (var i = 0; i < question.Length; i++)
            question[i] = map.Get<UiText>($"text_data/TEXT{i + 1}");
        ShowFallen(map);

        (waysPage, questionPage) = (map.Get("game_over_select"), map.Get("yes_no_select"));
        var captions = info.GetGameOverButtonText();
        Make(map, "game_over_button", captions, ways, Choose);
        Make(map, "yes_no_button", ["はい", "いいえ"], answers, Answer);
        for (var way = 0; way < ways.Count; way++)
            ways[way].SetGrayDown(info.IsGameOverGrayDown(way), isCursor: false);
        Open(isQuestion: false, ways[0]);
    }

    static void ShowFallen(UiMapper map)
    {
        const int Down = 30;
        const string Faces = "set_013";
        UiPattern.LoadTexture(Faces);
        var party = Bridge.Menu.GetListPartyMember();
        CreateLayout<UiElementsBase>(map, "fallen/face", party.Count, (face, i)
            => UiPattern.Show(face.Root.Get<UiImage>()!, UiPattern.GetSprite(Faces, Down + party[i])));
    }

    void Make(UiMapper map, string path, string[] captions, List<UiButton> buttons, Action<int> decided)
    {
        CreateLayout<UiElementsBase>(map, path, captions.Length, (row, i) =>
        {
            var button = new UiButton(row.Root, i);
            button.SetText(captions[i]);
            button.SetOnClickListener(decided);
            UtilityUI.SetPushAnimeOn(button.Button);
            buttons.Add(button);
        });
        InputFocus.ButtonKeyConnectUD(buttons);
        InputFocus.ButtonKeyConnectLR(buttons);
        InputFocus.SetFocusAdd(Layer, buttons, null);
    }

    void Open(bool isQuestion, UiButton focused)
    {
        (waysPage.Active, questionPage.Active) = (!isQuestion, isQuestion);
        Bridge.Sound.SetSeSkip();
        InputFocus.Instance!.FocusSet(focused);
        if (isQuestion)
            Bridge.BackBtn.Init();
        else
            Bridge.BackBtn.End();
    }

    void Choose(int way)
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        if (info.IsGameOverGrayDown(way))
        {
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, info.GetGrayDownDialog(), Bridge.BackBtn.End);
            return;
        }
        chosen = way;
        var text = info.GetGameOverSelectText(way);
        for (var line = 0; line < question.Length; line++)
            question[line].Text = text[line];
        Open(isQuestion: true, answers[No]);
    }

    void Answer(int answer)
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        if (answer != Yes)
        {
            Open(isQuestion: false, ways[chosen]);
            return;
        }
        Bridge.BackBtn.End();
        info.SetGameOverFadeOut();
        (DisableButton, IsExit) = (true, true);
    }

    /// <summary>From a question back to the ways; from there it means the last of them.</summary>
    public void Back()
    {
        if (IsAsking)
            Answer(No);
        else
            Choose(Leave);
    }

    public override void Run()
    {
        foreach (var button in IsAsking ? answers : ways)
            button.Run();
    }
}

public sealed class Btl03_GameOver_Controller : ScreenController<Btl03_GameOver_View>
{
    protected override void Setup()
    {
        base.Setup();
        Bridge.BackBtn.End(); // there is nowhere to go back to yet
    }

    protected override bool IsReady => m_View.ShowWays();

    protected override void Step()
    {
        base.Step();
        if (!m_View.IsExit)
            return;
        m_Phase = EPhase.Exit;
        Bridge.Instance.RoREZEndLayer(Layer);
    }

    protected override void Back() => m_View.Back();
}
