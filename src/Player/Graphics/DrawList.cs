using Engine;

namespace Player.Graphics;

/// <summary>What stands in the world in this frame, ready for passes that look at it from different sides.</summary>
internal sealed unsafe class DrawList(MeshStore meshes) : IDisposable
{
    private readonly List<Item> _solid = [], _translucent = [];
    private readonly List<GpuMesh> _used = [];
    private readonly GlStream _copies = new();
    private GpuMesh.Copy[] _upload = new GpuMesh.Copy[1024];

    private readonly record struct Item(GpuMesh Mesh, GpuMesh.Copy Copy, Matrix4 Place, Box Box, bool CastsShadow, Surface Surface);

    /// <summary>Triangles drawn since the frame's beginning.</summary>
    public int Triangles { get; private set; }

    public void Gather()
    {
        _solid.Clear();
        _translucent.Clear();
        Triangles = 0;
        foreach (SceneRenderer renderer in SceneRenderer.All)
            if (renderer is SceneMesh { DrawnMesh: { } mesh } shown) Add(shown, mesh);
        foreach (InstanceBatch batch in InstanceBatch.Drawn) Add(batch);
    }

    private void Add(SceneMesh shown, Mesh mesh)
    {
        Matrix4 place = shown.Transform.ToWorld;
        GpuMesh[] parts = meshes.Get(mesh);
        if (parts.Length == 0) return;
        Box box = mesh.Box.Mapped(place);
        for (int i = 0; i < parts.Length; i++)
        {
            Material? material = shown.DrawnMaterial(i);
            Color tint = shown.Values.GetColor("color", material?.Color ?? Color.White);
            float glow = shown.Values.GetNumber("glow", material?.Glow ?? 0), gloss = shown.Values.GetNumber("gloss", material?.Gloss ?? 0);
            Keep(new(parts[i], new(place, tint, glow, gloss), place, box, shown.CastsShadow, material?.Surface ?? Surface.Solid));
        }
    }

    private void Add(InstanceBatch batch)
    {
        GpuMesh[] parts = meshes.Get(batch.Mesh);
        Color tint = batch.Material?.Color ?? Color.White;
        foreach (Instance instance in batch.Instances)
            foreach (GpuMesh part in parts)
                Keep(new(part, new(instance.Place, tint * instance.Color, instance.Glow, 0), instance.Place,
                    batch.Mesh.Box.Mapped(instance.Place), true, batch.Material?.Surface ?? Surface.Solid));
    }

    private void Keep(in Item item) => (item.Surface == Surface.Solid ? _solid : _translucent).Add(item);

    /// <summary>Draws everything solid that a pass sees, each mesh with all its copies at once.</summary>
    public void DrawSolid(PassView view, bool shadowsOnly = false)
    {
        foreach (Item item in _solid)
        {
            if (shadowsOnly && !item.CastsShadow || !view.Sees(item.Box)) continue;
            if (item.Mesh.Copies.Count == 0) _used.Add(item.Mesh);
            item.Mesh.Copies.Add(item.Copy);
        }
        Upload();
        int first = 0;
        foreach (GpuMesh mesh in _used)
        {
            int count = mesh.Copies.Count;
            foreach (GpuMesh.Piece piece in mesh.Pieces)
            {
                if (mesh.Pieces.Count > 1 && count == 1 && !view.Sees(piece.Box)) continue;
                mesh.Draw(piece, first, count);
                Triangles += piece.Count / 3 * count;
            }
            first += count;
            mesh.Copies.Clear();
        }
        _used.Clear();
    }

    private void Upload()
    {
        int count = 0;
        foreach (GpuMesh mesh in _used)
        {
            int end = count + mesh.Copies.Count;
            if (end > _upload.Length) Array.Resize(ref _upload, end * 2);
            mesh.Copies.CopyTo(_upload, count);
            count = end;
        }
        _copies.Fill<GpuMesh.Copy>(_upload.AsSpan(0, count));
    }

    public void Dispose() => _copies.Dispose();
}
