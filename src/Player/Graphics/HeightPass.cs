using Engine;

namespace Player.Graphics;

/// <summary>
/// How high the world stands, seen from above and blurred: points lower than their surroundings get less light from the sky.
/// One reading for each pixel, and no noise.
/// </summary>
internal sealed unsafe class HeightPass : IDisposable
{
    private const int Size = 1024;

    private readonly GlTexture _depth = new(Size, Size, TextureKind.Depth);
    private readonly GlTexture _halfBlurred = new(Size, Size, TextureKind.Heights, smooth: true);
    private readonly GlTexture _blurred = new(Size, Size, TextureKind.Heights, smooth: true);
    private readonly GlTarget _depthTarget, _halfTarget, _target;
    private readonly GlProgram _draw = new("world.vert", "depth.frag", "DEPTH_ONLY");
    private readonly GlProgram _first = new("whole.vert", "heights.frag", "FROM_DEPTHS"), _second = new("whole.vert", "heights.frag");

    public HeightPass()
    {
        _depthTarget = new(null, _depth);
        _halfTarget = new(_halfBlurred, null);
        _target = new(_blurred, null);
    }

    public PassView View { get; private set; }

    public GlTexture Heights => _blurred;

    public void Draw(DrawList list, SceneCamera camera)
    {
        View = GroundView.From(Vector3.Up, camera);
        _depthTarget.Use();
        Gl.Clear(Gl.DepthBit);
        _draw.Use();
        _draw.Set("toClip", View.ToClip);
        list.DrawSolid(View);

        Gl.Disable(Gl.DepthTest);
        Vector3 highest = View.ToClip.Inverse.Point(new(0, 0, -1)), lowest = View.ToClip.Inverse.Point(new(0, 0, 1));
        Blur(_first, _depth, _halfTarget, new(1f / Size, 0));
        _first.Set("range", highest.Y, lowest.Y);
        WholePicture.Draw();
        Blur(_second, _halfBlurred, _target, new(0, 1f / Size));
        WholePicture.Draw();
        Gl.Enable(Gl.DepthTest);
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
        foreach (IDisposable part in new IDisposable[] { _depthTarget, _halfTarget, _target, _depth, _halfBlurred, _blurred, _draw, _first, _second })
            part.Dispose();
    }
}
