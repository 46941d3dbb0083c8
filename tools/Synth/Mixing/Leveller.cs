namespace Synth;

/// <summary>Brings a sound to its loudness. Peaks above the knee are rounded, never cut.</summary>
internal static class Leveller
{
    /// <summary>No sample ever gets above this: -2 dB.</summary>
    public const double Ceiling = 0.8;
    private const double Knee = 0.55;
    /// <summary>How far the rounding may press a peak together; sharper sounds stay quieter than asked.</summary>
    private const double Squeeze = 1.6;

    public static float[][] Level(float[][] sound, Piece piece)
    {
        double most = Ceiling * Squeeze / sound.Max(channel => channel.Max(Math.Abs)), gain = 1;
        float[][] result = sound;
        // Rounding takes some loudness away again, so it needs a few rounds.
        for (int i = 0; i < 4; i++)
        {
            gain = Math.Min(most, gain * Math.Pow(10, (piece.Settings.Loudness - Measure(result, piece)) / 20));
            result = [.. sound.Select(channel => Array.ConvertAll(channel, x => Round(x * gain)))];
            if (gain == most || piece.IsMusic) break;
        }
        return result;
    }

    /// <summary>Loops count as a whole, machines without start-up and wind-down; effects by their loudest moment.</summary>
    public static double Measure(float[][] sound, Piece piece)
    {
        if (piece.Settings.Run is not { } run) return piece.IsMusic ? Loudness.Whole(sound) : Loudness.Loudest(sound);
        return Loudness.Whole([sound[0][run.FirstSample..(run.FirstSample + run.LoopSamples)]]);
    }

    private static float Round(double x)
    {
        double size = Math.Abs(x), room = Ceiling - Knee;
        return (float)(size <= Knee ? x : Math.Sign(x) * (Knee + room * Math.Tanh((size - Knee) / room)));
    }
}
