using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The quality of the picture: a preset, and below it what it consists of. Whoever changes a part has a quality of his own.</summary>
public sealed class Menu00_Option02_Quality_View : SettingListView<ChoiceRow>
{
    const int Preset = 0, Parts = 7, OwnChoice = 3;

    readonly Info.System info = new();

    /// <summary>Preset and parts before keys began to change a part; null while they don't.</summary>
    int[]? before;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu00_Option02_Quality", static () => new Menu00_Option02_Quality_View(), static () => new Menu00_Option02_Quality_Controller());

    protected override void Initialize(UiMapper map) => FindList(map, 1 + Parts);

    protected override void ShowValue(ChoiceRow row)
    {
        row.SetName(row.Id == Preset ? "クオリティ設定" : info.GetKoumokuText(row.Id - 1));
        row.SetValue(info.GetQualityText(row.Id));
    }

    protected override IReadOnlyList<string> GuideOf(int index) => info.GetQualitySetumei(index);

    protected override void Decide(int index)
    {
        base.Decide(index);
        ShowValues();
    }

    protected override void Step(int index, int direction)
    {
        if (index != Preset)
            MakeOwn();
        var count = info.GetQualitySelectMax(index);
        info.SetQualityState(index, (info.GetQualitySaveValue(index) + direction + count) % count);
    }

    /// <summary>What the preset stands for becomes the player's own choice.</summary>
    void MakeOwn()
    {
        if (info.GetQualitySaveValue(Preset) is not (not OwnChoice and var preset))
            return;
        for (var part = 0; part < Parts; part++)
            info.SetQualityState(part + 1, info.GetQualityData(preset, part));
        info.SetQualityState(Preset, OwnChoice);
    }

    /// <summary>Who looks through the values of a part and ends where he began keeps his preset.</summary>
    public override void SetChanging(bool isChanging)
    {
        if (isChanging == IsChanging)
        {
            base.SetChanging(isChanging);
            return;
        }
        info.SetQualityBackFlg(isChanging);
        if (isChanging)
            before = Selected == Preset || info.GetQualitySaveValue(Preset) == OwnChoice ? null
                : [.. Enumerable.Range(0, 1 + Parts).Select(info.GetQualitySaveValue)];
        else if (before != null && info.GetQualitySaveValue(Selected) == info.GetQualityData(before[Preset], Selected - 1))
            for (var item = 1 + Parts; item-- > 0;)
                info.SetQualityState(item, before[item]);
        if (!isChanging)
            before = null;
        base.SetChanging(isChanging);
        ShowValues();
    }
}

public sealed class Menu00_Option02_Quality_Controller : ScreenController<Menu00_Option02_Quality_View>
{
    protected override void Back()
    {
        m_View.SetChanging(false);
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySeOK();
        Common.ClosePage(Layer, EPrefab.Option00);
    }
}
