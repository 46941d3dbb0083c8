using System.Runtime.InteropServices;

namespace Player.Graphics;

/// <summary>Draws items with the current program, each mesh with all its copies at once.</summary>
internal sealed class ItemPainter : IDisposable
{
    private readonly List<GpuMesh> _used = [];
    private readonly List<Item> _seen = [];
    private readonly GlBuffer _copies = new();
    private GpuMesh.Copy[] _upload = new GpuMesh.Copy[1024];

    /// <summary>Draws the things that the pass sees.</summary>
    public void Draw(List<Item> items, PassView view, bool shadowsOnly = false)
    {
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(items))
            if ((item.CastsShadow || !shadowsOnly) && view.Sees(item.Box)) Choose(item);
        DrawChosen();
    }

    /// <inheritdoc cref="Draw(List{Item},PassView,bool)"/>
    public void Draw(Things things, PassView view, bool shadowsOnly = false)
    {
        things.AddSeen(view, _seen, shadowsOnly);
        foreach (ref readonly Item item in CollectionsMarshal.AsSpan(_seen)) Choose(item);
        DrawChosen();
        _seen.Clear();
    }

    private void Choose(in Item item)
    {
        if (item.Mesh.Copies.Count == 0)
        {
            item.Mesh.Bring();
            _used.Add(item.Mesh);
        }
        item.Mesh.Copies.Add(item.Copy);
    }

    private void DrawChosen()
    {
        Upload();
        int first = 0;
        foreach (GpuMesh mesh in _used)
        {
            mesh.Draw(first, mesh.Copies.Count);
            first += mesh.Copies.Count;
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
