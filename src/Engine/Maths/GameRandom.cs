namespace Engine;

/// <summary>The shared source of chance. The same seed gives the same run.</summary>
public static class GameRandom
{
    private static ulong _state;

    static GameRandom()
    {
        Seed((int)DateTime.UtcNow.Ticks);
        RunReset.Register(() => Seed((int)DateTime.UtcNow.Ticks));
    }

    public static void Seed(int seed) => _state = (ulong)(uint)seed * 0x9E3779B97F4A7C15 + 1;

    private static uint Next()
    {
        // SplitMix64.
        ulong z = _state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return (uint)((z ^ z >> 31) >> 32);
    }

    /// <summary>0 to 1, both possible.</summary>
    public static float Value => (Next() >> 8) / (float)0xFFFFFF;

    /// <summary>Draws a number between two ends; both are possible.</summary>
    public static float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>The upper end is not possible, unless it is the lower one too.</summary>
    public static int Range(int min, int max)
    {
        if (max == min) return min;
        if (max < min) (min, max) = (max + 1, min + 1);
        return (int)(min + (long)((ulong)Next() * (ulong)((long)max - min) >> 32));
    }

    public static Vector2 InsideUnitDisc
    {
        get
        {
            var (sine, cosine) = MathF.SinCos(Range(0, MathF.Tau));
            return new Vector2(cosine, sine) * MathF.Sqrt(Value);
        }
    }

    public static Vector3 OnUnitSphere
    {
        get
        {
            float z = Range(-1f, 1f), radius = MathF.Sqrt(1 - z * z);
            var (sine, cosine) = MathF.SinCos(Range(0, MathF.Tau));
            return new(cosine * radius, sine * radius, z);
        }
    }

    public static Vector3 InsideUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    /// <summary>Smooth noise of the plane, 0 to 1, about 0.5 at whole numbers. The same in every run.</summary>
    public static float Noise(float x, float y)
    {
        int cellX = (int)MathF.Floor(x), cellY = (int)MathF.Floor(y);
        x -= cellX;
        y -= cellY;
        float u = Fade(x), v = Fade(y);
        float lower = Mix(Slope(cellX, cellY, x, y), Slope(cellX + 1, cellY, x - 1, y), u);
        float upper = Mix(Slope(cellX, cellY + 1, x, y - 1), Slope(cellX + 1, cellY + 1, x - 1, y - 1), u);
        return Math.Clamp(0.5f + Mix(lower, upper, v) * 0.7071f, 0, 1);

        static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);
        static float Mix(float a, float b, float t) => a + (b - a) * t;

        static float Slope(int cellX, int cellY, float x, float y)
        {
            uint hash = (uint)cellX * 0x8DA6B343 ^ (uint)cellY * 0xD8163841;
            hash = (hash ^ hash >> 13) * 0x5BD1E995;
            var (sine, cosine) = MathF.SinCos((hash ^ hash >> 15) * (MathF.Tau / uint.MaxValue));
            return x * cosine + y * sine;
        }
    }
}
