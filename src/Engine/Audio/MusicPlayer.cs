namespace Engine;

/// <summary>
/// A source for music: its volume glides, makes room for what is more important, and in busy times it turns to the livelier piece.
/// </summary>
public sealed class MusicPlayer : SoundSource
{
    private const float FirstFade = 0.5f, Down = 0.3f, Up = 0.8f, Change = 2;

    /// <summary>Plays the clip's busy music instead, from the same place on.</summary>
    public bool IsBusy { get; set; }

    /// <summary>A loop begins in the middle of its sound.</summary>
    private protected override float FadeIn => FirstFade;

    private protected override float VolumeOf(Playback playback) => base.VolumeOf(playback) * Sounds.MusicShare;

    private protected override float GlideSeconds(bool louder) => louder ? Up : Down;

    protected internal override void OnLateUpdate()
    {
        if (Main is { IsOver: false } main && Clip is { Busy: { } busy } calm && main.Clip == (IsBusy ? calm : busy))
            TurnTo(IsBusy ? busy : calm, main);
        base.OnLateUpdate();
    }

    private void TurnTo(SoundClip clip, Playback from)
    {
        Main = new(clip, from.Position, Loop);
        Let(Main, Change, from);
        from.Voice?.End(Change);
    }
}
