using Engine;
using OstrelExtra;

namespace KZRA.Core;

/// <remarks>A grid is a flat list of cells, row after row.</remarks>
public static partial class MathUtils
{
    public static Vector2Int IndexToCoords(int i, int w)
    {
        int y = w == 0 ? 0 : i / w;
        return new(i - y * w, y);
    }

    public static int CoordsToIndex(Vector2Int v, int w) => CoordsToIndex(v.X, v.Y, w);

    public static int CoordsToIndex(int x, int y, int w) => x + y * w;

    /// <summary>The cell at the same place in a grid of another size.</summary>
    public static Vector2Int ScaleCoords(
        Vector2Int coords, Vector2Int sizeFrom, Vector2Int sizeTo, ToIntType toIntType = ToIntType.Floor) =>
        sizeFrom == sizeTo
            ? coords
            : new(toIntType.ToInt(sizeTo.X * coords.X / (float)sizeFrom.X), toIntType.ToInt(sizeTo.Y * coords.Y / (float)sizeFrom.Y));

    public static int ScaleIndex(int i, Vector2Int sizeFrom, Vector2Int sizeTo, ToIntType toIntType = ToIntType.Floor) =>
        CoordsToIndex(ScaleCoords(IndexToCoords(i, sizeFrom.X), sizeFrom, sizeTo, toIntType), sizeTo.X);

    /// <summary>Visits the cells of an area, column after column, with x and y in the grid, column and row in the area.</summary>
    public static void Recoords2D2D(RectInt area, Action<int, int, int, int> action)
    {
        for (int column = 0; column < area.Width; column++)
            for (int row = 0; row < area.Height; row++)
                action(area.XMin + column, area.YMin + row, column, row);
    }

    /// <summary>Goes through the cells of an area: with x and y in the grid, and the index in the area.</summary>
    public static void Recoords2D1D(RectInt area, Action<int, int, int> action) =>
        Recoords2D2D(area, (x, y, column, row) => action(x, y, CoordsToIndex(column, row, area.Width)));

    /// <summary>Goes through the cells of an area: with the index in the grid, and column and row in the area.</summary>
    public static void Recoords1D2D(int width, RectInt area, Action<int, int, int> action) =>
        Recoords2D2D(area, (x, y, column, row) => action(CoordsToIndex(x, y, width), column, row));

    /// <summary>Goes through the cells of an area: with the index in the grid and the one in the area.</summary>
    public static void Recoords1D1D(int width, RectInt area, Action<int, int> action) =>
        Recoords2D2D(area, (x, y, column, row) => action(CoordsToIndex(x, y, width), CoordsToIndex(column, row, area.Width)));
}
