using Engine;
using SmartSpawner;

namespace Themes;

/// <summary>For lists of decorations that depend on the season. None of them does so far, so all show.</summary>
public sealed class SmartListInterceptor_ActiveThemes : SceneComponent, ISpawnerListInterceptor
{
    public IEnumerable<object?>? Intercept(ISmartSpawner spawner, IEnumerable<object?>? list) => list;
}
