using System.Runtime.CompilerServices;
using RoREZ.Info;
using RoREZ.Parts;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>An illustrated explanation. Once it was read to its end it does not come again.</summary>
public sealed class Dialog_Chart03_View : PagedDialogView
{
    /// <summary>A picture that says everything itself stands in the middle of the window, so much lower.</summary>
    const int Lower = 56;

    UiImage picture = null!;
    float height;
    int chart;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Chart03", static () => new Dialog_Chart03_View(), static () => new PagedDialogController(),
            static () => [new(16)]);

    protected override void Show(UiMapper map)
    {
        base.Show(map);
        picture = map.Get<UiImage>("chart_image");
        height = picture.Rect.AnchoredPosition.Y;
        chart = Bridge.Instance.GetPhase(Layer);
        ShowPage(0);
        Bridge.BackButtonMojiNext = true;
    }

    public override bool ShowPage(int page)
    {
        if (Chart.IsChartTextLineEnd(chart, page))
            return false;
        var text = string.Join('\n', Chart.GetChartText(chart, page)).TrimEnd('\n');
        Window.SetText(text);
        UiPattern.Show(picture, Chart.GetChartImage(chart, page).Picture);
        picture.Rect.AnchoredPosition = picture.Rect.AnchoredPosition with { Y = height - (text == "" ? Lower : 0) };
        return true;
    }

    public override void Finish()
    {
        Bridge.BackButtonMojiNext = false;
        Chart.SetChartEnd(chart);
    }
}
