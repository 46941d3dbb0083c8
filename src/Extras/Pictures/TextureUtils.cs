using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Makes pictures of other ones.</summary>
public static class TextureUtils
{
    /// <summary>Each pixel takes the one that lies there in the original.</summary>
    public static Picture CloneTexture(Picture tex, float sizeScale = 1)
    {
        Picture copy = new((int)(tex.Width * sizeScale), (int)(tex.Height * sizeScale));
        return Paint(copy, (x, y) => tex[x * tex.Width / copy.Width, y * tex.Height / copy.Height]);
    }

    /// <param name="radius">How many pixels to each side flow into one.</param>
    public static Picture CreateBlurTexture(Picture from, int radius, int iterations = 1, float sizeScale = 1)
    {
        Picture picture = CloneTexture(from, sizeScale);
        for (int i = 0; i < iterations; i++) picture = Blur(Blur(picture, radius, 0), 0, radius);
        return picture;
    }

    /// <summary>What is left without the clear edges; null if all of it is clear.</summary>
    public static Picture? TrimTexture(Picture tex)
    {
        Vector2Int min = new(tex.Width, tex.Height), max = new(-1, -1);
        for (int x = 0; x < tex.Width; x++)
        {
            for (int y = 0; y < tex.Height; y++)
            {
                if (tex[x, y].A == 0) continue;
                (min, max) = (Vector2Int.Min(min, new(x, y)), Vector2Int.Max(max, new(x, y)));
            }
        }
        return max.X < 0 ? null : tex.Part(new(min, max - min + Vector2Int.One));
    }

    /// <summary>A picture of the same size in which everything is larger or smaller.</summary>
    /// <param name="normPivot">What stays in its place, as a part of both sides; the middle, if left out.</param>
    public static Picture ScaleTextureContent(Picture tex, float scale, Vector2? normPivot = null, Color defaultColor = default)
    {
        Color[,] pixels = new Color[tex.Width, tex.Height];
        for (int x = 0; x < tex.Width; x++)
            for (int y = 0; y < tex.Height; y++) pixels[x, y] = tex[x, y];
        Color[,] scaled = ArrayUtils.Scale2DContent(pixels, scale, normPivot, defaultColor);
        return Paint(new(tex.Width, tex.Height), (x, y) => scaled[x, y]);
    }

    private static Picture Blur(Picture from, int sideways, int upwards) => Paint(new(from.Width, from.Height), (x, y) =>
    {
        Color sum = default;
        int count = 0;
        for (int i = Math.Max(x - sideways, 0); i <= Math.Min(x + sideways, from.Width - 1); i++)
        {
            for (int j = Math.Max(y - upwards, 0); j <= Math.Min(y + upwards, from.Height - 1); j++)
            {
                sum += from[i, j];
                count++;
            }
        }
        return sum * (1f / count);
    });

    private static Picture Paint(Picture picture, Func<int, int, Color> color)
    {
        for (int x = 0; x < picture.Width; x++)
            for (int y = 0; y < picture.Height; y++) picture[x, y] = color(x, y);
        return picture;
    }
}
