using Engine;
using KZRA.Core;

namespace OstrelExtra.Textures;

/// <summary>Finds the outlines of what is solid in a grid of cells.</summary>
public static class TexToMesh
{
    /// <summary>Anything smaller is only dirt.</summary>
    private const int MinRegionPixelCount = 4;

    /// <summary>In degrees: flatter corners are steps between cells.</summary>
    private const float OptimizeJaggedAngle = 45;

    // Clockwise from up; every second one leads to a neighbour with a common side.
    private static readonly Vector2Int[] Directions =
        [new(0, 1), new(1, 1), new(1, 0), new(1, -1), new(0, -1), new(-1, -1), new(-1, 0), new(-1, 1)];

    /// <summary>Cells that hang together.</summary>
    /// <param name="Size">Of the whole grid.</param>
    /// <param name="Cells">All of them.</param>
    public sealed record PixelRegion(Vector2Int Size, List<Vector2Int> Cells, List<Vector2Int> OutLoop, List<List<Vector2Int>> InLoops)
    {
        /// <summary>As parts of the grid's size; the last column and row reach its far edge.</summary>
        public List<Vector2> PixelToNormalized(List<Vector2Int> loop) =>
            [.. loop.Select(p => new Vector2(p.X == Size.X - 1 ? 1 : (float)p.X / Size.X, p.Y == Size.Y - 1 ? 1 : (float)p.Y / Size.Y))];
    }

    /// <summary>Finds the regions of a picture in which red pixels stand for nothing.</summary>
    public static List<PixelRegion> CreateTexMeshData(Picture tex)
    {
        bool[,] carve = new bool[tex.Width, tex.Height];
        for (int x = 0; x < tex.Width; x++)
            for (int y = 0; y < tex.Height; y++) carve[x, y] = tex[x, y].R > 0.5f;
        return CreateTexMeshData(carve);
    }

    /// <param name="carve">True for empty cells.</param>
    public static List<PixelRegion> CreateTexMeshData(bool[,] carve)
    {
        Vector2Int size = new(carve.GetLength(0), carve.GetLength(1));
        bool[,] passed = (bool[,])carve.Clone();
        List<PixelRegion> regions = [];
        for (int x = 0; x < size.X; x++)
        {
            for (int y = 0; y < size.Y; y++)
            {
                if (passed[x, y]) continue;
                List<Vector2Int> cells = Collect(new(x, y), carve, passed, out List<Vector2Int> edge);
                if (cells.Count < MinRegionPixelCount) continue;
                if (FindLoops(edge) is [var outer, .. var inner]) regions.Add(new(size, cells, outer, inner));
            }
        }
        return regions;
    }

    /// <summary>A strip that is one cell wide ends a region, so that outlines never meet themselves.</summary>
    private static List<Vector2Int> Collect(Vector2Int start, bool[,] carve, bool[,] passed, out List<Vector2Int> edge)
    {
        List<Vector2Int> cells = [start];
        edge = [];
        passed[start.X, start.Y] = true;
        for (int i = 0; i < cells.Count; i++)
        {
            Vector2Int cell = cells[i];
            bool up = IsEmpty(0), right = IsEmpty(2), down = IsEmpty(4), left = IsEmpty(6);
            if (up || right || down || left) edge.Add(cell);
            if (up && down && left == right || left && right && up == down) continue;
            for (int direction = 0; direction < Directions.Length; direction += 2)
            {
                Vector2Int next = cell + Directions[direction];
                if (IsEmpty(direction) || passed[next.X, next.Y]) continue;
                passed[next.X, next.Y] = true;
                cells.Add(next);
            }

            bool IsEmpty(int direction)
            {
                Vector2Int beside = cell + Directions[direction];
                bool isInside = beside.X >= 0 && beside.Y >= 0 && beside.X < carve.GetLength(0) && beside.Y < carve.GetLength(1);
                return !isInside || carve[beside.X, beside.Y];
            }
        }
        return cells;
    }

    /// <summary>The largest one goes round the outside.</summary>
    private static List<List<Vector2Int>> FindLoops(List<Vector2Int> edge)
    {
        HashSet<Vector2Int> left = [.. edge];
        List<List<Vector2Int>> loops = [];
        foreach (Vector2Int start in edge)
        {
            if (!left.Remove(start)) continue;
            List<Vector2Int> loop = [start];
            int direction = 0;
            while (TryStep(left, loop[^1], ref direction) is { } next) loop.Add(next);
            if (loop.Count >= 3 && HasCorner(loop)) loops.Add(loop);
        }
        loops = [.. loops.OrderByDescending(static loop => Math2DUtils.GetVectorsRect(loop).Size.LengthSquared)];
        loops.ForEach(Simplify);
        return loops;
    }

    /// <summary>Looks counter-clockwise, beginning behind.</summary>
    private static Vector2Int? TryStep(HashSet<Vector2Int> left, Vector2Int from, ref int direction)
    {
        for (int turn = 0; turn < Directions.Length; turn++)
        {
            int tried = MathUtils.Repeat(direction + 4 - turn, Directions.Length);
            Vector2Int next = from + Directions[tried];
            if (!left.Remove(next)) continue;
            direction = tried;
            return next;
        }
        return null;
    }

    private static bool HasCorner(List<Vector2Int> loop)
    {
        for (int i = 1; i < loop.Count; i++)
            if (!Math2DUtils.AreParallel(loop[i] - loop[i - 1], loop.GetRepeat(i + 1) - loop[i])) return true;
        return false;
    }

    private static void Simplify(List<Vector2Int> loop)
    {
        Vector2Int next = loop[0];
        for (int i = loop.Count - 1; i >= 0 && loop.Count > 3; i--)
        {
            Vector2Int to = loop[i] - next, from = loop.GetRepeat(i - 1) - loop[i];
            bool isFlat = to == default || from == default || Math2DUtils.AreParallel(to, from)
                || Vector3.Angle((Vector2)to, (Vector2)from) <= OptimizeJaggedAngle;
            if (isFlat) loop.RemoveAt(i);
            else next = loop[i];
        }
    }
}

/// <summary>Makes flat meshes of regions.</summary>
public static class TexToMeshBuilder
{
    /// <summary>Corners as parts of the grid's size, and counter-clockwise triangles.</summary>
    public static (List<Vector2> Corners, List<int> Triangles) BuildRaw(TexToMesh.PixelRegion region)
    {
        List<Vector2> corners = Outline.Join(region.PixelToNormalized(region.OutLoop), region.InLoops.Select(region.PixelToNormalized));
        return (corners, Outline.Triangles(corners));
    }

    /// <summary>Lies on top of a box and looks up.</summary>
    public static Mesh Build(TexToMesh.PixelRegion region, Vector3 min, Vector3 max)
    {
        (List<Vector2> corners, List<int> triangles) = BuildRaw(region);
        triangles.Reverse();
        return new()
        {
            Positions = [.. corners.Select(c => new Vector3(float.Lerp(min.X, max.X, c.X), max.Y, float.Lerp(min.Z, max.Z, c.Y)))],
            Normals = [.. corners.Select(static _ => Vector3.Up)],
            TexCoords = [.. corners],
            Triangles = [.. triangles],
        };
    }
}
