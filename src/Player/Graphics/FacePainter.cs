using Engine;

namespace Player.Graphics;

/// <summary>
/// Notes which face each pixel shows, and lights the pixels afterwards. Software draws small faces slowly, the more so the
/// longer the light of each takes.
/// </summary>
internal sealed unsafe class FacePainter : ISolidPainter
{
    private readonly GlProgram _takeDepths = new("tiles.vert", "moving.frag");
    private readonly TilePainter _tiles = new();
    private readonly NotedParts _parts = new();
    private readonly GlVertexArray _nothing = new();
    private GlTarget? _frame;

    public NotedPixels? Notes { get; private set; }
    public GlProgram Still { get; } = new("whole.vert", "lit.frag", "STILL");
    public GlProgram Moving { get; } = new("tiles.vert", "lit.frag");
    public GlProgram All { get; } = new("whole.vert", "lit.frag", "ALL");

    public void Resize(GlTarget frame)
    {
        Notes?.Dispose();
        _frame = frame;
        Notes = new(PlainStrip.RoomFor(new(frame.Width, frame.Height)), new(notesFaces: true));
    }

    public void DrawStill(RectInt area, in CameraView view, Things things, GlTarget into)
    {
        into.Use();
        Gl.DepthFunc(Gl.Always);
        PrepareLight(Still, view);
        _parts.Draw(Still, things, area, new(view.ToClip), view.Size);
        Gl.DepthFunc(Gl.LessOrEqual);
    }

    public void DrawMoving(List<Item> items, in CameraView view, TileSet tiles)
    {
        _frame!.Use();
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.Always, 1, 1);
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Replace);
        Gl.ColorMask(0, 0, 0, 0);
        _takeDepths.Use();
        Notes!.Give(_takeDepths);
        // There are more tiles with shadows than with things.
        Notes.Tiles.Keep(tiles);
        _tiles.Draw(Notes.Tiles);
        Gl.ColorMask(1, 1, 1, 1);

        // Only what is not hidden behind still things.
        Gl.Disable(Gl.DepthTest);
        Gl.StencilFunc(Gl.Equal, 1, 1);
        PrepareLight(Moving, view);
        Notes.Give(Moving);
        _tiles.Draw(Notes.Tiles);
        Gl.Disable(Gl.StencilTest);
        Gl.Enable(Gl.DepthTest);
    }

    public void DrawAll(List<Item> items, in CameraView view)
    {
        _frame!.Use();
        Gl.DepthFunc(Gl.Always);
        PrepareLight(All, view);
        Notes!.Give(All);
        _nothing.DrawWhole();
        Gl.DepthFunc(Gl.LessOrEqual);
    }

    private static void PrepareLight(GlProgram program, in CameraView view)
    {
        program.Use();
        program.Set("fromClip", view.ToClip.Inverse);
        program.Set("ground", WorldPainter.Meadow.R, WorldPainter.Meadow.G, WorldPainter.Meadow.B, 1);
    }

    public void Dispose()
    {
        Notes?.Dispose();
        foreach (IDisposable part in new IDisposable[] { _takeDepths, Still, Moving, All, _tiles, _parts, _nothing }) part.Dispose();
    }
}
