using Engine;
using Varrow.Scripts.SoundManager;

/// <summary>Lets events play one of the game's sounds.</summary>
public sealed class SfxPlayer : SceneComponent
{
    [RunState] private static readonly Dictionary<SoundClip, int> LastPlayedFrames = [];

    public AudioClipLocatorEnum audioClipLocatorEnum;

    /// <summary>Stays silent if another player has begun the same sound in this frame.</summary>
    public bool preventSimultaneous;

    /// <summary>The seconds after a sound in which the player stays silent.</summary>
    public float pause;

    private double _silentUntil;

    /// <summary>The frame in which a clip was last played by any of these players.</summary>
    public static IReadOnlyDictionary<SoundClip, int> LastPlayedFrame => LastPlayedFrames;

    public void Play()
    {
        if (SoundManager.Instance?.TryGetAudioClip(audioClipLocatorEnum) is not { } clip) return;
        if (FrameTime.RealSeconds < _silentUntil) return;
        if (preventSimultaneous && LastPlayedFrames.GetValueOrDefault(clip) >= FrameTime.Frame) return;
        _silentUntil = FrameTime.RealSeconds + pause;
        SoundManager.Instance.PlaySfx(clip);
        LastPlayedFrames[clip] = FrameTime.Frame;
    }
}
