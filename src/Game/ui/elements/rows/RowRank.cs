using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A rank in a row as up to four pips, lit or not. A template may leave it out.</summary>
sealed class RowRank
{
    const int Pips = 4;

    readonly SceneObject? block;
    readonly UiText? label;
    readonly UiImage? frame;
    readonly UiImage?[] lit = new UiImage?[Pips], unlit = new UiImage?[Pips];

    public RowRank(UiMapper mapper)
    {
        if ((block = mapper.TryFind("RANK_mini")) == null)
            return;
        frame = mapper.TryFind<UiImage>("RANK_mini/RANK_waku_mini");
        for (var i = 0; i < Pips; i++)
        {
            lit[i] = mapper.TryFind<UiImage>($"RANK_mini/rank_icon{i + 1}");
            unlit[i] = mapper.TryFind<UiImage>($"RANK_mini/rank_off_icon{i + 1}");
        }
        label = mapper.TryFind<UiText>("RANK_mini/TEXT1");
        label.Write("RANK：");
    }

    public void SetActive(bool active) => block.Show(active);

    /// <param name="rankMax">The pips that are there, but for one.</param>
    public void Set(int rank, int rankMax)
    {
        for (var i = 0; i < Pips; i++)
        {
            lit[i]?.Object.Show(i < rank);
            unlit[i]?.Object.Show(i >= rank && i <= rankMax);
        }
    }

    public void HidePips() => Set(0, -1);

    public void Paint(Color color)
    {
        frame.Paint(color);
        label.Paint(color);
        for (var i = 0; i < Pips; i++)
        {
            lit[i].Paint(color);
            unlit[i].Paint(color);
        }
    }
}
