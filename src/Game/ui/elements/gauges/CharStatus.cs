/*
 * Binds three rows of one template, each with a number, an optional maximum and an optional bar,
 * and refreshes them from plain numbers. OtherInit makes one SPoint per entry of the gauges table,
 * and Set hands each its pair of values. Each SPoint remembers what it last took, so that
 * unchanged values cost no redrawing.
 */
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Menu00_TOP;

/// <summary>Three gauges with what they hold and, where the template has room for it, what they can hold.</summary>
public sealed class CharStatus : MappedObject
{
    /// <summary>Instead of a number of points: there is none.</summary>
    const int NoPoint = -1;

    const float LeastFill = 0.02f;

    /// <summary>
    /// The order is fixed: Set reaches the rows by index.
    /// </summary>
    static readonly (string Path, string Head, string Name)[] gauges = [("HPbar", "HP", "HP"), ("MPbar", "MP", "GP"), ("SPbar", "SP", "CHG")];

    sealed class SPoint(UiStringNumber number, UiStringNumber? maxNumber, UiGaugeImage? gauge)
    {
        int point = NoPoint, max = NoPoint;

        public void Set(int newPoint, int newMax, bool isHealth)
        {
            if ((newPoint, newMax) == (point, max))
                return;
            // A maximum of 0 or less does not replace the one already known.
            if (newMax > 0)
                max = newMax;
            // While no maximum is known, max is -1; raising it to 0 keeps the upper bound of Clamp
            // from falling below the lower one. With a maximum of 100, 120 points become 100.
            point = newPoint == NoPoint ? NoPoint : Math.Clamp(newPoint, 0, Math.Max(max, 0));
            number.SetActive(point != NoPoint);
            if (isHealth)
                number.SetColor(CharaStatus.GetCharaHpRgb(point, max), true);
            number.SetNumber(Math.Max(point, 0));
            maxNumber?.SetNumber(max);
            // NoPoint is drawn as an empty bar, not as -1.
            gauge?.SetGauge(Math.Max(point, 0), max);
        }
    }

    SPoint[] m_Point = [];

    public CharStatus() { }

    public CharStatus(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit() => m_Point = Array.ConvertAll(gauges, Bind);

    SPoint Bind((string Path, string Head, string Name) gauge)
    {
        var path = gauge.Path;
        Mapper.Get<UiText>($"{path}/{gauge.Head}").Text = gauge.Name;
        return new SPoint(new UiStringNumber(Mapper, path + "/number_TEXT1"),
            Mapper.TryFind<UiText>(path + "/number_TEXT2") is { } maximum ? new UiStringNumber(maximum) : null,
            Mapper.TryFind($"{path}/{path}") is { } bar ? new UiGaugeImage(UiMapper.Of(bar), LeastFill) : null);
    }

    public void Set(int hp, int hpMax, int mp, int mpMax, int sp, int spMax)
    {
        m_Point[0].Set(hp, hpMax, isHealth: true);
        m_Point[1].Set(mp, mpMax, isHealth: false);
        m_Point[2].Set(sp, spMax, isHealth: false);
    }
}
