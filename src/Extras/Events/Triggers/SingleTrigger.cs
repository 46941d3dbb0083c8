using Engine;

namespace OstrelExtra;

/// <summary>Wires one call to several things.</summary>
public sealed class SingleTrigger : SceneComponent
{
    public DesignerEvent onTrigger = new();

    public void Trigger() => onTrigger.Invoke();
}
