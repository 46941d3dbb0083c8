namespace Engine;

/// <summary>What all sources of sound share: the mixer, the clock they play by, and how much of the music may be heard.</summary>
public static class Sounds
{
    /// <summary>How long a clip keeps the music down.</summary>
    private const double HushSeconds = 1;

    [RunState] private static double _hushUntil;
    private static float _hush = 1;

    /// <summary>
    /// The way to the loudspeakers; whoever owns these brings it. Without one the game runs the same, unheard.
    /// </summary>
    [field: RunState] public static SoundMixer? Mixer { get; set; }

    /// <summary>The real time of all frames, in seconds. Unlike the wall clock it rests with the game.</summary>
    [field: RunState] internal static double Clock { get; private set; }

    /// <summary>The share of the music that stays beside what has just begun to sound.</summary>
    internal static float MusicShare => Clock < _hushUntil ? _hush : 1;

    internal static void Advance() => Clock += FrameTime.RealStep;

    internal static void HushMusic(float share) => (_hush, _hushUntil) = (share, Clock + HushSeconds);
}
