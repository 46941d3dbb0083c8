/*
 * Listens to its conditions while enabled and tells the music player whether one of them holds.
 * OnChanged compares the state before and after, so the fanfare sounds on the step from calm to
 * busy, while enabling applies the state silently.
 */
using Engine;
using OstrelExtra.Composition;
using Varrow.Scripts.SoundManager;

/// <summary>While any of its conditions holds, the music is livelier; a fanfare tells when that begins.</summary>
public sealed class BusyMusic : SceneComponent
{
    public List<BoolCSO> when = [];

    private bool _isBusy;

    protected override void OnEnabled()
    {
        foreach (BoolCSO condition in when) this.Listen(condition, OnChanged);
        Apply();
    }

    /// <summary>
    /// Otherwise the music would stay lively without this component.
    /// </summary>
    protected override void OnDisabled() => SetBusy(false);

    private void OnChanged()
    {
        bool wasBusy = _isBusy;
        Apply();
        if (_isBusy && !wasBusy) SoundManager.Play(AudioClipLocatorEnum.PowerupSuccess);
    }

    private void Apply() => SetBusy(when.Exists(static condition => condition.Value));

    private void SetBusy(bool isBusy)
    {
        _isBusy = isBusy;
        if (SoundManager.Instance?.music is MusicPlayer player) player.IsBusy = isBusy;
    }
}
