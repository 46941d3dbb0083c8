using Engine;
using OstrelExtra.Composition;

/// <summary>Turns to the livelier music while any of its conditions holds.</summary>
public sealed class BusyMusic : SceneComponent
{
    public List<BoolCSO> when = [];

    protected override void OnEnabled()
    {
        foreach (BoolCSO condition in when) this.Listen(condition, Apply);
        Apply();
    }

    protected override void OnDisabled() => SetBusy(false);

    private void Apply() => SetBusy(when.Exists(static condition => condition.Value));

    private static void SetBusy(bool isBusy)
    {
        if (SoundManager.Instance?.music is MusicPlayer player) player.IsBusy = isBusy;
    }
}
