using Engine;

namespace Player.Graphics;

/// <summary>Draws items with the current program, each mesh with all its copies at once.</summary>
internal sealed class ItemPainter : IDisposable
{
    private readonly List<GpuMesh> _used = [];
    private readonly GlBuffer _copies = new();
    private GpuMesh.Copy[] _upload = new GpuMesh.Copy[1024];

    /// <summary>Triangles since the last reset.</summary>
    public int Triangles { get; set; }

    /// <summary>Those that the pass sees.</summary>
    public void Draw(List<Item> items, PassView view, bool shadowsOnly = false)
    {
        foreach (Item item in items)
        {
            if (shadowsOnly && !item.CastsShadow || !view.Sees(item.Box)) continue;
            if (item.Mesh.Copies.Count == 0) _used.Add(item.Mesh);
            item.Mesh.Copies.Add(item.Copy);
            item.Mesh.LastPlace = item.Place;
        }
        Upload();
        int first = 0;
        foreach (GpuMesh mesh in _used)
        {
            int count = mesh.Copies.Count;
            foreach (GpuMesh.Piece piece in mesh.Pieces.AsSpan())
            {
                if (mesh.Pieces.Length > 1 && count == 1 && !view.Sees(piece.Box.Mapped(mesh.LastPlace))) continue;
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
