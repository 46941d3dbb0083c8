using Engine;

namespace OstrelExtra;

/// <summary>Switches something off and on again, so that it begins anew.</summary>
public sealed class ReEnabler : SceneComponent
{
    public SceneComponent? targetMono;

    /// <summary>The object to switch off and on; its own, if left out.</summary>
    public SceneObject? targetGameObject;

    /// <summary>Further calls in the same frame do nothing.</summary>
    public bool oncePerFrame;

    private int _lastReFrame = -1;

    /// <summary>Switches the component off and on again.</summary>
    public void ReEnable()
    {
        if (!TakeTurn() || !targetMono.Exists()) return;
        targetMono.Enabled = false;
        targetMono.Enabled = true;
    }

    /// <summary>Switches the whole object off and on again.</summary>
    public void ReActive()
    {
        if (!TakeTurn()) return;
        SceneObject target = targetGameObject.OrNull() ?? Object;
        target.Active = false;
        target.Active = true;
    }

    /// <summary>With <see cref="oncePerFrame"/>, true for the first call in a frame only.</summary>
    private bool TakeTurn()
    {
        if (oncePerFrame && _lastReFrame == FrameTime.Frame) return false;
        _lastReFrame = FrameTime.Frame;
        return true;
    }
}
