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
        if (!ShouldRe() || !targetMono.Exists()) return;
        targetMono.Enabled = false;
        targetMono.Enabled = true;
    }

    /// <summary>Switches the whole object off and on again.</summary>
    public void ReActive()
    {
        if (!ShouldRe()) return;
        SceneObject target = targetGameObject.OrNull() ?? Object;
        target.Active = false;
        target.Active = true;
    }

    private bool ShouldRe()
    {
        if (oncePerFrame && _lastReFrame == FrameTime.Frame) return false;
        _lastReFrame = FrameTime.Frame;
        return true;
    }
}
