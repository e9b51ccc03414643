using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Tells on a button which key or button of the pad does the same, whichever of the two is in use: where the cursor does not reach it, or its key is quicker.</summary>
public sealed class KeySign : Component
{
    const float Margin = 5;

    PadButton button;
    SceneObject sign = null!;
    UiText text = null!;

    /// <param name="button">The pad's, by its usual meaning.</param>
    public static void Put(SceneObject onto, PadButton button)
    {
        if (onto.Get<KeySign>() is { } there)
            there.button = button;
        else if (uGUIObject.Templates?.Create("KeySign", onto) is { } made)
        {
            var added = onto.Add<KeySign>();
            (added.button, added.sign, added.text) = (button, made, UiMapper.Of(made).Get<UiText>("sign/TEXT1"));
            added.Show();
        }
    }

    void Show()
    {
        var key = Glb.Wk.game_system.KeyInHand(button);
        sign.Active = key != null;
        if (key == null)
            return;
        text.Text = key;
        sign.Children[0].Get<UiRect>()!.SetSize(text.RenderedSize.X + 2 * Margin, null);
    }

    protected override void OnFrame() => Show();
}
