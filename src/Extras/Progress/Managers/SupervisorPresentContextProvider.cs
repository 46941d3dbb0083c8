/*
 * Wraps the supervisor context type set here in a new context at each call, whatever data is
 * passed.
 */
using Engine;
using KZRA.Core.MVC;

namespace SupervisorV2;

public sealed class SupervisorPresentContextProvider : SceneComponent, IPresentContextProvider
{
    public SupervisorPresentContextType contextType;

    public IPresentContext GetContext(object? data) => new SupervisorPresentContext(contextType);
}
