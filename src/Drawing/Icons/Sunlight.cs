using Engine;

namespace Drawing;

/// <summary>The colours of a model's faces in the game's morning sun, without shadows.</summary>
internal static class Sunlight
{
    private const float Gamma = 2.2f, Exposure = 0.8f, Ambience = 0.92f;

    /// <summary>Things near the ground are a little darker than tall ones.</summary>
    private const float NearGround = 0.9f;

    private static readonly Vector3 ToSun = new Vector3(-0.62f, 1.15f, 0.42f).Normalized;
    private static readonly Vector3 Sun = new Vector3(1, 0.87f, 0.66f) * 2.05f;
    private static readonly Vector3 Sky = new(0.50f, 0.62f, 0.86f), Ground = new(0.52f, 0.42f, 0.36f);

    public static Color On(Color color, Vector3 normal)
    {
        Vector3 light = Vector3.Lerp(Ground, Sky, normal.Y / 2 + 0.5f) * Ambience + Sun * Math.Max(Vector3.Dot(normal, ToSun), 0);
        return new(Shown(color.R, light.X), Shown(color.G, light.Y), Shown(color.B, light.Z), color.A);
    }

    private static float Shown(float channel, float light)
    {
        float c = MathF.Pow(channel, Gamma) * NearGround * light * Exposure;
        c *= (1 + 0.16f * c) / (1 + 0.42f * c);
        return Math.Min(MathF.Pow(c, 1 / Gamma), 1);
    }
}
