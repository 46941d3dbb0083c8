using Varrow;
using Varrow.Scripts.SoundManager;
using Varrow.Server;

/// <summary>Lets the library reach the running game.</summary>
public class GameSurroundings : Surroundings
{
    /// <summary>How loud the music is while a popup is open, from 0 to 1.</summary>
    private const float MusicShare = 0.2f;

    public override bool HasInterface => !GameplayVariables.Instance.IsNonUITestEnvironment;

    public override string ServerAddress => Api.URL_Public.TrimEnd('/');

    public override string CountryCode => Api.CountryCode ?? "";

    public override void FollowPlayer(Action listener, bool follow)
    {
        if (follow) GameplayVariables.Instance.OnActiveWorldChanged += listener;
        else GameplayVariables.Instance.OnActiveWorldChanged -= listener;
    }

    public override void PlayButtonSound() => SoundManager.Play(AudioClipLocatorEnum.Button);

    public override void OnPopupBeginShow(Popup popup, bool animated)
    {
        SoundManager.Instance?.RequestMusicVolume(popup, MusicShare);
        if (animated) SoundManager.Play(AudioClipLocatorEnum.Popup);
        UniversalActionManager.Instance?.Broadcast(new PopupBeginShowAction(popup));
    }

    public override void OnPopupBeginDismiss(Popup popup) => SoundManager.Instance?.ReleaseMusicVolume(popup);

    public override void OnPopupDismissed(Popup popup) => UniversalActionManager.Instance?.Broadcast(new PopupDismissedAction(popup));

    public override void CoverWorld(Popup popup, bool covers)
    {
        if (covers) GameplayVariables.Instance.RegisterFullscreenOverlay(popup);
        else GameplayVariables.Instance.UnregisterFullscreenOverlay(popup);
    }
}
