namespace RoREZ.Utility;

/// <summary>Something that is, at its heart, a button.</summary>
public interface IUiButton
{
    UiButton GetUibutton();
}
