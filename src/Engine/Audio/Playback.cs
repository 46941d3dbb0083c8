namespace Engine;

/// <summary>One start of a clip as the game's clock sees it: where it stands and whether it is over, heard or not.</summary>
internal sealed class Playback
{
    private readonly SoundRecording _recording;
    private double _begin, _beganAt;
    private bool _loops;

    /// <param name="share">How loud it is beside other sounds of its source.</param>
    public Playback(SoundClip clip, double position, bool loops, float share = 1)
    {
        Clip = clip;
        Share = share;
        _recording = clip.NextRecording();
        _begin = Math.Clamp(position, 0, _recording.Seconds);
        _beganAt = Sounds.Clock;
        _loops = loops;
    }

    public SoundClip Clip { get; }
    public float Share { get; }

    /// <summary>Null until it is let be heard, or without a mixer.</summary>
    public SoundVoice? Voice { get; private set; }

    public bool IsOver => !_loops && Elapsed >= _recording.Seconds;

    public bool Loops
    {
        set
        {
            if (_loops == value) return;
            (_begin, _beganAt) = (Position, Sounds.Clock);
            _loops = value;
            Voice?.Loops = value;
        }
    }

    /// <summary>In seconds; follows the same rule as the voice.</summary>
    public double Position
    {
        get
        {
            if (!_loops) return Math.Min(Elapsed, _recording.Seconds);
            double start = (double)_recording.LoopStart / SoundRecording.Rate, end = (double)_recording.LoopEnd / SoundRecording.Rate;
            double turn = _begin < end ? end : _recording.Seconds;
            return Elapsed < turn ? Elapsed : start + (Elapsed - turn) % (end - start);
        }
    }

    private double Elapsed => _begin + Sounds.Clock - _beganAt;

    public void LetBeHeard(float volume, float fadeIn, Playback? beside = null)
    {
        if (Sounds.Mixer is not { } mixer) return;
        Voice = new(_recording, _begin, _loops, volume, fadeIn, beside?.Voice);
        mixer.Play(Voice);
    }
}
