using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// A list of things that pay: missions, levels of the pass. A reward comes when its effect has ended, or at once with back, and then
/// everything that was received is listed. On layer 0 the field lies behind the screen, otherwise the main menu.
/// </summary>
public abstract class RewardListView<TRow> : ListScreenView<TRow> where TRow : UiElementsBaseList, new()
{
    protected const int Look = 495, GreatLook = 497;

    /// <summary>Instead of an entry: everything that waits.</summary>
    protected const int All = -1;

    readonly MenuEffect effect = new();
    UiSoftButton collect = null!;

    /// <summary>What the effect is for.</summary>
    Action? receive;

    /// <summary>What was received is shown.</summary>
    public static bool IsResultOpen => Bridge.Instance.IsContainPrefab(EPrefab.Btl07_Result01);

    protected bool IsOverField => Layer == 0;

    /// <summary>Neither the screen nor an effect is busy.</summary>
    protected bool MayAct => !DisableButton && receive == null;

    /// <summary>A reward waits; there is no room for any that do.</summary>
    protected abstract (bool Any, bool NoRoom) Waiting { get; }

    protected abstract string NoRoomText { get; }

    /// <summary>Gives a reward, or <see cref="All"/>, and calls <see cref="ShowReceived"/>.</summary>
    protected abstract void HandOver(int entry);

    /// <summary>The core goes back to the main menu.</summary>
    protected abstract void LeaveForMenu();

    /// <summary>The key that receives everything, and over the field the one for the main menu.</summary>
    protected void FindKeys(UiMapper map)
    {
        collect = map.GetElement<UiSoftButton>("soft_sc_button_L");
        collect.SetOnClickAction(Collect);
        collect.SetSpecialKeyX(Layer);
        var menu = map.GetElement<UiSoftButton>("soft_sc_button_R2");
        menu.Hide(!IsOverField);
        if (!IsOverField)
            return;
        menu.SetOnClickAction(OpenMenu);
        menu.SetSpecialKeyStart(Layer);
    }

    protected void ShowWaiting() => collect.SetGrayDown(!Waiting.Any);

    protected void Tell(string text) => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, text);

    void Collect()
    {
        if (!MayAct)
            return;
        Bridge.Sound.PlaySeOK();
        if (!Waiting.Any)
            Tell("報酬を受け取れる項目がありません。");
        else if (Waiting.NoRoom)
            Tell(NoRoomText);
        else
            Receive(All);
    }

    protected void Receive(int entry, int look = Look)
    {
        collect.Hide(true);
        receive = () => HandOver(entry);
        effect.EfeSetCenter(look);
    }

    /// <summary>The effect is over, or the player does not want to wait for it. False when none played.</summary>
    public bool EndEffect()
    {
        var deed = receive;
        receive = null;
        effect.EffectEnd();
        deed?.Invoke();
        return deed != null;
    }

    protected void ShowReceived(int layer, int kinds, int categories, Info.Item.EItemType list)
    {
        for (var below = Layer; below < layer; below++)
        {
            Bridge.Instance.SetInteractable(below, false);
            InputFocus.SetSpecialKeyDisable(below, true); // the list has some of the same
        }
        Bridge.Instance.RoREZAdd(EPrefab.Btl07_Result01, layer, kinds, [categories, (int)list]);
    }

    void OpenMenu()
    {
        if (!MayAct)
            return;
        Bridge.Sound.PlaySeOK();
        LeaveForMenu();
        Bridge.Instance.RoREZEndLayer(Layer + 1);
        Bridge.Instance.RoREZChange(EPrefab.Menu00_TOP, Layer);
    }

    public override void Run()
    {
        base.Run();
        if (receive != null && effect.IsEffectEnd)
            EndEffect();
        if (receive == null && !IsResultOpen)
            collect.Hide(false);
    }

    public override void DestroyBegin()
    {
        effect.EffectEnd();
        base.DestroyBegin();
    }
}

public abstract class RewardListController<TView, TRow> : ScreenController<TView>
    where TView : RewardListView<TRow> where TRow : UiElementsBaseList, new()
{
    protected override void RecieveCommand(int command, int[] param)
    {
        if (!RewardListView<TRow>.IsResultOpen) // it lies over this screen and hears the key itself
            base.RecieveCommand(command, param);
    }

    protected override void Back()
    {
        if (m_View.EndEffect())
            Bridge.Sound.PlaySe(ESound.Cancel);
        else if (Layer > 0)
            base.Back();
        else if (!GoesToTabs(Layer))
        {
            m_Phase = EPhase.Exit;
            Common.CloseOverField();
        }
    }
}
