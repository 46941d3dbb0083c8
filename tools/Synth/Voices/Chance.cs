namespace Synth;

/// <summary>Chance that always falls the same way: the n-th number of a seed.</summary>
internal static class Chance
{
    public static uint Hash(uint seed, int n)
    {
        uint x = seed * 0x9E3779B1u + (uint)n * 0x85EBCA6Bu + 0x27D4EB2Fu;
        x = (x ^ x >> 15) * 0x2C1B3C6Du;
        x = (x ^ x >> 12) * 0x297A2D39u;
        return x ^ x >> 15;
    }

    public static uint Seed(string text) => text.Aggregate(2166136261u, (hash, letter) => (hash ^ letter) * 16777619u);

    /// <summary>From 0 to 1.</summary>
    public static double Share(uint seed, int n) => Hash(seed, n) / 4294967296.0;

    /// <summary>From -1 to 1.</summary>
    public static double Signed(uint seed, int n) => 2 * Share(seed, n) - 1;
}
