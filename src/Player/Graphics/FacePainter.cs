using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace Player.Graphics;

/// <summary>
/// Notes which face each pixel shows, and lights the pixels afterwards. Software draws small faces slowly, the more so the
/// longer the light of each takes.
/// </summary>
internal sealed unsafe class FacePainter(ItemPainter painter) : ISolidPainter
{
    /// <summary>So many pixels are noted for one of a still picture, each way.</summary>
    private const int Finer = 2;

    private readonly GlProgram _note = new("world.vert", "faces.frag", "FACES");
    private readonly GlVertexArray _nothing = new();
    private readonly TilePainter _tiles = new();

    /// <summary>One picture after the other: first parts of still things, then the moving ones.</summary>
    private GlTexture? _faces;
    private GlTexture? _stillDepth;
    private GlTarget? _frame, _still, _moving;

    public GlTexture? Notes => _faces;
    public GlProgram Still { get; } = new("whole.vert", "lit.frag", "STILL");
    public GlProgram Moving { get; } = new("tiles.vert", "lit.frag");

    public void Resize(GlTarget frame)
    {
        DisposeTargets();
        _frame = frame;
        Vector2Int size = ISolidPainter.MostAtOnce(new(frame.Width, frame.Height)) * Finer;
        _faces = new(size.X, size.Y, TextureKind.Faces);
        _stillDepth = new(size.X, size.Y, TextureKind.Depth);
        _still = new(_faces, _stillDepth);
        _moving = frame.With(_faces);
    }

    public void DrawStill(SKRectI area, in CameraView view, List<Shown> things, GlTarget into)
    {
        _still!.Use();
        Gl.Viewport(-area.Left * Finer, -area.Top * Finer, view.Size.X * Finer, view.Size.Y * Finer);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(0, 0, area.Width * Finer, area.Height * Finer);
        ClearNotes();
        Gl.Clear(Gl.DepthBit);
        PrepareNotes(view);
        painter.Draw(things, view.Of(area));

        into.Use();
        Gl.Scissor(area.Left, area.Top, area.Width, area.Height);
        Gl.DepthFunc(Gl.Always);
        PrepareLight(Still, view, first: new(area.Left * Finer, area.Top * Finer));
        _nothing.DrawWhole();
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.Disable(Gl.ScissorTest);
    }

    public void Clear()
    {
        _moving!.Use();
        ClearNotes();
        _frame!.Clear();
    }

    private static void ClearNotes()
    {
        uint* nothing = stackalloc uint[] { 0, 0, BitConverter.SingleToUInt32Bits(1), 0 };
        Gl.ClearNumbers(Gl.Color, 0, nothing);
    }

    public void DrawMoving(List<Item> items, in CameraView view, TileSet tiles)
    {
        _moving!.Use();
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Always, 1, 1);
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Replace);
        PrepareNotes(view);
        // The first half is painted while the second gets ready.
        ReadOnlySpan<Item> all = CollectionsMarshal.AsSpan(items);
        painter.Draw(all[..(all.Length / 2)], new(view.ToClip));
        Gl.Flush();
        painter.Draw(all[(all.Length / 2)..], new(view.ToClip));

        // Only where something has been noted.
        _frame!.Use();
        Gl.Disable(Gl.DepthTest);
        Gl.StencilFunc(Gl.Equal, 1, 1);
        PrepareLight(Moving, view, first: Vector2.Zero);
        _tiles.Draw(tiles);
        Gl.Disable(Gl.StencilTest);
        Gl.Enable(Gl.DepthTest);
    }

    private void PrepareNotes(in CameraView view)
    {
        _note.Use();
        _note.Set("toClip", view.ToClip);
    }

    private void PrepareLight(GlProgram program, in CameraView view, Vector2 first)
    {
        program.Use();
        _faces!.Bind(3);
        program.Set("faces", 3);
        program.Set("fromClip", view.ToClip.Inverse);
        program.Set("first", first.X, first.Y);
        program.Set("ground", WorldPainter.Meadow.R, WorldPainter.Meadow.G, WorldPainter.Meadow.B, 1);
    }

    private void DisposeTargets()
    {
        foreach (IDisposable? part in new IDisposable?[] { _still, _moving, _faces, _stillDepth }) part?.Dispose();
    }

    public void Dispose()
    {
        DisposeTargets();
        foreach (IDisposable part in new IDisposable[] { _note, Still, Moving, _nothing, _tiles }) part.Dispose();
    }
}
