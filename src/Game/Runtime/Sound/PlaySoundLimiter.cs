using Engine;

/// <summary>
/// Keeps short sounds from piling up where many machines make the same one: for a moment after it began, only a source
/// nearer to the player may begin it again, and silences the other.
/// </summary>
public sealed class PlaySoundLimiter
{
    /// <summary>In seconds; longer sounds are not limited.</summary>
    private const float LongestLimited = 2;

    [RunState] private static PlaySoundLimiter? _instance;

    private readonly Dictionary<SoundClip, (double Until, SoundSource Source)> _lastPlays = [];

    private PlaySoundLimiter() { }

    public static PlaySoundLimiter Instance => _instance ??= new();

    /// <summary>Whether the source may begin now. If so, it must: the one before it is silent already.</summary>
    /// <param name="rest">The seconds in which only a nearer source may play the clip again.</param>
    public bool CheckPlayable(SoundSource source, float rest = 0)
    {
        if (source.Clip.OrNull() is not { } clip) return false;
        if (clip.Length > LongestLimited) return true;
        if (_lastPlays.TryGetValue(clip, out (double Until, SoundSource Source) last) && FrameTime.Seconds <= last.Until)
        {
            if (!IsSourceCloserThanLastOne(source)) return false;
            last.Source.OrNull()?.Stop();
        }
        _lastPlays[clip] = (FrameTime.Seconds + Math.Max(rest, GetHardCodeIntervalLimit(clip.Length)), source);
        return true;
    }

    public void ClearAll() => _lastPlays.Clear();

    /// <summary>For how long a sound is limited after it began, in seconds.</summary>
    public static float GetHardCodeIntervalLimit(float clipLength) => clipLength < 0.1f ? clipLength : clipLength < 0.5f ? 0.1f : 0.5f;

    /// <summary>Whether the source is closer than the last one that played its clip; true if there is none any more.</summary>
    public bool IsSourceCloserThanLastOne(SoundSource source) =>
        !_lastPlays.TryGetValue(source.Clip!, out (double Until, SoundSource Source) last) || !last.Source.Exists()
        || DistanceToListener(source.Transform.Position) < DistanceToListener(last.Source.Transform.Position);

    /// <summary>Squared; −1 while nobody looks at a world.</summary>
    public static float DistanceToListener(Vector3 position)
    {
        if (GameplayVariables.Instance.ActiveWorldCam.OrNull() is not { } camera) return -1;
        return (position - (camera.normalAudio.OrNull()?.Transform.Position ?? Vector3.Zero)).LengthSquared;
    }
}
