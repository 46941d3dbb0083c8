using System.Runtime.InteropServices;
using Engine;

namespace Player.Graphics;

/// <summary>
/// Triangles with as few corners as possible, since each takes time. A face looks as its last corner says, so faces that
/// meet share a corner wherever one of the three is left for each.
/// </summary>
internal sealed class JoinedFaces
{
    /// <summary>Few meshes have more corners. The room that they took is not kept for the next.</summary>
    private const int MostKept = 1500;

    /// <summary>One for each thread serves all meshes: those of another place would leave so much garbage that frames had to wait for it.</summary>
    [ThreadStatic] private static JoinedFaces? _own;

    private readonly List<Corner> _corners = [];

    /// <summary>The first corner at each place, and behind each corner the next one there, or none.</summary>
    private readonly Dictionary<Vector3, int> _first = [];
    private readonly List<int> _next = [];

    private JoinedFaces() { }

    /// <returns>The corners, and three of them for each triangle.</returns>
    public static (Corner[] Corners, ushort[] Order) Of(MeshBuilder all, ReadOnlySpan<int> which)
    {
        JoinedFaces faces = _own ??= new();
        faces._corners.Clear();
        faces._first.Clear();
        faces._next.Clear();
        ushort[] order = new ushort[which.Length * 3];
        for (int i = 0; i < which.Length; i++) faces.Add(all.FaceAt(which[i]), order.AsSpan(i * 3, 3));
        if (faces._corners.Count > MostKept) _own = null;
        return ([.. faces._corners], order);
    }

    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct Corner(Vector3 Position, Look Look);

    /// <summary>Direction, colour and light in bytes. Without any, the corner is the last of no face.</summary>
    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct Look(uint Normal, uint Color, uint Light);

    private void Add(in MeshBuilder.Triangle face, Span<ushort> order)
    {
        ReadOnlySpan<Vector3> triangle = [face.A, face.B, face.C];
        Look look = LookOf(face.Normal, face.Color, face.Light);
        if (!TryFind(triangle, look, out int last, out int own) && !TryFind(triangle, default, out last, out own))
        {
            last = 2;
            own = Create(triangle[last]);
        }
        _corners[own] = _corners[own] with { Look = look };
        order[0] = (ushort)AnyAt(triangle[(last + 1) % 3]);
        order[1] = (ushort)AnyAt(triangle[(last + 2) % 3]);
        order[2] = (ushort)own;
    }

    private bool TryFind(ReadOnlySpan<Vector3> triangle, Look look, out int last, out int found)
    {
        found = -1;
        for (last = 0; last < 3; last++)
        {
            if (!_first.TryGetValue(triangle[last], out found)) found = -1;
            while (found >= 0 && _corners[found].Look != look) found = _next[found];
            if (found >= 0) return true;
        }
        return false;
    }

    private int AnyAt(Vector3 place) => _first.TryGetValue(place, out int corner) ? corner : Create(place);

    private int Create(Vector3 place)
    {
        int created = _corners.Count;
        _corners.Add(new(place, default));
        ref int first = ref CollectionsMarshal.GetValueRefOrAddDefault(_first, place, out bool isTaken);
        _next.Add(isTaken ? _next[first] : -1);
        if (isTaken) _next[first] = created;
        else first = created;
        return created;
    }

    private static Look LookOf(Vector3 normal, Color color, Vector2 light) => new(Pack(Signed(normal.X), Signed(normal.Y), Signed(normal.Z), 0),
        Pack(Color.Byte(color.R), Color.Byte(color.G), Color.Byte(color.B), Color.Byte(color.A)), Pack(Color.Byte(light.X), Color.Byte(light.Y), 0, 0));

    private static byte Signed(float value) => (byte)(sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);

    private static uint Pack(byte a, byte b, byte c, byte d) => (uint)(a | b << 8 | c << 16 | d << 24);
}
