/*
 * Wraps the detail unit's context type in a new context at each call, whatever data is passed.
 */
using Engine;
using KZRA.Core.MVC;

namespace SupervisorV2;

public sealed class SupervisorDetailUnitPresentContextProvider : SceneComponent, IPresentContextProvider
{
    public SupervisorDetailUnitPresentContextType type;

    public IPresentContext GetContext(object? data) => new SupervisorDetailUnitPresentContext(type);
}
