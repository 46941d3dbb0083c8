using Engine;

namespace Player.Graphics;

/// <summary>Brings meshes into the graphics memory when they are first seen, and again when they change.</summary>
internal sealed class MeshStore : IDisposable
{
    private readonly Dictionary<Mesh, GpuMesh[]> _known = [];

    public GpuMesh[] Get(Mesh mesh)
    {
        if (_known.TryGetValue(mesh, out GpuMesh[]? parts) && (parts.Length == 0 || parts[0].Version == mesh.Version)) return parts;
        Drop(parts);
        parts = new GpuMesh[mesh.Submeshes.Count];
        for (int i = 0; i < parts.Length; i++) parts[i] = new(mesh, i);
        return _known[mesh] = parts;
    }

    /// <summary>Lets go of meshes that were destroyed.</summary>
    public void Tidy()
    {
        foreach ((Mesh mesh, GpuMesh[] parts) in _known)
        {
            if (mesh.Exists()) continue;
            Drop(parts);
            _known.Remove(mesh);
        }
    }

    private static void Drop(GpuMesh[]? parts)
    {
        foreach (GpuMesh part in parts ?? []) part.Dispose();
    }

    public void Dispose()
    {
        foreach (GpuMesh[] parts in _known.Values) Drop(parts);
        _known.Clear();
    }
}
