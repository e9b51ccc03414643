using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// The enemies in a row, in the order of their turns: their elements, how much HP they have left, and who has announced a blow. It stands
/// above the lists that hide the field, so that one sees whom one is about to strike.
/// </summary>
public sealed class UiFoes : UiElementsBase
{
    /// <summary>An enemy with his bar.</summary>
    sealed class Foe : UiElementsBase
    {
        public UiQueIcon Icon { get; private set; } = null!;

        public UiImage Health { get; private set; } = null!;

        protected override void OtherInit() => (Icon, Health) = (new UiQueIcon(Mapper), GetImage("health"));
    }

    const int Most = 9;
    const float Step = 66;

    List<Foe> foes = [];

    protected override void OtherInit() => foes = ViewBase.CreateLayout<Foe>(Mapper, "foe", Most);

    public void SetEnemy(int index, gameSystem.EnemyMark mark)
    {
        if ((uint)index < (uint)foes.Count)
            foes[index].Icon.Show(mark.Icon, mark.Zoku, mark.OwnPicture);
    }

    /// <summary>In every frame in which a list is open.</summary>
    public void Show()
    {
        foreach (var foe in foes)
            foe.Root.Active = false;
        var count = 0;
        var turns = Bridge.Battle.ActQueTblData; // the last one first
        foreach (var fighter in turns)
            count += fighter >= Bridge.app.btl_ply_max ? 1 : 0;
        if (count == 0)
            return;
        var width = Root.Get<UiRect>()!.Width - foes[0].Icon.Rect.Width;
        var step = Math.Min(Step, width / Math.Max(count - 1, 1));
        for (var (i, place) = (turns.Count - 1, 0); i >= 0; i--)
        {
            var enemy = turns[i] - Bridge.app.btl_ply_max;
            if ((uint)enemy >= (uint)foes.Count)
                continue;
            var foe = foes[enemy];
            foe.Root.Active = true;
            foe.Icon.Rect.AnchoredPosition = foe.Icon.Rect.AnchoredPosition with { X = step * (place++ - (count - 1) / 2f) };
            foe.Icon.HeavyBlow?.Active = Bridge.AnnouncesBlow(turns[i]);
            foe.Health.Fill = UiGaugeImage.Share(Bridge.Battle.ShownHpOfEnemy(turns[i]), Bridge.app.btl_chr_hp_max[turns[i]]);
        }
    }
}
