namespace SmartSpawner;

/// <summary>Decides which items a spawner shows, and in which order.</summary>
public interface ISpawnerListInterceptor
{
    IEnumerable<object?>? Intercept(ISmartSpawner spawner, IEnumerable<object?>? list);
}

/// <summary>Can decide anew while the list is shown: it is made again then.</summary>
public interface ISpawnerListMutableInterceptor : ISpawnerListInterceptor
{
    event Action<ISpawnerListMutableInterceptor>? OnMutableInterceptorChanged;
}
