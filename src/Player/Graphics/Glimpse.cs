using System.Runtime.CompilerServices;
using Engine;

namespace Player.Graphics;

/// <summary>A submesh of a renderer at one moment, for any thread to draw.</summary>
/// <param name="Version">Of the mesh.</param>
internal readonly record struct Glimpse(Mesh Mesh, int Version, int Submesh, Matrix4 Place, Paint Paint)
{
    /// <summary>Meshes of models are worked out when somebody reads them, so other threads read a mesh of their own.</summary>
    private static readonly ConditionalWeakTable<Mesh, Mesh> Twins = [];

    public static List<Glimpse> Of(SceneObject figure, bool includeInactive = false)
    {
        List<Glimpse> all = [];
        foreach (SceneMesh part in figure.GetAllInChildren<SceneMesh>(includeInactive))
        {
            if (part.DrawnMesh is not { } mesh) continue;
            Mesh read = mesh.Version == 0 ? Twins.GetValue(mesh, static mesh => mesh.Twin ?? mesh) : mesh;
            Matrix4 place = part.Transform.ToWorld;
            ReadOnlySpan<Matrix4> copies = part.Copies.Length > 0 ? part.Copies : [Matrix4.Identity];
            for (int i = 0; i < mesh.SubmeshCount; i++)
                foreach (Matrix4 copy in copies) all.Add(new(read, mesh.Version, i, place * copy, Paint.Of(part, i)));
        }
        return all;
    }

    /// <summary>The things to draw, once their meshes are in the graphics memory.</summary>
    public static List<Item> Items(List<Glimpse> glimpses, MeshStore meshes)
    {
        List<Item> items = [];
        foreach (Glimpse glimpse in glimpses)
            foreach (GpuMesh part in meshes.Get(glimpse.Mesh))
                if (part.Submesh == glimpse.Submesh) items.Add(glimpse.Paint.On(part, glimpse.Place));
        return items;
    }

    /// <summary>The box around all corners, seen from some side.</summary>
    public static Box Around(List<Glimpse> glimpses, Quaternion side)
    {
        Vector3 min = Vector3.One * float.PositiveInfinity, max = -min;
        Matrix4 turn = Matrix4.Place(Vector3.Zero, side, Vector3.One);
        foreach (Glimpse glimpse in glimpses)
        {
            Matrix4 at = turn * glimpse.Place;
            foreach (Vector3 corner in glimpse.Mesh.Positions)
            {
                Vector3 point = at.Point(corner);
                (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
            }
        }
        return Box.Between(min, max);
    }
}
