using SkiaSharp;

namespace Drawing;

/// <summary>Draws an image in nine pieces, so that some of it keeps its size while the rest stretches.</summary>
internal static class NineSlices
{
    /// <param name="fromX">Four lines across the image. Those of the other spans lie in the same order.</param>
    public static void DrawSlices(this SKCanvas canvas, SKImage image, ReadOnlySpan<float> fromX, ReadOnlySpan<float> fromY,
        ReadOnlySpan<float> toX, ReadOnlySpan<float> toY, SKSamplingOptions sampling, SKPaint paint)
    {
        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 3; x++)
            {
                SKRect from = new(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]), to = new(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                bool isEmpty = from.Width <= 0 || from.Height <= 0 || to.Width <= 0 || to.Height <= 0;
                if (!isEmpty && !canvas.QuickReject(to)) canvas.DrawImage(image, from, to, sampling, paint);
            }
        }
    }
}
