using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Drawing;

/// <summary>The lines of a picture: wherever its colours change. With the drawing library's filters, one would take longer than a frame.</summary>
internal static class PixelLines
{
    private const float Strength = 5;

    /// <summary>White everywhere, as dense as a pixel has more of each colour than those around it.</summary>
    public static SKImage Of(SKImage image)
    {
        using SKPixmap pixels = image.PeekPixels();
        ReadOnlySpan<uint> from = pixels.GetPixelSpan<uint>();
        // With clear pixels around them, those at the edges need no care.
        int width = image.Width, row = width + 2;
        Vector3[] colors = ArrayPool<Vector3>.Shared.Rent(row * (image.Height + 2));
        Array.Clear(colors);
        for (int i = 0; i < from.Length; i++)
            colors[(i / width + 1) * row + i % width + 1] = new(from[i] & 0xFF, from[i] >> 8 & 0xFF, from[i] >> 16 & 0xFF);

        uint[] lines = new uint[from.Length];
        for (int i = 0; i < lines.Length; i++)
        {
            int above = i / width * row + i % width, here = above + row, below = here + row;
            Vector3 all = colors[above] + colors[above + 1] + colors[above + 2] + colors[here] + colors[here + 1] + colors[here + 2]
                + colors[below] + colors[below + 1] + colors[below + 2];
            float change = Vector3.Dot(Vector3.Max(colors[here + 1] * 9 - all, Vector3.Zero), Vector3.One);
            lines[i] = (uint)Math.Min(change * Strength, 255) * 0x01010101;
        }
        ArrayPool<Vector3>.Shared.Return(colors);
        return SKImage.FromPixelCopy(new SKImageInfo(width, image.Height), MemoryMarshal.AsBytes(lines.AsSpan()));
    }
}
