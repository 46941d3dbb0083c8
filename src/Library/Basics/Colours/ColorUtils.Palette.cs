using Engine;

namespace KZRA.Core;

/// <remarks>The palette is for developers' drawings and log lines; what players see has its colours in the theme.</remarks>
public static partial class ColorUtils
{
    public static readonly Color pink = Color.FromBytes(255, 105, 180);
    public static readonly Color orange = Color.FromBytes(255, 162, 0);
    public static readonly Color gold = Color.FromBytes(255, 208, 180);
    public static readonly Color lightPink = Color.FromBytes(255, 182, 193);
    public static readonly Color lightGreen = Color.FromBytes(11, 255, 111);
    public static readonly Color lightBlue = Color.FromBytes(127, 232, 255);
    public static readonly Color lightRed = Color.FromBytes(255, 89, 89);
    public static readonly Color niceBlue = Color.FromBytes(51, 153, 255);
    public static readonly Color assetPreviewBackground = Color.FromBytes(82, 82, 82);
}
