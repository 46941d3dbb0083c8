using Brackwen.TransportFeature;
using Engine;

/// <summary>Gives a storage or a vehicle of the older kind its data, once.</summary>
public sealed class ManualDataSetup : WorldSub
{
    public EngineObject? view;

    public EngineObject? data;

    /// <summary>The class of which data is made, if there is none.</summary>
    public string dataType = "";

    private EngineObject? _ownData;
    private bool _hasSetup;

    protected override void OnWorldInit()
    {
        base.OnWorldInit();
        TrySetup();
    }

    protected override void OnEnabled() => TrySetup();

    protected override void OnDestroyed() => _ownData?.DestroyNow();

    private void TrySetup()
    {
        if (!_hasSetup && view.Exists() && (data.OrNull() ?? MakeData()) is { } given) _hasSetup = TryHandOver(given);
    }

    private EngineObject? MakeData()
    {
        Type? type = TypeCatalog.All.FirstOrDefault(type => type.Name.Equals(dataType, StringComparison.OrdinalIgnoreCase));
        if (type is not { IsAbstract: false } || !typeof(AuthoredAsset).IsAssignableFrom(type)) return null;
        return _ownData ??= (EngineObject)Activator.CreateInstance(type, nonPublic: true)!;
    }

    private bool TryHandOver(EngineObject given)
    {
        switch (view, given)
        {
            case (ITransporter vehicle, ITransporterOld load): vehicle.Setup(load); return true;
            case (IStorageController storage, IStorageData contents): storage.Setup(contents); return true;
            case (StackStorageGroup storages, StackStorageGroupData contents): storages.Setup(contents); return true;
            case (AVehicleGroup group, AVehicleGroupData vehicles): group.Setup(vehicles); return true;
            default: return false;
        }
    }
}
