/*
 * Plays the opening of a box whose prizes are already drawn, then hands over to the list of them.
 * Whoever opens the screen settles the draw and starts the effect first: the top screen does so
 * after its dialog, Draw does so for the two registered openings. The controller then steps the
 * effect until it ends, the frames run out or the player skips, and each of these ways leads to
 * ShowPrizes.
 */
using System.Runtime.CompilerServices;
using Glb;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The box opens. What came out of it is listed afterwards, or at once when the player has seen enough.</summary>
public sealed class Menu11_ShopGatya_Efe_View : ScreenView
{
    UiButton m_skipButton = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu11_ShopGatya_Efe", static () => new Menu11_ShopGatya_Efe_View(), static () => new Menu11_ShopGatya_Efe_Controller(),
            static () =>
            [
                new(600) { Layer = 1, Prepare = static core => Draw(core, 1000, 11) },
                new(601) { Layer = 1, Prepare = static core => Draw(core, 100, 1) },
            ]);

    /// <summary>
    /// Goes the way of the top screen's buttons without the dialog. GatyaPointCheck comes before
    /// SetGatyaReslut because the latter is told neither the price nor the number of draws.
    /// </summary>
    static void Draw(gameSystem core, int price, int draws)
    {
        var (app, gatya) = (core.gameLibWork, new Info.Gatya());
        core.kakin_dat_set(app, price, 0);
        core.GatyaBoxReset(app, 0); // a new box takes its time
        gatya.GatyaPointCheck(0, price, draws, out _, out _);
        gatya.SetGatyaReslut(out var effect, out _);
        gatya.GatyaEffectRequest(Bridge.ScreenCenterX, Bridge.ScreenCenterY, effect);
    }

    public Action? ButtonSkipAction { get; set; }

    protected override void Initialize(UiMapper map)
    {
        Bridge.Menu.IsBackMenuWakuHide = true;
        Driver.SetRectTransformWindow(map.Get("Shadow"));
        m_skipButton = new UiButton(map.Get("w240_dialog_YN_button"), 0);
        m_skipButton.SetText("スキップ");
        m_skipButton.SetOnClickListener(_ =>
        {
            if (!DisableButton)
                ButtonSkipAction?.Invoke();
        });
        InputFocus.SetFocusAdd(Layer, [m_skipButton], null);
        if (Driver.KeyInputFlag)
            InputFocus.Instance!.FocusSet(m_skipButton);
    }

    public override void Run() => m_skipButton.Run();

    public override void DestroyBegin() => Bridge.Menu.IsBackMenuWakuHide = false;
}

public sealed class Menu11_ShopGatya_Efe_Controller : ScreenController<Menu11_ShopGatya_Efe_View>
{
    readonly Info.Gatya m_InfoGatya = new();

    /// <summary>Frames left at the most.</summary>
    int m_RunWait;

    protected override void Setup()
    {
        base.Setup();
        // The opener passes its wait as the phase of this screen, so the phase is a number of
        // frames here.
        m_RunWait = Bridge.Instance.GetPhase(Layer);
        m_View.ButtonSkipAction = Back;
    }

    protected override void Step()
    {
        base.Step();
        m_InfoGatya.GatyaResultEffectRequest();
        // The count is tested before it is lowered: a wait of 3 ends on the fourth step, a wait of
        // 0 on the first.
        if (m_InfoGatya.IsGatyaEffectEnd() || m_RunWait-- < 1)
            ShowPrizes();
    }

    protected override void Back()
    {
        Bridge.Sound.PlaySeOK();
        ShowPrizes();
    }

    void ShowPrizes()
    {
        m_Phase = EPhase.Exit;
        m_InfoGatya.GatyaEffectDestroy();
        Tab.SetTabNo(0);
        Utility.Item.OpenDetails(Wk.get_item_list, Wk.get_item_list_cnt, Layer, ECall.GatyaResultList, EItemView.GatyaResult);
        // The draw has changed what the party owns, so the top screen must work out balances and
        // prices again.
        Bridge.Instance.SendCommand(ECommand.GatyaButtonUpdate, EPrefab.Menu11_ShopGatya_Top);
    }
}
