/*
 * Wraps the context type set on this component in a new context at each call, whatever data is
 * passed.
 */
using Engine;
using KZRA.Core.MVC;

namespace SupervisorV2;

public sealed class SupervisorBehaviorContextProvider : SceneComponent, IPresentContextProvider
{
    public SupervisorBehaviorPresentContextType contextType;

    public IPresentContext GetContext(object? data) => new SupervisorBehaviorPresentContext(contextType);
}
