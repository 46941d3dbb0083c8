/*
 * Raises triggerAction on each Trigger call, except when skipIfNotActive is set and IsOn is false.
 */
using Engine;

namespace KZRA.Core;

/// <summary>Bundles what several events do.</summary>
public sealed class EngineActionTriggerMono : SceneComponent
{
    public bool skipIfNotActive;
    public DesignerEvent triggerAction = new();

    public void Trigger()
    {
        if (!skipIfNotActive || IsOn) triggerAction.Invoke();
    }
}
