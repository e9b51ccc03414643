/*
 * Shows a charge as a number with a percent sign and as a bar, with one of several faces beside
 * it. OtherInit must have bound the parts before anything is set. SetBattery writes number and bar
 * and then greys or restores the whole panel, while the face is chosen separately by
 * SetFaceActive.
 */
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu00_TOP;

/// <summary>How far a member's doll is charged, beside the doll's face.</summary>
public sealed class DollBattery : MappedObject
{
    const string PATH_NUM_TEXT = "number_TEXT1", PATH_PAR_TEXT = "TEXT1", PATH_GAUGE = "BPbar", PATH_FACE = "doll_face/0";

    const float LeastFill = 0.02f;

    readonly SceneObject[] m_Face = new SceneObject[Hensu.PartySlots];
    readonly List<UiImage> m_AllImage = [];
    UiStringNumber m_Number = null!;
    UiGaugeImage m_Gauge = null!;
    UiText m_Per = null!;

    public DollBattery() { }

    public DollBattery(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
    {
        m_Per = Mapper.Get<UiText>(PATH_PAR_TEXT);
        m_Per.Text = "％";
        m_Number = new UiStringNumber(Mapper, PATH_NUM_TEXT);
        m_Gauge = new UiGaugeImage(Mapper.GetMapper(PATH_GAUGE), LeastFill);
        // All faces start hidden, until SetFaceActive picks one.
        for (var i = 0; i < m_Face.Length; i++)
            (m_Face[i] = Mapper.Get(PATH_FACE + i)).Active = false;
        // The faces were hidden just above, so inactive objects must be included, or their images
        // would miss the greying.
        Root.CollectInTree(m_AllImage, includeInactive: true);
    }

    public void SetActive(bool value) => Root.Active = value;

    /// <summary>An empty one is grey.</summary>
    public void SetBattery(int value, int max)
    {
        // The number is written as it comes, not worked out from max: 50 of 200 reads 50 beside a
        // bar filled to a quarter.
        m_Number.SetNumber(value);
        m_Gauge.SetGauge(value, max);
        SetGrayDown(value < 1);
    }

    public void SetGrayDown(bool isGray)
    {
        var color = Layout.GetFontColor(isGray);
        foreach (var image in m_AllImage)
            image.Color = color;
        m_Per.Color = color;
        SetColor(color);
    }

    public void SetFaceActive(int dollNo)
    {
        // A number that matches no face, such as -1, hides them all.
        for (var i = 0; i < m_Face.Length; i++)
            m_Face[i].Active = i == dollNo;
    }

    public void SetColor(Color color) => m_Number.SetColor(color, true);
}
