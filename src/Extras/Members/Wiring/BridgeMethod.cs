using Engine;
using KZRA.Core.Reflection;

namespace OstrelExtra;

/// <summary>Writes what an event hands over into a member that no event reaches by itself, such as one inside a component's data.</summary>
public sealed class BridgeMethod : SceneComponent
{
    public ReflectionTarget? target;

    public void _Bridge(object? value) => target?.Value = value;
}
