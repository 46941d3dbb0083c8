using Engine;
using Quenlatch.Core;

namespace Quenlatch.Components;

/// <summary>Passes an event on, one frame later.</summary>
public sealed class ExecuteInNextFrame : SceneComponent
{
    public DesignerEvent? onExecute;

    public void Execute() => this.DoInNextFrame(() => onExecute?.Invoke());
}
