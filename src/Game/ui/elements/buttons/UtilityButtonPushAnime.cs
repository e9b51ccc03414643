using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>Whether a button gives way under the finger. Buttons that never do are left alone.</summary>
public sealed class UtilityButtonPushAnime(UiButtonPart? button)
{
    readonly ButtonAnimePushMove? m_buttonAnimePushComponent = button?.Object.Get<ButtonAnimePushMove>();

    public void SetPushAnimeActive(bool active)
    {
        if (m_buttonAnimePushComponent != null)
            m_buttonAnimePushComponent.isStopAnime = !active;
    }
}
