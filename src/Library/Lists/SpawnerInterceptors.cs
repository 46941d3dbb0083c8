namespace SmartSpawner;

internal static class SpawnerInterceptors
{
    /// <summary>What is left of a list after each of them has had its say.</summary>
    public static IEnumerable<object?>? InterceptAll(
        this IEnumerable<ISpawnerListInterceptor> interceptors, ISmartSpawner spawner, IEnumerable<object?>? list)
    {
        foreach (ISpawnerListInterceptor interceptor in interceptors) list = interceptor.Intercept(spawner, list);
        return list;
    }

    /// <summary>Begins or ends to listen to all of them.</summary>
    public static void Follow(
        this IEnumerable<ISpawnerListMutableInterceptor> interceptors, Action<ISpawnerListMutableInterceptor> listener, bool follow)
    {
        foreach (ISpawnerListMutableInterceptor interceptor in interceptors)
        {
            interceptor.OnMutableInterceptorChanged -= listener;
            if (follow) interceptor.OnMutableInterceptorChanged += listener;
        }
    }
}
