using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The samples of one sound file. Length and loop are known at once; the file is read when it is first heard, on another thread.
/// All places count samples of one channel.
/// </summary>
public sealed class SoundRecording(string path, int length, int loopStart, int loopEnd)
{
    /// <summary>Samples a second, of all recordings.</summary>
    public const int Rate = 48000;
    private const int HeaderBytes = 44, ChannelsAt = 22, RateAt = 24, BitsAt = 34;

    private Task? _loading;
    private volatile short[]? _samples;

    public int Length { get; } = length;
    public int LoopStart { get; } = loopStart;
    public int LoopEnd { get; } = loopEnd;
    public double Seconds => (double)Length / Rate;

    /// <summary>1, or 2 with left and right in turns.</summary>
    public int Channels { get; private set; } = 1;

    /// <summary>Null until loaded.</summary>
    public short[]? Samples => _samples;

    /// <summary>Begins to read the file, unless that has happened.</summary>
    public Task Load() => _loading ??= Task.Run(Read);

    private void Read()
    {
        try
        {
            using FileStream file = File.OpenRead(path);
            Span<byte> header = stackalloc byte[HeaderBytes];
            file.ReadExactly(header);
            int channels = BitConverter.ToInt16(header[ChannelsAt..]);
            if (channels is not (1 or 2) || BitConverter.ToInt32(header[RateAt..]) != Rate || BitConverter.ToInt16(header[BitsAt..]) != 16)
                throw new InvalidDataException($"expected 16 bits at {Rate} Hz in one or two channels");
            short[] samples = new short[Length * channels];
            file.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
            Channels = channels;
            _samples = samples;
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"The sound {path} can not be read: {exception.Message}");
            // Silence in its place, so that whoever plays it comes to an end.
            _samples = new short[Length];
        }
    }
}
