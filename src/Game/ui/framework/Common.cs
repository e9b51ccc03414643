using System.Numerics;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>What many screens do: leaving for the screen below, places in lists, small movements, numbers in wide digits.</summary>
public static class Common
{
    static double Seconds => Runtime.Current.Clock.SinceStart;

    /// <summary>Leaves a menu screen, with the bar of tabs and the party's panel on the layers above it, and wakes the one below.</summary>
    public static void BackButton(int layer, bool isTab, bool isCokpit)
    {
        var bridge = Bridge.Instance;
        Bridge.Sound.PlaySe(ESound.Cancel);
        if (isCokpit)
            bridge.RoREZEndLayer(layer + 2);
        if (isTab)
            bridge.RoREZEndLayer(layer + 1);
        bridge.RoREZEndLayer(layer, action: () => Return(bridge, layer));
    }

    /// <summary>Leaves a screen of the system menu that was opened from the title, which comes back.</summary>
    public static void CloseOverTitle(int layer)
    {
        var bridge = Bridge.Instance;
        bridge.FadeSpeed = Driver.FadeSpdEnd;
        Bridge.Sound.PlaySeOK();
        Bridge.BackBtn.End();
        Bridge.Menu.SetBackFadeOutTitle();
        bridge.RoREZEndPrefab(EPrefab.MenuSystemTab, ETransition.FadeLayer);
        bridge.RoREZEndLayer(layer, ETransition.FadeLayer, () => bridge.RoREZEnd());
        Setting.InitPrefabTab();
    }

    /// <summary>Leaves a screen that fills the picture over the field, which comes back.</summary>
    public static void CloseOverField()
    {
        Bridge.Sound.PlaySe(ESound.Cancel);
        Bridge.Menu.SetBackFadeOut();
        Bridge.Menu.DeleteSoftKeyR();
        Bridge.BackBtn.End();
        Bridge.Instance.FadeSpeed = Driver.FadeSpdEnd;
        Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
    }

    /// <summary>Leaves a screen of the system menu and its tabs, for whatever opened them.</summary>
    public static void CloseWithTabs(int layer)
    {
        Bridge.BackBtn.ClearTitle();
        BackButton(layer, isTab: Bridge.Instance.IsLayerRunning(layer + 1), isCokpit: false);
        Setting.InitPrefabTab();
    }

    /// <summary>Leaves a page that a screen of the system menu has opened; that screen and its tabs come back.</summary>
    public static void ClosePage(int layer, EPrefab opener)
    {
        Bridge.Instance.RoREZEndLayer(layer);
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.MenuSystemTab);
        Bridge.Instance.RoREZWakeupPrefab(opener);
    }

    static void Return(Bridge bridge, int layer)
    {
        if (layer == 1)
        {
            WakeTop(bridge);
            return;
        }
        var isStatusAsleep = bridge.IsSleepPrefab(EPrefab.Menu04_Status_00);
        bridge.RoREZWakeup(layer - 1);
        if (isStatusAsleep)
            bridge.RoREZWakeup(layer - 2);
        for (var below = layer - 1; below >= 0; below--)
            if (bridge.GetPrefab(below) == EPrefab.Menu00_TOP)
            {
                WakeTop(bridge);
                return;
            }
    }

    static void WakeTop(Bridge bridge)
    {
        bridge.RoREZWakeup(0);
        SetTopCockpitSelect(true);
    }

    /// <summary>Lets the party's panels of the menu be chosen, or not.</summary>
    public static void SetTopCockpitSelect(bool active)
    {
        if (Bridge.Instance.IsContainPrefab(EPrefab.Menu_Base))
            Bridge.Instance.SendCommand(ECommand.CockpitSelect, EPrefab.Menu_Base, [active ? 1 : 0]);
    }

    /// <summary>Place of an item in a list, and the first row that shows it; 0 when it is not there.</summary>
    public static int CalcScrollSelected(IReadOnlyList<int> itemList, int selectedItem, int itemInView, out int scrollPos)
        => CalcScrollSelected(itemList, static item => item, selectedItem, itemInView, out scrollPos);

    public static int CalcScrollSelected(IReadOnlyList<(int Item, bool Flag)> itemList, int selectedItem, int itemInView, out int scrollPos)
        => CalcScrollSelected(itemList, static entry => entry.Item, selectedItem, itemInView, out scrollPos);

    static int CalcScrollSelected<T>(IReadOnlyList<T> list, Func<T, int> itemOf, int selectedItem, int itemInView, out int scrollPos)
    {
        scrollPos = 0;
        if (selectedItem < 0)
            return 0;
        for (var i = 0; i < list.Count; i++)
            if (itemOf(list[i]) == selectedItem)
            {
                scrollPos = CalcScrollPos(i, itemInView, list.Count);
                return i;
            }
        return 0;
    }

    /// <summary>The first row of a list that shows its selected entry.</summary>
    public static int CalcScrollPos(int selected, int itemInView, int itemMax)
        => selected < Math.Max(itemInView, 0) ? 0 : Math.Min(Math.Max(itemMax - itemInView, 0), selected);

    /// <summary>Grows from 1 to a value; 0 at the very beginning.</summary>
    public static float ExponentValueGet(float expValue, float nowTime, float maxTime)
        => nowTime == 0 ? 0 : (float)Math.Exp(Math.Log(expValue) * nowTime / maxTime);

    /// <summary>How far cursors and arrows bob: out in half a second, back in another half, a short rest.</summary>
    public static float BezieCursorMoveGet(int endValue)
    {
        var time = (float)(Seconds % 1.1);
        return time <= 0.5f
            ? Math.Clamp(BezieCurveValue(0, 0.1f, 1, time * 2), 0, 1) * endValue
            : endValue - Math.Clamp((time - 0.5f) * 2, 0, 1) * endValue;
    }

    public static float BezieCurveValue(float val, float val2, float val3, float t)
        => (1 - t) * (1 - t) * val + 2 * (1 - t) * t * val2 + t * t * val3;

    public static float FloatValueLerp(float start, float end, float time) => start + (end - start) * Math.Clamp(time, 0, 1);

    /// <summary>From a number up to a maximum and back, once in some seconds.</summary>
    public static int GetPingPongValue(int max, int num, int spd) => num + (int)Wave(max - num, spd);

    public static float GetPingPongValue(float max, float num, int spd) => num + Wave(max - num, spd);

    static float Wave(float height, int seconds)
    {
        if (height <= 0 || seconds == 0)
            return 0;
        var way = Seconds * 2 * height / seconds % (2 * height);
        return (float)(height - Math.Abs(way - height));
    }

    /// <summary>A number in full-width digits, with leading zeros up to a number of digits.</summary>
    public static string GetLargeNumber(int chgNumber, int zketa)
    {
        var digits = Layout.Widen(Math.Abs((long)chgNumber).ToString().PadLeft(Math.Max(zketa, 0), '0'));
        return chgNumber < 0 ? "－" + digits : digits;
    }

    /// <summary>Number of decimal digits.</summary>
    public static int GetValueKeta(int value) => Parts.UiStringNumber.num_keta_get(value);

    /// <summary>Middle of a control where the core would draw it: units of the virtual screen, y down.</summary>
    public static Vector2 GetPosScreenCenter(UiRect trans, bool isOriginLD)
    {
        var (area, picture) = (ViewBase.GetScreenRect(trans, isReverseY: true), Driver.WindowRect);
        var units = new Vector2(Bridge.ScreenWidth / picture.Width, Bridge.ScreenHeight / picture.Height);
        return area.Center * units - new Vector2(Bridge.ScreenOffsetX, Bridge.ScreenOffsetY);
    }
}
