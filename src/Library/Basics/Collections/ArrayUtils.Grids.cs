using Engine;

namespace KZRA.Core;

/// <remarks>
/// A grid is indexed [x, y]; its flat form lists it row after row. Where an array to write into can be given, it is used if
/// it has the right size.
/// </remarks>
public static partial class ArrayUtils
{
    public static T[,] To2D<T>(T[] arr, int width, T[,]? nonAlloc = null) => To2D(arr, width, static item => item, nonAlloc);

    /// <summary>The last row may end early: the rest of it is not written.</summary>
    public static TOut[,] To2D<T, TOut>(T[] arr, int width, Func<T, TOut> convert, TOut[,]? nonAlloc = null)
    {
        TOut[,] grid = GridOf(width, (arr.Length + width - 1) / width, nonAlloc);
        for (int i = 0; i < arr.Length; i++) grid[i % width, i / width] = convert(arr[i]);
        return grid;
    }

    public static T[] To1D<T>(T[,] arr2, T[]? nonAlloc = null) => To1D(arr2, static item => item, nonAlloc);

    public static TOut[] To1D<T, TOut>(T[,] arr2, Func<T, TOut> convert, TOut[]? nonAlloc = null)
    {
        int width = arr2.GetLength(0), height = arr2.GetLength(1);
        TOut[] flat = nonAlloc?.Length == arr2.Length ? nonAlloc : new TOut[arr2.Length];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                flat[x + y * width] = convert(arr2[x, y]);
        return flat;
    }

    public static TOut?[,] Convert<T, TOut>(T[,] arr, Func<T, TOut>? conversion = null, TOut?[,]? nonAlloc = null)
    {
        int width = arr.GetLength(0), height = arr.GetLength(1);
        TOut?[,] grid = GridOf(width, height, nonAlloc);
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
                grid[x, y] = conversion == null ? default : conversion(arr[x, y]);
        return grid;
    }

    /// <summary>Scales the content about a point of the grid, given as fractions of its size; the middle if left out.</summary>
    public static T?[,] Scale2DContent<T>(T[,] arr, float scale, Vector2? normPivot = null, T? defaultVal = default, T?[,]? nonAlloc = null)
    {
        int width = arr.GetLength(0), height = arr.GetLength(1);
        T?[,] grid = GridOf(width, height, nonAlloc);
        Vector2 pivot = (normPivot ?? new(0.5f, 0.5f)) * new Vector2(width, height);
        for (int x = 0; x < width; x++)
        {
            for (int y = 0; y < height; y++)
            {
                int fromX = (int)(pivot.X + (x - pivot.X) / scale), fromY = (int)(pivot.Y + (y - pivot.Y) / scale);
                bool isInside = fromX >= 0 && fromX < width && fromY >= 0 && fromY < height;
                grid[x, y] = isInside ? arr[fromX, fromY] : defaultVal;
            }
        }
        return grid;
    }

    /// <summary>The cells of an area of a flat grid, as a flat grid.</summary>
    public static T[] RectIntSelect1D<T>(IReadOnlyList<T> list, int width, RectInt area)
    {
        T[] cells = new T[area.Width * area.Height];
        MathUtils.Recoords1D1D(width, area, (from, to) => cells[to] = list[from]);
        return cells;
    }

    public static T[] RectIntSelect1D<T>(T[,] list, RectInt area)
    {
        T[] cells = new T[area.Width * area.Height];
        MathUtils.Recoords2D1D(area, (x, y, to) => cells[to] = list[x, y]);
        return cells;
    }

    public static T[,] RectIntSelect2D<T>(IReadOnlyList<T> list, int width, RectInt area)
    {
        T[,] cells = new T[area.Width, area.Height];
        MathUtils.Recoords1D2D(width, area, (from, column, row) => cells[column, row] = list[from]);
        return cells;
    }

    public static T[,] RectIntSelect2D<T>(T[,] list, RectInt area)
    {
        T[,] cells = new T[area.Width, area.Height];
        MathUtils.Recoords2D2D(area, (x, y, column, row) => cells[column, row] = list[x, y]);
        return cells;
    }

    private static T[,] GridOf<T>(int width, int height, T[,]? nonAlloc) =>
        nonAlloc?.GetLength(0) == width && nonAlloc.GetLength(1) == height ? nonAlloc : new T[width, height];
}
