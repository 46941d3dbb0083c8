using Engine;

namespace Player.Graphics;

/// <summary>
/// Depths as the sun sees them: what it does not see lies in shadow. Still things have a picture of their own, which is
/// only mended where something changes.
/// </summary>
internal sealed unsafe class SunPass : IDisposable
{
    /// <summary>Points to the sun.</summary>
    public static readonly Vector3 Direction = new Vector3(-0.42f, 1.15f, 0.62f).Normalized;

    /// <summary>
    /// Without details, things are a little larger. They step back from the sun so far, as part of the picture's depth, or
    /// they would lie in their own shadow.
    /// </summary>
    private const float Retreat = 0.0015f;

    /// <summary>In so many seconds a thing leaves the part of the picture where its last shadow lay.</summary>
    private const float LongFrame = 0.025f;

    private readonly bool _isRough;
    private readonly Vector2Int _size;
    private readonly SlidingPicture _still;
    private readonly GroundPictures _ground;
    private readonly GlTarget _movingTarget;
    private readonly GlProgram _program;
    private bool _hasMoving = true;

    public SunPass(Quality quality, GlProgram depths)
    {
        _program = depths;
        Vector2Int size = _size = quality.ShadowSize;
        _isRough = quality.Finest > 0;
        _still = new(() => new(null, new(size.X, size.Y, TextureKind.SunDepth, smooth: true)));
        _ground = new(() => new(Direction, size), size, _still);
        Moving = new(size.X / 2, size.Y / 2, TextureKind.SunDepth, smooth: true);
        _movingTarget = new(null, Moving);
    }

    public PassView View => _ground.View;

    /// <inheritdoc cref="GroundPictures.IsReady"/>
    public bool IsReady => _ground.IsReady;

    public GlTexture Still => _still.Layer.Depth;
    public GlTexture Moving { get; }

    /// <param name="canWait">Still things need not be ready at once.</param>
    public void Draw(Scenery scenery, SceneCamera camera, ItemPainter painter, bool canWait)
    {
        _program.Use();
        bool isSame = _ground.Update(camera, scenery.IsNew, scenery.Still, scenery.Changes, canWait, (area, view, isNext) =>
        {
            _still.LayerOf(isNext).Target.Use();
            Gl.Enable(Gl.ScissorTest);
            Gl.Scissor(area.X, area.Y, area.Width, area.Height);
            Gl.Clear(Gl.DepthBit);
            _program.Set("toClip", view.ToClip);
            painter.Draw(scenery.Still, PassArea.ViewOf(area, view, _size), shadowsOnly: true);
            Gl.Disable(Gl.ScissorTest);
        });
        FrameParts.Note("shadows of still things");

        if (scenery.Moving.Count == 0 && !_hasMoving) return;
        // Nobody sees that rough shadows come a frame late, unless frames take long or all of them jump.
        bool canBeLate = _isRough && FrameTime.RealStep < LongFrame && isSame;
        if (canBeLate && FrameTime.Frame % 2 > 0) return;
        _hasMoving = scenery.Moving.Count > 0;
        _movingTarget.Use();
        Gl.Clear(Gl.DepthBit);
        _program.Set("toClip", _isRough ? Matrix4.Translate(new(0, 0, Retreat)) * View.ToClip : View.ToClip);
        painter.Draw(scenery.Moving, View, shadowsOnly: true, isRough: _isRough);
        FrameParts.Note("shadows of moving things");
    }

    public void Dispose()
    {
        foreach (IDisposable part in new IDisposable[] { _ground, _movingTarget, Moving }) part.Dispose();
    }
}
