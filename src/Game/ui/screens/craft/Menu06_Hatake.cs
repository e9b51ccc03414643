/*
 * Shows how full the ice room is and lets the player thaw its contents or spend a ticket to move
 * time on. Run drives it: while the room is free it looks for a turned clock, and once an effect
 * has ended it does what that effect stood for, then writes the figures again. The two button
 * handlers only check and start an effect, and m_isKasokuUse remembers which of the two it was.
 * The controller refuses entry while the room is locked, and lets back cut an effect short before
 * it leaves the screen.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The room where ice thaws. It fills by the clock, also while nobody plays; the player thaws what there is, or lets hours pass with a ticket.</summary>
public sealed class Menu06_Hatake_View : ScreenView
{
    const int ICE_OBJ_UP_VALUE = 20, ThawEffect = 803, HoursEffect = 804;

    readonly SceneObject[] m_iceObj = new SceneObject[Info.Hatake.ICE_OBJ_MAX];
    UiText m_syuusyuuryou = null!, m_limitTime = null!, m_getItemKosuu = null!, m_tickets = null!;
    UiButtonExt m_kaitouButton = null!;
    UiSoftButton m_kasokuButton = null!;
    bool m_isKasokuUse;

    /// <summary>What is written now: percent, pieces, seconds.</summary>
    (int Percent, int Pieces, int Seconds) shown = (-1, -1, -1);

    public Info.Hatake InfoHatake { get; } = new();

    public MenuEffect MenuEffectCtrl { get; } = new();

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu06_Hatake", static () => new Menu06_Hatake_View(), static () => new Menu06_Hatake_Controller(), static () =>
            [
                new(1) { Prepare = static core => Fill(core, hours: 7.3) },
                new(2) { Prepare = static core => Fill(core, hours: 12) },
            ]);

    /// <summary>
    /// Moves the start of filling into the past, so that the room opens as if that many hours had
    /// gone by.
    /// </summary>
    static void Fill(gameSystem core, double hours)
    {
        new Info.Hatake().GetItemSet();
        core.SetPlotStart(core.gameLibWork, 0, core.getUtcTime().AddHours(-hours));
    }

    protected override void Initialize(UiMapper map)
    {
        InfoHatake.BeginNoLaterThanNow();
        UtilityUI.SetTitleText(map, "氷解室");
        foreach (var (path, text) in (ReadOnlySpan<(string, string)>)
            [("hatake_param/TEXT1", InfoHatake.GetSyuusyuuryoku().ToString("F2")), ("hatake_param/TEXT2", "個／1時間"), ("hatake_param/TEXT3", "収集量"),
             ("hatake_param/TEXT4", "収集上限まで"), ("keika_jikan/TEXT1", "収容率"), ("keika_jikan/TEXT4", "個(上限)"), ("kasoku_text/TEXT1", "加速チケット")])
            map.Get<UiText>(path).Text = text;
        (m_syuusyuuryou, m_getItemKosuu) = (map.Get<UiText>("keika_jikan/TEXT2"), map.Get<UiText>("keika_jikan/TEXT3"));
        (m_limitTime, m_tickets) = (map.Get<UiText>("hatake_param/TEXT5"), map.Get<UiText>("kasoku_text/TEXT2"));
        for (var i = 0; i < m_iceObj.Length; i++)
            m_iceObj[i] = map.Get($"hyousei_lv{i + 1}");
        m_kaitouButton = new UiButtonExt(map.Get("hatake_button"), 0, map.GetMapper("hatake_button"));
        m_kaitouButton.SetTextAll("解凍する");
        m_kaitouButton.SetOnClickListener(_ => OnClickKaitou());
        m_kasokuButton = map.GetElement<UiSoftButton>("soft_L_sc_button");
        m_kasokuButton.SetText("時間を加速");
        m_kasokuButton.SetOnClickAction(OnClickKasokuButton);
        m_kasokuButton.SetSpecialKeyX(Layer);
        InputFocus.SetSpecialKeyActionY(OnClickKaitou, Layer);
        InputFocus.SetFocusAdd(Layer, [m_kaitouButton], null);
        InputFocus.Instance!.FocusSet(m_kaitouButton);
        // Needs the buttons and texts found above, as it writes to them at once.
        ShowFilling();
        ShowTickets();
    }

    // What is shown

    void ShowFilling()
    {
        var (pieces, most) = InfoHatake.GetSyuusyuuItemValueAll();
        var (percent, left) = (InfoHatake.GetSyuusyuuryouPercentage(), InfoHatake.GetNokoriJikan());
        var before = shown;
        // The starting value of -1 cannot match a real percentage, so the first call writes
        // everything. Later calls stop early: nothing is written within the same second, and only
        // the countdown when percent and pieces have not moved.
        shown = (percent, pieces, (int)left.TotalSeconds);
        if (shown == before)
            return;
        // TotalHours counts past a day, where Hours would start again: 26 hours and 5 minutes give
        // 26:05:00, not 02:05:00.
        m_limitTime.Text = $"{(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";
        if ((percent, pieces) == (before.Percent, before.Pieces))
            return;
        m_syuusyuuryou.Text = $"{percent}";
        m_getItemKosuu.Text = $"{pieces}/{most}";
        m_kaitouButton.SetGrayDown(pieces == 0);
        // Shows one ice object at most. The division drops the rest: 45 / 20 is 2, so hyousei_lv3
        // is shown; 1 to 19 percent shows hyousei_lv1, and 0 shows none.
        for (var i = 0; i < m_iceObj.Length; i++)
            m_iceObj[i].Active = percent != 0 && percent / ICE_OBJ_UP_VALUE == i;
    }

    void ShowTickets()
    {
        var count = InfoHatake.GetKasokuTicketCount();
        m_tickets.Text = "所持数ｘ" + Layout.GetStrLargeValue(count);
        m_kasokuButton.SetGrayDown(count == 0 || !InfoHatake.IsAllowedToKasokuTicket());
    }

    // What the player does

    /// <summary>Nothing plays, and the list of what has thawed does not lie over the room: its keys reach here, too.</summary>
    bool IsFree => !DisableButton && !MenuEffectCtrl.IsPlaying && Driver.IsInteractable(Layer);

    void OnClickKaitou()
    {
        // The Y key calls this handler directly, so it tests for itself whether the room is free
        // and holds anything, whatever the button looks like.
        if (!IsFree)
            return;
        Bridge.Sound.PlaySeOK();
        if (InfoHatake.GetSyuusyuuryouPercentage() == 0)
            Tell("解凍できるものがありません。");
        else
            MenuEffectCtrl.EfeSet(ThawEffect, Bridge.ScreenCenterX, Bridge.ScreenCenterY + 150);
    }

    void OnClickKasokuButton()
    {
        if (!IsFree)
            return;
        Bridge.Sound.PlaySeOK();
        if (InfoHatake.GetKasokuTicketCount() == 0)
            Tell("加速チケットを所持していません。");
        else if (!InfoHatake.IsAllowedToKasokuTicket())
            Tell("最大収容量を超えるため解凍してから使用してください。");
        else
        {
            // Tells Run that the effect is for a ticket; without it, Run would thaw. The ticket is
            // spent only in LetHoursPass, after the effect.
            m_isKasokuUse = true;
            MenuEffectCtrl.EfeSetCenter(HoursEffect);
        }
    }

    void Tell(string text, Action? then = null) => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, text, then);

    /// <summary>An effect ends before what it was for happens.</summary>
    public override void Run()
    {
        if (IsFree)
            WarnOfClock();
        else if (MenuEffectCtrl.IsEffectEnd)
        {
            // The effect is closed before its result is applied, so the same end is not handled
            // again on the next run.
            MenuEffectCtrl.EffectEnd();
            if (m_isKasokuUse)
                LetHoursPass();
            else
                Thaw();
            ShowTickets();
        }
        // Comes after thawing or moving time on, so the new figures appear in the same run.
        ShowFilling();
        m_kaitouButton.Run();
    }

    void LetHoursPass()
    {
        // Has to be cleared, or the next thawing would be taken for a ticket.
        m_isKasokuUse = false;
        InfoHatake.KasokuTicketUse();
        Tell("氷解室の時間を５時間加速させました！");
    }

    void Thaw()
    {
        // The counts below are read after thawing; zero kinds means that there is nothing to list,
        // and a message takes the place of the result screen.
        InfoHatake.KaitouStart();
        var (kinds, categories) = (InfoHatake.GetItemPackCount(), InfoHatake.GetItemCateCategoryCount());
        if (kinds == 0)
        {
            Tell("これ以上は持てないものばかりだった。");
            return;
        }
        Bridge.Instance.RoREZAdd(EPrefab.Btl07_Result01, Layer + 1, kinds, [categories, (int)Info.Item.EItemType.MenuHatakeItem]);
        // Makes IsFree false while the result lies on top, which stops the keys and the clock
        // check.
        Bridge.Instance.SetInteractable(Layer, false);
    }

    // Clocks that were turned

    void WarnOfClock()
    {
        if (!InfoHatake.IsTimeInjustice())
            return;
        InfoHatake.SetTimeInjustice();
        const int LastWarning = 2;
        const string Repeated = "再び端末時間の操作が検知されました。時間の不正操作が繰り返されたと判断し\n氷解室の機能をゲームプレイ時間が";
        // Read after SetTimeInjustice. Counts 1 and 2 only warn; from 3 on the text names a lock,
        // and Leave closes the room after the message. A count of 0 or less says nothing.
        var count = InfoHatake.GetTimeInjusticeCount();
        var text = count switch
        {
            <= 0 => "",
            1 => "端末時間の操作が検知されました。本アプリには時間操作による不正を防止するため\n時間の監視処理が搭載されていますので、ご注意ください。",
            2 => "再び端末時間の操作が検知されました。これ以上検知されますと氷解室の機能が\nロックされ一時的に利用できなくなりますので、ご注意ください。",
            3 => Repeated + "３０分経過するまでロックします。",
            4 => Repeated + "１時間経過するまでロックします。",
            _ => Repeated + "３時間経過するまでロックします。",
        };
        if (text != "")
            Tell(text, count > LastWarning ? Leave : null);
    }

    /// <summary>Who has turned the clock too often finds the room shut. Answers whether it is.</summary>
    public bool IsShut()
    {
        const int Minute = 60;
        // A turned clock that has not been dealt with yet is left to WarnOfClock, so that two
        // messages do not compete. Otherwise the pattern gives seconds only when the lock has time
        // left.
        if (InfoHatake.IsTimeInjustice() || InfoHatake.GetLockSeconds() is not (> 0 and var seconds))
            return false;
        // Rounds up to whole minutes: 61 seconds give (61 + 59) / 60 = 2, and 1 second gives 1, so
        // the text never promises 0 minutes.
        Tell($"氷解室はロックされています。\nあと{Layout.GetStrLargeValue((seconds + Minute - 1) / Minute)}分ほどゲームをプレイすると、利用できるようになります。", Leave);
        return true;
    }

    /// <summary>
    /// Goes through the command for back, so the controller closes the room in the same way as for
    /// the player.
    /// </summary>
    void Leave() => Bridge.Instance.SendCommand(ECommand.Back, Layer);

    public override void DestroyBegin() => MenuEffectCtrl.EffectEnd();
}

public sealed class Menu06_Hatake_Controller : ScreenController<Menu06_Hatake_View>
{
    protected override void Opened()
    {
        // A locked room skips the chart check, as IsShut has already put up its message and will
        // leave.
        if (!m_View.IsShut())
            Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_HYOUKAISITU, -1);
    }

    /// <summary>While an effect plays, back cuts it short.</summary>
    protected override void Back()
    {
        Bridge.Sound.PlaySe(ESound.Cancel);
        // The first back only stops the effect and stays in the room; leaving takes another one.
        if (m_View.MenuEffectCtrl.IsPlaying)
        {
            m_View.MenuEffectCtrl.EfeKill();
            return;
        }
        m_Phase = EPhase.Exit;
        Bridge.BackBtn.End();
        Bridge.Instance.FadeSpeed = Driver.FadeSpdEnd;
        Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
        Setting.InitPrefabTab();
        Driver.isMenuBack = true;
    }
}
