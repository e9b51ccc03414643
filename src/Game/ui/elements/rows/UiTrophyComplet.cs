using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A trophy where all of the row is its button.</summary>
public sealed class UiTrophyComplet : UiTrophy
{
    public UiTrophyComplet() { }

    public UiTrophyComplet(UiMapper mapper) : base(mapper) { }

    private protected override (string Parts, SceneObject Button) Place => ("./", Root);
}
