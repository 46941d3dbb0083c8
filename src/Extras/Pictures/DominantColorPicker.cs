using Engine;

namespace Quenlatch.Tools;

/// <summary>Finds the colours that a picture has most of.</summary>
public static class DominantColorPicker
{
    /// <summary>How many pixels have each colour.</summary>
    /// <param name="ignoreTransparentPixels">Half transparent ones, too.</param>
    public static Dictionary<Color, int> GetTextureHistogram(Picture picture, bool ignoreTransparentPixels = true)
    {
        Dictionary<Color, int> counts = [];
        for (int y = 0; y < picture.Height; y++)
        {
            for (int x = 0; x < picture.Width; x++)
            {
                Color color = picture[x, y];
                if (!ignoreTransparentPixels || color.A >= 1) counts[color] = counts.GetValueOrDefault(color) + 1;
            }
        }
        return counts;
    }

    /// <summary>Black for a picture that is clear.</summary>
    public static Color GetDominantColor(Picture picture, bool ignoreTransparentPixels = true) =>
        GetDominantColors(picture, 1, ignoreTransparentPixels) is [var first, ..] ? first : Color.Black;

    /// <summary>The most frequent first.</summary>
    public static Color[] GetDominantColors(Picture picture, int numColors, bool ignoreTransparentPixels = true) =>
        [.. GetTextureHistogram(picture, ignoreTransparentPixels).OrderByDescending(static pair => pair.Value).Take(numColors).Select(static pair => pair.Key)];

    /// <summary>The middle of the most frequent colours that cover a part of the picture together.</summary>
    /// <param name="percentage">1 for all of it.</param>
    public static Color GetDominantColorByPercentage(Picture picture, float percentage, bool ignoreTransparentPixels = true)
    {
        float wanted = picture.Width * picture.Height * percentage;
        Color sum = default;
        int colors = 0;
        foreach ((Color color, int count) in GetTextureHistogram(picture, ignoreTransparentPixels).OrderByDescending(static pair => pair.Value))
        {
            sum += color;
            colors++;
            if ((wanted -= count) <= 0) break;
        }
        return colors == 0 ? Color.Black : (sum * (1f / colors)).WithAlpha(1);
    }
}
