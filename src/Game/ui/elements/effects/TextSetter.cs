/*
 * Puts one of two captions from the template into the text on the same object, picked by
 * gameSystem.japan on start. SetText and its two shortcuts pick again later; nothing here follows
 * the language by itself.
 */
using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Writes a text in the game's language.</summary>
public sealed class TextSetter : Component
{
    public string Jpn { get; set; } = "";

    public string Eng { get; set; } = "";

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<TextSetter>(nameof(TextSetter));

    protected override void OnStart() => SetText(gameSystem.japan);

    public void SetText(bool isJapanese)
    {
        // An object without a UiText is left alone.
        if (Object.Get<UiText>() is { } text)
            text.Text = isJapanese ? Jpn : Eng;
    }

    public void SetJPN() => SetText(true);

    public void SetENG() => SetText(false);
}
