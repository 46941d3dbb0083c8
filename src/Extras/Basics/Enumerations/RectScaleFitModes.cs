/*
 * Divides the container's size by the target's, axis by axis, and lets the mode choose one factor
 * for both axes or keep the two apart; the rectangle overload feeds its sizes into the vector one.
 */
using Engine;

namespace KZRA.Core;

/// <summary>How one rectangle is scaled to fit another.</summary>
public enum RectScaleFitModes
{
    FitInside = 0,
    FitOutside = 1,
    FitInsideScaleDownOnly = 2,
    Stretch = 10,
}

public static class RectScaleFitModesUtils
{
    /// <summary>A side without length keeps the scale 1.</summary>
    public static Vector2 CalculateScale(this RectScaleFitModes scaleMode, Vector2 containerSize, Vector2 targetSize)
    {
        Vector2 ratio = containerSize / targetSize;
        float smaller = MathF.Min(ratio.X, ratio.Y);
        // A container of 200 by 100 and a target of 100 by 100 have the ratio (2, 1): inside gives
        // 1, outside 2, stretch (2, 1).
        Vector2 scale = scaleMode switch
        {
            RectScaleFitModes.FitInside => Vector2.One * smaller,
            RectScaleFitModes.FitOutside => Vector2.One * MathF.Max(ratio.X, ratio.Y),
            RectScaleFitModes.FitInsideScaleDownOnly => Vector2.One * MathF.Min(smaller, 1),
            RectScaleFitModes.Stretch => ratio,
            _ => Vector2.One,
        };
        // Zero, infinite and NaN factors become 1, so dividing by a side of 0 can't spoil the
        // result.
        return new(float.IsNormal(scale.X) ? scale.X : 1, float.IsNormal(scale.Y) ? scale.Y : 1);
    }

    /// <summary>The target's scale along z stays.</summary>
    public static Vector3 CalculateScale(this RectScaleFitModes scaleMode, UiRect container, UiRect scaleTarget)
    {
        Vector2 scale = scaleMode.CalculateScale(container.Size, scaleTarget.Size);
        return new(scale.X, scale.Y, scaleTarget.LocalScale.Z);
    }
}
