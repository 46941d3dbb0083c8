/*
 * Converts between float channels and the bytes of a WAV file. Pack writes a header of 44 bytes,
 * then the samples interleaved by channel. Unpack relies on exactly that layout and searches for
 * no chunks, so both must change together.
 */
namespace Synth;

/// <summary>WAV files of 16 bits.</summary>
internal static class Wave
{
    /// <summary>Samples a second, of everything here.</summary>
    public const int Rate = 48000;

    public static byte[] Pack(float[][] sound)
    {
        // The first channel sets the length for all. One second of stereo gives 192000 bytes.
        int channels = sound.Length, bytes = sound[0].Length * channels * 2;
        var packed = new MemoryStream(44 + bytes);
        using var file = new BinaryWriter(packed);
        file.Write("RIFF"u8);
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels);
        file.Write(Rate);
        file.Write(Rate * channels * 2);
        file.Write((short)(channels * 2));
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
        // Clamping comes first, as louder samples would not fit into 16 bits.
        for (int n = 0; n < sound[0].Length; n++)
            foreach (float[] channel in sound) file.Write((short)Math.Round(Math.Clamp(channel[n], -1, 1) * 32767));
        return packed.ToArray();
    }

    /// <summary>The opposite of <see cref="Pack"/>.</summary>
    public static float[][] Unpack(byte[] file)
    {
        int channels = file[22];
        float[][] sound = [.. Enumerable.Range(0, channels).Select(_ => new float[(file.Length - 44) / 2 / channels])];
        for (int n = 0; n < sound[0].Length; n++)
            for (int c = 0; c < channels; c++) sound[c][n] = BitConverter.ToInt16(file, 44 + 2 * (n * channels + c)) / 32767f;
        return sound;
    }
}
