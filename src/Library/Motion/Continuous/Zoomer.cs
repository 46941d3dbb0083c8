using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Grows from nothing to its own size.</summary>
public sealed class Zoomer : ATweenedAnim
{
    public float from;

    /// <summary>Grows to a size of its choice.</summary>
    public bool specifyTo;
    public float to = 1;

    private Vector3? _cachedScale;

    protected override void Begin()
    {
        Vector3 own = trans.LocalScale;
        _cachedScale = own;
        trans.LocalScale = Vector3.One * from;
        Play(trans.TweenScale(specifyTo ? Vector3.One * to : own, time));
    }

    protected override void Revert()
    {
        base.Revert();
        if (_cachedScale is { } own) trans.LocalScale = own;
    }
}
