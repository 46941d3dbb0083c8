using Engine;

namespace OstrelExtra;

/// <summary>Moves one side of a mask at a time, so that bindings, events and clips can reveal what it covers.</summary>
public sealed class RectMask2DModifier : SceneComponent
{
    public enum PaddingSide { Left, Bottom, Right, Top }

    [Needed] public UiMask rectMask2D = null!;

    /// <summary>Sets how far before the mask's edge the visible part ends.</summary>
    public void SetPadding(PaddingSide side, float value)
    {
        Vector4 padding = rectMask2D.Padding;
        padding[(int)side] = value;
        rectMask2D.Padding = padding;
    }

    /// <summary>0 leaves everything visible from that side, 1 hides it all.</summary>
    public void SetPaddingNormalized(PaddingSide side, float normalizeValue)
    {
        Vector2 size = rectMask2D.UiRect!.Size;
        SetPadding(side, normalizeValue * MathF.Abs(side is PaddingSide.Left or PaddingSide.Right ? size.X : size.Y));
    }

    public void SetPaddingLeftNormalized(float normalizeValue) => SetPaddingNormalized(PaddingSide.Left, normalizeValue);
    public void SetPaddingBottomNormalized(float normalizeValue) => SetPaddingNormalized(PaddingSide.Bottom, normalizeValue);
    public void SetPaddingRightNormalized(float normalizeValue) => SetPaddingNormalized(PaddingSide.Right, normalizeValue);
    public void SetPaddingTopNormalized(float normalizeValue) => SetPaddingNormalized(PaddingSide.Top, normalizeValue);

    // 0 hides everything from that side, 1 reveals it all.

    public void SetPaddingLeftNormalizedInvert(float normalizeValue) => SetPaddingLeftNormalized(1 - normalizeValue);
    public void SetPaddingBottomNormalizedInvert(float normalizeValue) => SetPaddingBottomNormalized(1 - normalizeValue);
    public void SetPaddingRightNormalizedInvert(float normalizeValue) => SetPaddingRightNormalized(1 - normalizeValue);
    public void SetPaddingTopNormalizedInvert(float normalizeValue) => SetPaddingTopNormalized(1 - normalizeValue);
}
