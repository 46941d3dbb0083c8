using Engine;
using KZRA.Core.MVC;

namespace SmartSpawner;

/// <summary>Shows items that know their own templates. It also is a target provider of the spawner that it uses.</summary>
public sealed class DatasWithViewPrefabSpawnerView : View<IEnumerable<IDataWithViewPrefab>>, ISpawnerTargetProvider
{
    [Needed] public ISmartSpawner spawner = null!;

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data is IDataWithViewPrefab;

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => (data as IDataWithViewPrefab)?.ViewPrefab;

    protected override void OnSetup()
    {
        base.OnSetup();
        spawner.SmartSpawn(Data);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        spawner.SmartDespawn();
    }
}
