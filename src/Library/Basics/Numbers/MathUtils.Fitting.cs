using Engine;
using OstrelExtra;

namespace KZRA.Core;

public static partial class MathUtils
{
    private const int MostGridSteps = 10_001;

    /// <summary>How many equal elements of a size within limits fill a space. False if the wanted count had to give way.</summary>
    public static bool CalculateIdealCount(
        float availableSpace, float minSize, float maxSize, int defaultCount, out int count, out float size)
    {
        int fewest = Math.Max(1, (int)MathF.Floor(availableSpace / maxSize));
        int most = Math.Max(1, (int)MathF.Floor(availableSpace / minSize));
        count = defaultCount < fewest ? fewest : defaultCount > most ? most : defaultCount;
        size = availableSpace / count;
        return count == defaultCount;
    }

    /// <summary>Columns and rows for a number of cells, with the ratio of columns to rows between two bounds where that can be.</summary>
    public static Vector2Int CalculateIdealCount(int elementCount, float minCRRatio, float maxCRRatio)
    {
        if (maxCRRatio < minCRRatio || elementCount < 2 || !(minCRRatio > 0.001f) || !(maxCRRatio > 0.001f)) return Vector2Int.One;
        int columns = (int)MathF.Ceiling(MathF.Sqrt(elementCount)), rows = columns;
        for (int step = 0; step < MostGridSteps; step++)
        {
            float ratio = (float)columns / rows;
            if (ratio < minCRRatio) Widen(ref columns, ref rows);
            else if (ratio > maxCRRatio) Widen(ref rows, ref columns);
            else break;
        }
        return new(columns, rows);

        void Widen(ref int few, ref int many)
        {
            if ((many - 1) * few < elementCount) few++;
            else many--;
        }
    }

    /// <summary>The two nearly equal whole numbers whose product is close to a target.</summary>
    public static Vector2Int CalculateSquarestMultiplication(float target, ToIntType type = ToIntType.Round)
    {
        float side = MathF.Sqrt(MathF.Abs(target));
        return new(type.ToInt(side), ToIntType.Round.ToInt(side));
    }

    /// <summary>The smallest powers of two, equal or the first one double, whose product reaches a target.</summary>
    public static Vector2Int CalculateNearestBiggerPOT(float target)
    {
        int x = 1, y = 1;
        while ((float)x * y < target)
        {
            if (x > y) y *= 2;
            else x *= 2;
        }
        return new(x, y);
    }
}
