using Engine;

namespace KZRA.Core;

public static class ColorExtensions
{
    /// <summary>Whether two colours look the same on a screen, with its 256 steps for each channel.</summary>
    public static bool Color32Equals(this Color c1, Color c2, bool withAlpha = true) =>
        Color.Byte(c1.R) == Color.Byte(c2.R) && Color.Byte(c1.G) == Color.Byte(c2.G) && Color.Byte(c1.B) == Color.Byte(c2.B)
        && (!withAlpha || Color.Byte(c1.A) == Color.Byte(c2.A));

    public static Color SetAlpha(this Color c, float a) => c.WithAlpha(a);
}
