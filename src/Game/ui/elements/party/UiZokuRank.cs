using System.Globalization;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A badge with one of four elements and the rank in it.</summary>
public sealed class UiZokuRank : UiElementsBase
{
    static readonly string[] paths = ["rank1_icon", "rank2_icon", "rank3_icon", "rank4_icon"];

    SceneObject[] icons = [];
    UiText rank = null!;

    public UiZokuRank() { }

    public UiZokuRank(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit() => (icons, rank) = (Array.ConvertAll(paths, GetObj), GetText("TEXT1"));

    /// <summary>No icon for any other number.</summary>
    public void SetZokuIcon(int index)
    {
        for (var i = 0; i < icons.Length; i++)
            icons[i].Active = i == index;
    }

    public void SetZokuRankNum(int lv) => rank.Text = lv.ToString(CultureInfo.InvariantCulture);
}
