namespace Engine;

/// <summary>Has pictures of models made before anybody looks at them: one after another, while none is waited for.</summary>
public sealed class PicturesAhead : SceneComponent
{
    /// <summary>The first ones are needed first.</summary>
    public List<ModelSprite> sprites = [];

    private const float Pause = 0.2f;

    private int _next;
    private float _rested;

    protected internal override void OnUpdate()
    {
        _rested += FrameTime.RealStep;
        if (_next == sprites.Count || _rested < Pause || ModelSprite.AreAwaited) return;
        _rested = 0;
        _ = sprites[_next++].Picture;
    }
}
