using System.Collections;
using Engine;
using KZRA.Core.MVC;

namespace SmartSpawner;

/// <summary>Shows a list that it gets as its data.</summary>
public sealed class ViewToSmartSpawner : View<object>
{
    /// <summary>Shows data that is no list as a list of one.</summary>
    public bool acceptSingleObject;

    [Needed] public ISmartSpawner smartSpawner = null!;

    /// <summary>Before the spawner's own. When one of them changes, the list is made anew.</summary>
    public ISpawnerListMutableInterceptor[] listMutableInterceptors = [];

    protected override void OnSetup()
    {
        base.OnSetup();
        smartSpawner.SmartSpawn(GetSpawnList());
        listMutableInterceptors.Follow(ListInterceptor_OnMutableInterceptorChanged, follow: true);
    }

    protected override void OnTeardown()
    {
        listMutableInterceptors.Follow(ListInterceptor_OnMutableInterceptorChanged, follow: false);
        base.OnTeardown();
        smartSpawner.SmartDespawn();
    }

    private IEnumerable<object?>? GetSpawnList() =>
        Data == null ? null : listMutableInterceptors.InterceptAll(smartSpawner, ConvertDataToEnumerable());

    private IEnumerable<object?>? ConvertDataToEnumerable()
    {
        if (Data is IEnumerable and not string) return ((IEnumerable)Data).Cast<object?>();
        if (acceptSingleObject) return [Data];
        Log.Error($"Bad data type {Data} {this}", this);
        return null;
    }

    private void ListInterceptor_OnMutableInterceptorChanged(ISpawnerListMutableInterceptor interceptor)
    {
        smartSpawner.SmartDespawn();
        smartSpawner.SmartSpawn(GetSpawnList());
    }
}
