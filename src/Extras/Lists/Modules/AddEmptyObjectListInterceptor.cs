using Engine;
using SmartSpawner;

namespace Varrow.Idle;

/// <summary>Lengthens a list by empty places.</summary>
public sealed class AddEmptyObjectListInterceptor : SceneComponent, ISpawnerListInterceptor
{
    /// <summary>Stands in every empty place.</summary>
    public static readonly object EmptyObject = new();

    /// <summary>How many empty places there are.</summary>
    public int count;

    public IEnumerable<object?> Intercept(ISmartSpawner spawner, IEnumerable<object?>? list) =>
        (list ?? []).Concat(Enumerable.Repeat(EmptyObject, count));
}
