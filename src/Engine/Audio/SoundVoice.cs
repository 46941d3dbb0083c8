namespace Engine;

/// <summary>
/// One recording on its way to the loudspeakers. The game's thread says where it should get, the audio thread gets it there, sample
/// by sample, and neither waits for the other.
/// </summary>
public sealed class SoundVoice
{
    private sealed record Goal(float Volume, float Seconds, bool Ends);

    private readonly SoundRecording _recording;
    private volatile Goal _goal;
    private volatile bool _loops;

    // The rest belongs to the audio thread.
    private SoundVoice? _beside;
    private Goal? _heading;
    private float _volume, _change;
    private int _at;

    /// <param name="position">In seconds.</param>
    /// <param name="fadeIn">Seconds until it has its volume.</param>
    /// <param name="beside">A voice whose place it takes over, to the sample; the position does not count then.</param>
    public SoundVoice(SoundRecording recording, double position, bool loops, float volume, float fadeIn, SoundVoice? beside = null)
    {
        _recording = recording;
        _at = Math.Clamp((int)(position * SoundRecording.Rate), 0, recording.Length - 1);
        _loops = loops;
        _goal = new(volume, fadeIn, false);
        _volume = fadeIn > 0 ? 0 : volume;
        _beside = beside;
        recording.Load();
    }

    /// <summary>The volume that the voice is moving to; <see cref="Glide"/> changes it.</summary>
    public float Volume => _goal.Volume;

    /// <summary>Whether it jumps back to the start of the recording's loop when it reaches its end.</summary>
    public bool Loops { set => _loops = value; }

    /// <summary>It begins with a machine's start-up, which leads into a loop.</summary>
    internal bool IsStartingMachine => _at == 0 && _recording.LoopStart > 0;

    /// <summary>The next voice in the mixer's list.</summary>
    internal SoundVoice? Next { get; set; }

    public void Glide(float volume, float seconds)
    {
        if (!_goal.Ends) _goal = new(volume, seconds, false);
    }

    public void End(float seconds) => _goal = new(0, seconds, true);

    /// <summary>Delays the beginning. To be called before the voice is given to a mixer.</summary>
    internal void Delay(double seconds) => _at = -(int)(seconds * SoundRecording.Rate);

    /// <summary>Finds its place beside another voice. The mixer asks all voices before it moves any.</summary>
    internal void TakePlace()
    {
        if (_beside == null || _recording.Samples == null) return;
        _at = Math.Min(_beside._at, _recording.Length - 1);
        _beside = null;
    }

    /// <summary>Adds its next samples to a buffer of left and right in turns. False when nothing will follow.</summary>
    internal bool Mix(Span<float> buffer)
    {
        if (_recording.Samples is not { } samples) return true;
        Goal goal = _goal;
        if (goal != _heading)
        {
            _heading = goal;
            _change = (goal.Volume - _volume) / Math.Max(1, goal.Seconds * SoundRecording.Rate);
        }
        bool loops = _loops;
        int channels = _recording.Channels, turn = loops && _at < _recording.LoopEnd ? _recording.LoopEnd : _recording.Length;
        for (int n = 0; n < buffer.Length; n += 2)
        {
            _volume = _change > 0 ? Math.Min(goal.Volume, _volume + _change) : Math.Max(goal.Volume, _volume + _change);
            if (_at >= 0)
            {
                int from = _at * channels;
                buffer[n] += samples[from] * _volume / short.MaxValue;
                buffer[n + 1] += samples[from + channels - 1] * _volume / short.MaxValue;
            }
            if (++_at < turn) continue;
            if (!loops) return false;
            _at = _recording.LoopStart;
            turn = _recording.LoopEnd;
        }
        return !goal.Ends || _volume > 0;
    }
}
