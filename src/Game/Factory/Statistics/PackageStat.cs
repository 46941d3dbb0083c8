using Brackwen.PackageFeature;
using GameFrameworkV1;
using OstrelExtra.DataArchitecture;
using Varrow;

namespace Brackwen.StatisticsFeature;

/// <summary>How much of a product a world has made.</summary>
public sealed class PackageStat(PackageMapping mapping) : IDataPersistent
{
    private const string ProducedCountKey = "producedCount";

    public readonly EventedLong ProducedCount = new();

    public PackageMapping Mapping => mapping;

    string IDataPersistent.Key => $"PackageProductionStat-{mapping.StatSaveId}";

    public void AddProduced(long l) => ProducedCount.Value += l;

    public void LiveDataReset() => ProducedCount.Value = 0;

    void IDataPersistent2.SavePersistentData(PersistentData data) => data.Set(ProducedCountKey, ProducedCount.Value);

    void IDataPersistent2.LoadPersistentData(PersistentData data) => ProducedCount.Value = data.Get<long>(ProducedCountKey);
}

/// <summary>Counts each product of a world. Products know the count of the world that the player is in.</summary>
public sealed class PackageStatistics : AssetContent
{
    private readonly Dictionary<PackageMapping, PackageStat> _stats = [];

    public IReadOnlyDictionary<PackageMapping, PackageStat> Stats => _stats;

    protected override void DoReset()
    {
        base.DoReset();
        foreach (PackageStat stat in _stats.Values) stat.LiveDataReset();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (PackageMapping product in World.PackageMappingResources.Mappings) _stats.TryAdd(product, new(product));
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Universe.OnWorldSwitched, TryApplyStats);
        TryApplyStats();
    }

    protected override void DoSave(PersistentData data)
    {
        foreach (PackageStat stat in _stats.Values) data.Store(stat);
    }

    protected override void DoLoad(PersistentData data)
    {
        foreach (PackageStat stat in _stats.Values) data.Load(stat);
    }

    private void TryApplyStats()
    {
        if (World != Universe.Current) return;
        foreach ((PackageMapping product, PackageStat stat) in _stats) product.SetStat(stat);
    }
}
