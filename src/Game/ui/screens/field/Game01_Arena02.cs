using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A cup of the arena, which is the phase: its two ranks, three fights, what there is to win, and what the party can pay.</summary>
public sealed class Game01_Arena02_View : ScreenView
{
    /// <summary>Fights, and as many lines about them.</summary>
    const int Fights = 3;

    const int Ranks = 2;

    readonly Info.Arena arena = new();
    readonly Info.System info = new();
    readonly UiText[] teams = new UiText[Fights], facts = new UiText[Fights];
    readonly UiButton[] ranks = new UiButton[Ranks];
    UiGoldTime purse = null!;
    int cup, rank;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Game01_Arena02", static () => new Game01_Arena02_View(), static () => new Game01_Arena02_Controller(),
            static () => [new() { Layer = 2 }, new(3) { Layer = 2, Prepare = Examples.ExampleParty.WinArena }]);

    protected override void Initialize(UiMapper map)
    {
        cup = Math.Clamp(Bridge.Instance.GetPhase(Layer), 0, Game01_Arena_View.Cups.Length - 1);
        map.Get("emoji_course/title_" + Game01_Arena_View.Cups[cup]).Active = true;
        purse = new UiGoldTime(map.GetMapper("GOLDs"));
        purse.SetGold(info.Gold);
        purse.SetGuild(info.GuildPoint);
        purse.SetKakin(info.KakinPoint);
        purse.SetTicket(info.TicketPoint);
        purse.SetTime(info.PlayTime);
        for (var i = 0; i < Fights; i++)
            (teams[i], facts[i]) = (map.Get<UiText>($"category4/course{i + 1}/TEXT2"), map.Get<UiText>($"coliseum/category{i + 1}/TEXT2"));
        MakeRanks(map);
        ShowRank();
    }

    void MakeRanks(UiMapper map)
    {
        CreateLayout<UiElementsBase>(map, "tougijou_n_BTN/tougijou_n_button", Ranks, (part, i) =>
        {
            ranks[i] = new UiButton(part.Root, i);
            ranks[i].SetOnClickListener(Choose);
            (part.GetText("TEXT1").Text, part.GetText("category1/TEXT1").Text) = (arena.GetArenaRankText(i, false), arena.GetArenaLevel(cup, i));
            part.GetText("category2/TEXT2").Text = $"{arena.GetArenaGold(cup, i)}G";
            if (!arena.IsArenaOpen(cup, i) || !CanPay(i))
                foreach (var text in (ReadOnlySpan<string>)["TEXT1", "category1/TEXT1", "category2/TEXT2", "category2/TEXT3"])
                    part.GetText(text).Color = Layout.GetFontGrayColor();
        });
        InputFocus.ButtonKeyConnectLR(ranks);
        InputFocus.SetFocusAdd(Layer, ranks, Mark);
        InputFocus.Instance!.FocusSet(ranks[0]); // it looks chosen whatever the player uses
    }

    bool CanPay(int rank) => info.Gold >= arena.GetArenaGold(cup, rank);

    void Mark(int rank)
    {
        this.rank = rank;
        ShowRank();
    }

    void ShowRank()
    {
        foreach (var button in ranks)
            button.SetCursor(button.Id == rank);
        for (var i = 0; i < Fights; i++)
            (teams[i].Text, facts[i].Text) = (arena.GetArenaTeamName(cup, rank, i), arena.GetArenaCommentText(cup, rank, i) is { Length: > 0 } fact ? fact : "特になし");
    }

    /// <summary>The first tap on a rank tells about it, the next one asks.</summary>
    void Choose(int chosen)
    {
        if (DisableButton)
            return;
        if (chosen != rank)
        {
            InputFocus.Instance!.FocusSet(ranks[chosen]); // it sounds and is told about, and keys go on from there
            return;
        }
        Bridge.Sound.PlaySeOK();
        var refusal = !arena.IsArenaOpen(cup, rank) ? "まだ挑戦できません。" : !CanPay(rank) ? "所持金が足りません。" : null;
        if (refusal != null)
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, refusal);
        else
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, $"選択した難易度【{arena.GetArenaRankText(rank, true)}】で挑戦しますか？", Fight,
                ["挑戦する", "やめておく"]);
    }

    /// <summary>The fee is paid, and the message that opened the arena goes on to the fights as soon as the screens have faded.</summary>
    void Fight()
    {
        Bridge.Instance.FadeSpeed = Driver.FadeSpdEnd;
        Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
        Bridge.Instance.MoneyAdd(-arena.GetArenaGold(cup, rank));
        arena.SetAreaBtlDateWait(cup, rank, Driver.FadeSpdEnd);
    }

    public override void Run()
    {
        purse.SetTime(info.PlayTime);
        foreach (var button in ranks)
            button.Run();
    }
}

public sealed class Game01_Arena02_Controller : ScreenController<Game01_Arena02_View>
{
    protected override void Back()
    {
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySeCancel();
        Bridge.Instance.RoREZEndLayer(Layer);
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.Game01_Arena);
    }
}
