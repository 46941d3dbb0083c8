using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Moves to a place beside its own, or from there.</summary>
public sealed class Glider : ATweenedAnim
{
    public Vector3 offset;

    /// <summary>Glides from the offset to its place, not away from it.</summary>
    public bool from;

    /// <summary>The offset counts from the object's place; otherwise it is a place itself.</summary>
    public bool relative = true;

    private Vector3? _cachedPos;

    protected override void Begin()
    {
        Vector3 own = trans.LocalPosition, other = relative ? own + offset : offset;
        _cachedPos = own;
        if (from) trans.LocalPosition = other;
        Play(trans.TweenLocalMove(from ? own : other, time));
    }

    protected override void Revert()
    {
        base.Revert();
        if (_cachedPos is { } own) trans.LocalPosition = own;
    }
}
