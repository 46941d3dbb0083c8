using Engine;
using KZRA.Core.MVC;

namespace Brackwen;

public enum ResourceSpendablePresentContextType
{
    Default = 0,
    ForestUnlockButton = 30,
}

/// <summary>Where a cost is shown.</summary>
public sealed class ResourceSpendablePresentContext(ResourceSpendablePresentContextType contextType) : IPresentContext
{
    public ResourceSpendablePresentContextType ContextType => contextType;
}

public sealed class ResourceSpendablePresentContextProvider : SceneComponent, IPresentContextProvider
{
    public ResourceSpendablePresentContextType contextType;

    private ResourceSpendablePresentContext? _context;

    public IPresentContext GetContext(object? data) => _context ??= new(contextType);
}
