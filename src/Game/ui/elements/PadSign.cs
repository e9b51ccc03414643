using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Tells on a button that the cursor does not reach which one of the pad does the same. It is there while a pad is in use.</summary>
public sealed class PadSign : Component
{
    const float Margin = 5;

    PadButton button;
    SceneObject sign = null!;
    UiText text = null!;

    /// <param name="button">By its usual meaning.</param>
    public static void Put(SceneObject onto, PadButton button)
    {
        if (onto.Get<PadSign>() is { } there)
            there.button = button;
        else if (uGUIObject.Templates?.Create("PadSign", onto) is { } made)
        {
            var added = onto.Add<PadSign>();
            (added.button, added.sign, added.text) = (button, made, UiMapper.Of(made).Get<UiText>("sign/TEXT1"));
            added.Show();
        }
    }

    void Show()
    {
        sign.Active = Runtime.Current.Input.IsPadLeading;
        if (!sign.Active)
            return;
        text.Text = PadAssignment.NameOf(button);
        sign.Children[0].Get<UiRect>()!.SetSize(text.RenderedSize.X + 2 * Margin, null);
    }

    protected override void OnFrame() => Show();
}
