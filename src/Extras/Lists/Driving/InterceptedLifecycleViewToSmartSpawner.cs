namespace SmartSpawner;

/// <summary>Shows of its list what interceptors leave, and makes it anew when one of them changes.</summary>
public sealed class InterceptedLifecycleViewToSmartSpawner : LifecycleViewToSmartSpawner
{
    /// <summary>They act before the interceptors of the spawner.</summary>
    public ISpawnerListMutableInterceptor[] subInterceptors = [];

    protected override void DoSetup()
    {
        base.DoSetup();
        subInterceptors.Follow(OnSubInterceptorChanged, follow: true);
    }

    protected override void DoTeardown()
    {
        base.DoTeardown();
        subInterceptors.Follow(OnSubInterceptorChanged, follow: false);
    }

    protected override IEnumerable<object?>? GetSpawnList() => subInterceptors.InterceptAll(smartSpawner, base.GetSpawnList());

    private void OnSubInterceptorChanged(ISpawnerListMutableInterceptor interceptor)
    {
        Despawn();
        Spawn();
    }
}
