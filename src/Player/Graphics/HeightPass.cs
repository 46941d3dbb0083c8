using Engine;

namespace Player.Graphics;

/// <summary>
/// How high the world stands, seen from above and blurred: points lower than their surroundings get less light from the sky.
/// One reading for each pixel, and no noise. Only what never moved counts.
/// </summary>
internal sealed unsafe class HeightPass(GlProgram depths) : IDisposable
{
    private const int Size = 512;

    /// <summary>How many texels the blur reaches to each side.</summary>
    private const int Blurred = 6;

    private readonly GroundView _view = new(Vector3.Up, new(Size, Size));
    private readonly ChangedAreas _changed = new(new(Size, Size));
    private readonly SlidingPicture _depth = new(static () => new(null, new(Size, Size, TextureKind.RoughDepth)));
    private readonly SlidingPicture _halfBlurred = new(Blurry), _blurred = new(Blurry);
    private readonly GlProgram _first = new("whole.vert", "heights.frag", "FROM_DEPTHS"), _second = new("whole.vert", "heights.frag");
    private readonly GlVertexArray _nothing = new();

    public PassView View => _view.View;
    public GlTexture Heights => _blurred.Layer.Color;

    private static PictureLayer Blurry() => new(new(Size, Size, TextureKind.Heights, smooth: true), null);

    public void Draw(Scenery scenery, SceneCamera camera, ItemPainter painter)
    {
        Vector2Int? slid = _view.Follow(camera);
        foreach (RectInt area in _changed.Find(scenery.IsNew ? null : slid, View, scenery.FurnitureChanges, _depth, _halfBlurred, _blurred))
            Redraw(area, scenery, painter);
    }

    private void Redraw(RectInt area, Scenery scenery, ItemPainter painter)
    {
        Gl.Enable(Gl.ScissorTest);
        Gl.Scissor(area.X, area.Y, area.Width, area.Height);
        _depth.Layer.Target.Use();
        Gl.Clear(Gl.DepthBit);
        depths.Use();
        depths.Set("toClip", View.ToClip);
        painter.Draw(scenery.Furniture, PassArea.ViewOf(area, View, new(Size, Size)));

        Gl.Disable(Gl.DepthTest);
        Matrix4 fromClip = View.ToClip.Inverse;
        Gl.Scissor(area.X - Blurred, area.Y, area.Width + 2 * Blurred, area.Height);
        Blur(_first, _depth.Layer.Depth, _halfBlurred.Layer.Target, new(1f / Size, 0));
        _first.Set("range", fromClip.Point(new(0, 0, -1)).Y, fromClip.Point(new(0, 0, 1)).Y);
        _nothing.DrawWhole();
        Gl.Scissor(area.X - Blurred, area.Y - Blurred, area.Width + 2 * Blurred, area.Height + 2 * Blurred);
        Blur(_second, _halfBlurred.Layer.Color, _blurred.Layer.Target, new(0, 1f / Size));
        _nothing.DrawWhole();
        Gl.Enable(Gl.DepthTest);
        Gl.Disable(Gl.ScissorTest);
    }

    private static void Blur(GlProgram program, GlTexture source, GlTarget target, Vector2 along)
    {
        target.Use();
        program.Use();
        source.Bind(0);
        program.Set("source", 0);
        program.Set("along", along.X, along.Y);
    }

    public void Dispose()
    {
        foreach (IDisposable part in new IDisposable[] { _depth, _halfBlurred, _blurred, _first, _second, _nothing }) part.Dispose();
    }
}
