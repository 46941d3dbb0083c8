using Engine;

namespace Player.Graphics;

/// <summary>New pictures that an old one stands in for are drawn step by step.</summary>
internal static class Leisure
{
    /// <summary>Frames that took longer have no time for more than one step.</summary>
    private const double QuickSeconds = 0.02;

    /// <summary>How many steps are taken in this frame.</summary>
    public static int Steps => FrameTime.RealStep < QuickSeconds ? 2 : 1;
}
