using Engine;

namespace Player.Graphics;

/// <summary>Depths as the sun sees them: what it does not see lies in shadow.</summary>
internal sealed unsafe class SunPass : IDisposable
{
    /// <summary>Towards the sun.</summary>
    public static readonly Vector3 Direction = new Vector3(-0.42f, 1.15f, 0.62f).Normalized;

    private readonly GlTexture _depth;
    private readonly GlTarget _target;
    private readonly GlProgram _program = new("world.vert", "depth.frag", "DEPTH_ONLY");

    public SunPass(Vector2Int size)
    {
        _depth = new(size.X, size.Y, TextureKind.Depth);
        _target = new(null, _depth);
    }

    public PassView View { get; private set; }

    public GlTexture Depth => _depth;

    public void Draw(DrawList list, SceneCamera camera)
    {
        View = GroundView.From(Direction, camera);
        _target.Use();
        Gl.Clear(Gl.DepthBit);
        _program.Use();
        _program.Set("toClip", View.ToClip);
        list.DrawSolid(View, shadowsOnly: true);
    }

    public void Dispose()
    {
        _target.Dispose();
        _depth.Dispose();
        _program.Dispose();
    }
}
