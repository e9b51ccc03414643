/*
 * Gives the text on the same object one of two outline widths that the template holds, picked by
 * gameSystem.japan on start. That choice is not watched afterwards, so a later change of language
 * needs a call of SetMaterial.
 */
using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Letters of some languages need a stronger outline than others.</summary>
public sealed class EffectTextMaterialSetter : Component
{
    /// <summary>Widths of the outline.</summary>
    public float Jpn { get; set; }

    public float Eng { get; set; }

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<EffectTextMaterialSetter>(nameof(EffectTextMaterialSetter));

    protected override void OnStart() => SetMaterial(gameSystem.japan);

    /// <summary>
    /// Without a UiText on the object the assignment is skipped.
    /// </summary>
    public void SetMaterial(bool isJapanese) => Object.Get<UiText>()?.OutlineWidth = isJapanese ? Jpn : Eng;

    public void SetJPN() => SetMaterial(true);

    public void SetENG() => SetMaterial(false);
}
