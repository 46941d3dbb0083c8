using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A sound by name, in one or more recordings that take turns.</summary>
public sealed class SoundClip : AuthoredAsset, IFromText<SoundClip>
{
    private readonly SoundRecording[] _recordings;
    private readonly VersionPicker _picker;

    public SoundClip(string name, params SoundRecording[] recordings)
    {
        Name = name;
        _recordings = recordings;
        _picker = new(recordings.Length);
    }

    /// <summary>In seconds; that of the longest version.</summary>
    public float Length => (float)_recordings.Max(r => r.Seconds);

    /// <summary>Where the part begins that a looping source repeats, in seconds.</summary>
    public float LoopStart => (float)_recordings[0].LoopStart / SoundRecording.Rate;

    /// <summary>Where a looping source jumps back. What follows is heard only when it plays on from there: a machine winds down.</summary>
    public float LoopEnd => (float)_recordings[0].LoopEnd / SoundRecording.Rate;

    /// <summary>Its place in the mixture of all sounds, 0 to 1; every source is that much quieter while it plays this clip.</summary>
    public float Mix { get; init; } = 1;

    /// <summary>The share of the music that stays while this clip begins.</summary>
    public float Hush { get; init; } = 1;

    /// <summary>Music that takes over from this one in busy times; of the same length, so that they can change at any place.</summary>
    public SoundClip? Busy { get; internal set; }

    /// <summary>Written as its name.</summary>
    static bool IFromText<SoundClip>.TryRead(FieldText from, [MaybeNullWhen(false)] out SoundClip value)
    {
        value = SoundLibrary.Find(from.Text);
        return value != null || from.Unknown("a sound", from.Text, SoundLibrary.Names);
    }

    internal SoundRecording NextRecording() => _recordings[_picker.Next()];
}
