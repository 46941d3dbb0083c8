using Varrow;

/// <summary>What the player hears.</summary>
public sealed class SettingsPopup : Popup
{
    public bool MusicEnabled { get => Settings.MusicEnabled; set => Settings.MusicEnabled.Value = value; }

    public bool SfxEnabled { get => Settings.SfxEnabled; set => Settings.SfxEnabled.Value = value; }

    public float MusicVolume { get => Settings.MusicVolume; set => Settings.MusicVolume.Value = value; }

    public float SfxVolume { get => Settings.SfxVolume; set => Settings.SfxVolume.Value = value; }

    public void ShowLanguages() => GetInParents<AbstractPopupController>()?.Show<LanguagePopup>();

    public void ShowQuit() => GetInParents<AbstractPopupController>()?.Show<QuitGamePopup>();

    public void ShowDeleteAccount() => GetInParents<AbstractPopupController>()?.Show<DeleteAccountPopup>();

    public string Version => Settings.VersionString;
}
