using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A count in a row with its frame and what stands before it. A template may leave it out.</summary>
sealed class RowCount
{
    readonly SceneObject? block;
    readonly UiImage? frame;
    readonly UiText? label;
    readonly UiStringNumber? number;

    /// <param name="caption">None: the template's own.</param>
    public RowCount(UiMapper mapper, string path, string? caption = null)
    {
        if ((block = mapper.TryFind(path)) == null)
            return;
        frame = mapper.TryFind<UiImage>(path + "/kosuu_waku");
        number = mapper.TryNumber(path + "/number_TEXT1");
        label = mapper.TryFind<UiText>(path + "/TEXT1");
        if (caption != null)
            label.Write(caption);
    }

    /// <param name="zero">What stands for 0: 1 five dashes, 2 three dashes.</param>
    public void Set(int value, int zero = 0) => number?.SetNumber(value, zero);

    public void SetActive(bool active) => block.Show(active);

    public void SetLabelActive(bool active) => label?.Object.Show(active);

    public void SetGrayDown(bool isGrayDown)
    {
        var color = Layout.GetFontColor(isGrayDown);
        frame.Paint(color);
        PaintTexts(color);
    }

    /// <summary>Green: the count is worth a look.</summary>
    public void SetMarked(bool isMarked) => PaintTexts(Layout.GetFontColorG(isMarked));

    public void SetNumberMarked(bool isMarked) => number.Paint(Layout.GetFontColorG(isMarked));

    void PaintTexts(Color color)
    {
        number.Paint(color);
        label.Paint(color);
    }
}
