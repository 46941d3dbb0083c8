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

    private readonly GlProgram _note = new("world.vert", "faces.frag", "FACES"), _takeDepths = new("tiles.vert", "moving.frag");
    private readonly GlVertexArray _nothing = new();
    private readonly TilePainter _tiles = new();

    /// <summary>Parts of still things, one after the other.</summary>
    private GlTexture? _faces;
    private GlTexture? _stillDepth;
    private GlTarget? _frame, _still;

    public NotedFaces? Notes { get; private set; }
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
        Notes = new(new(frame.Width, frame.Height));
    }

    public void DrawStill(SKRectI area, in CameraView view, List<Shown> things, GlTarget into)
    {
        _still!.Use();
        Gl.Viewport(-area.Left * Finer, -area.Top * Finer, view.Size.X * Finer, view.Size.Y * Finer);
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(0, 0, area.Width * Finer, area.Height * Finer);
        uint* nothing = stackalloc uint[] { 0, 0, BitConverter.SingleToUInt32Bits(1), 0 };
        Gl.ClearNumbers(Gl.Color, 0, nothing);
        Gl.Clear(Gl.DepthBit);
        _note.Use();
        _note.Set("toClip", view.ToClip);
        painter.Draw(things, view.Of(area));

        into.Use();
        Gl.Scissor(area.Left, area.Top, area.Width, area.Height);
        Gl.DepthFunc(Gl.Always);
        PrepareLight(Still, view);
        _faces!.Bind(3);
        Still.Set("faces", 3);
        Still.Set("first", area.Left * Finer, area.Top * Finer);
        Still.Set("ground", WorldPainter.Meadow.R, WorldPainter.Meadow.G, WorldPainter.Meadow.B, 1);
        _nothing.DrawWhole();
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.Disable(Gl.ScissorTest);
    }

    public void Clear() => _frame!.Clear();

    public void DrawMoving(List<Item> items, in CameraView view, TileSet tiles)
    {
        _frame!.Use();
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Always, 1, 1);
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Replace);
        Gl.ColorMask(0, 0, 0, 0);
        _takeDepths.Use();
        Notes!.Give(_takeDepths);
        _tiles.Draw(tiles);
        Gl.ColorMask(1, 1, 1, 1);

        // Only what is not hidden behind still things.
        Gl.Disable(Gl.DepthTest);
        Gl.StencilFunc(Gl.Equal, 1, 1);
        PrepareLight(Moving, view);
        Notes.Give(Moving);
        _tiles.Draw(tiles);
        Gl.Disable(Gl.StencilTest);
        Gl.Enable(Gl.DepthTest);
    }

    private static void PrepareLight(GlProgram program, in CameraView view)
    {
        program.Use();
        program.Set("fromClip", view.ToClip.Inverse);
    }

    private void DisposeTargets()
    {
        foreach (IDisposable? part in new IDisposable?[] { _still, _faces, _stillDepth, Notes }) part?.Dispose();
    }

    public void Dispose()
    {
        DisposeTargets();
        foreach (IDisposable part in new IDisposable[] { _note, _takeDepths, Still, Moving, _nothing, _tiles }) part.Dispose();
    }
}
