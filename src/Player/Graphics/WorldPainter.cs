using Engine;

namespace Player.Graphics;

/// <summary>Draws the world as the cameras see it.</summary>
internal sealed unsafe class WorldPainter : IDisposable
{
    private static readonly Color Meadow = Color.FromBytes(147, 201, 92);

    private readonly Quality _quality;
    private readonly MeshStore _meshes = new();
    private readonly DrawList _list;
    private readonly SunPass _sun;
    private readonly HeightPass _heights = new();
    private readonly GlProgram _program = new("world.vert", "world.frag");
    private GlTarget? _target;

    public WorldPainter(Quality quality)
    {
        _quality = quality;
        _list = new(_meshes);
        _sun = new(quality.ShadowSize);
    }

    public void Draw(Vector2Int size, GlTarget? output = null)
    {
        ResetState();
        _list.Gather();
        if (_target?.Width != size.X || _target.Height != size.Y)
        {
            _target?.Dispose();
            _target = new(size.X, size.Y, _quality.Samples);
        }
        if (SceneCamera.Main is { } camera)
        {
            _sun.Draw(_list, camera);
            _heights.Draw(_list, camera);
            DrawColors(camera, size);
        }
        else
        {
            _target.Use();
            Clear();
        }
        _target.CopyTo(output, Gl.ColorBit);
    }

    private static void Clear()
    {
        Gl.ClearColor(Meadow.R, Meadow.G, Meadow.B, 1);
        Gl.Clear(Gl.ColorBit | Gl.DepthBit);
    }

    private void DrawColors(SceneCamera camera, Vector2Int size)
    {
        PassView view = new(camera.Projection * camera.View);
        _target!.Use();
        Clear();
        _program.Use();
        _sun.Depth.Bind(0);
        _heights.Heights.Bind(1);
        _program.Set("sunDepth", 0);
        _program.Set("heights", 1);
        _program.Set("toClip", view.ToClip);
        _program.Set("toSun", _sun.View.ToClip);
        _program.Set("toHeights", _heights.View.ToClip);
        _program.Set("toSunlight", SunPass.Direction);
        _program.Set("toEye", -camera.Transform.Forward);
        _program.Set("view", size.X, size.Y);
        Box spot = Spotlight.Target;
        _program.Set("spot", spot.Center.X, spot.Center.Z, spot.Extents.X, spot.Extents.Z);
        _program.Set("spotStrength", Spotlight.Strength);
        _list.DrawSolid(view);
    }

    /// <summary>Others draw in the same context; nothing is taken for granted.</summary>
    private static void ResetState()
    {
        for (uint i = 0; i < 4; i++) Gl.BindSampler(i, 0);
        Gl.Disable(Gl.Blend);
        Gl.Disable(Gl.ScissorTest);
        Gl.Disable(Gl.StencilTest);
        Gl.Enable(Gl.Multisample);
        Gl.Enable(Gl.DepthTest);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(1);
        Gl.ColorMask(1, 1, 1, 1);
        Gl.Enable(Gl.CullFaceTest);
        // Our fronts are clockwise, which OpenGL calls backs.
        Gl.CullFace(Gl.Front);
    }

    public void Dispose()
    {
        foreach (IDisposable? part in new IDisposable?[] { _target, _program, _heights, _sun, _list, _meshes }) part?.Dispose();
    }
}
