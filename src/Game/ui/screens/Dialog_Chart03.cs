using System.Runtime.CompilerServices;
using RoREZ.Info;
using RoREZ.Parts;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>An illustrated explanation. Once it was read to its end it does not come again.</summary>
public sealed class Dialog_Chart03_View : PagedDialogView
{
    UiImage picture = null!;
    int chart;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Chart03", static () => new Dialog_Chart03_View(), static () => new PagedDialogController(),
            static () => [new(16)]);

    protected override void Show(UiMapper map)
    {
        base.Show(map);
        picture = map.Get<UiImage>("chart_image");
        chart = Bridge.Instance.GetPhase(Layer);
        ShowPage(0);
        Bridge.BackButtonMojiNext = true;
    }

    public override bool ShowPage(int page)
    {
        if (Chart.IsChartTextLineEnd(chart, page))
            return false;
        Window.SetText(string.Join('\n', Chart.GetChartText(chart, page)).TrimEnd('\n'));
        UiPattern.Show(picture, Chart.GetChartImage(chart, page).Picture);
        return true;
    }

    public override void Finish()
    {
        Bridge.BackButtonMojiNext = false;
        Chart.SetChartEnd(chart);
    }
}
