using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>A part of a description panel with the button that settles what the list has gathered. The button begins greyed.</summary>
public abstract class ElementDescriptionBuyParts
{
    const string PATH_BUTTON = "do_it_sc_button";

    private protected ElementDescriptionBuyParts(UiMapper mapper)
    {
        GetBuyButton = new UiButtonExt(mapper.Get(PATH_BUTTON), 0, mapper.GetMapper(PATH_BUTTON));
        SetGrayDownButton(true);
    }

    public UiButtonExt GetBuyButton { get; }

    public void SetButtonText(string text) => GetBuyButton.SetTextAll(text);

    public void SetGrayDownButton(bool isGray) => GetBuyButton.SetGrayDown(isGray);

    public void SetOnClickListener(Action<int> action) => GetBuyButton.SetOnClickListener(action);
}
