using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using Qxv.AssetManager;
using Varrow;
using Varrow.Idle;

/// <summary>Storages of the older kind that belong together.</summary>
public class StackStorageGroupData : AssetContentSaveless
{
    public List<StackStorageData> storageDatas = [];

    /// <summary>Says how much they hold together; else each has a capacity of its own.</summary>
    public StorageCapMod_Supervisor? capacityModifier;

    /// <summary>Keeps the goods when a new factory begins, instead of emptying the storages.</summary>
    public bool keepOnPrestige;

    [LocaleKey] public string displayName = "";

    /// <summary>An id of the asset library, in place of the icon.</summary>
    public AssetSelector? iconSelector;

    public Sprite? icon;

    public IReadOnlyList<StackStorageData> StorageDatas => storageDatas;

    public string DisplayName => T._(displayName);

    public Sprite? Icon => AssetSelector.UseValue(iconSelector, icon);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        capacityModifier?.Manage(this);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnPrestiged, OnPrestiged);
    }

    private void OnPrestiged()
    {
        if (keepOnPrestige) return;
        foreach (StackStorageData storage in storageDatas) storage.Clear();
    }
}

/// <summary>Wood for the workshop. What it has too much of goes back.</summary>
public sealed class ConstructionStorageGroupData : StackStorageGroupData
{
    public float GetCurrentBrackwensCount() =>
        storageDatas.Sum(static storage => storage.Packages.Sum(static package => package.GetConstructionBrackwenCount()));

    /// <summary>Takes away the largest packages that fit into what is too much, and then as many more as it needs.</summary>
    public void RetainPackages(float maxBrackwen)
    {
        float excess = GetCurrentBrackwensCount() - maxBrackwen;
        IPackage2[] packages = [.. storageDatas.SelectMany(static storage => storage.Packages)
            .OrderByDescending(static package => package.GetConstructionBrackwenCount())];
        HashSet<IPackage2> chosen = [];
        foreach (IPackage2 package in packages)
            if (package.GetConstructionBrackwenCount() is > 0 and var count && count <= excess) Choose(package, count);
        foreach (IPackage2 package in packages)
            if (excess > 0 && !chosen.Contains(package)) Choose(package, package.GetConstructionBrackwenCount());
        foreach (StackStorageData storage in storageDatas) storage.Destroy(chosen);

        void Choose(IPackage2 package, float count)
        {
            chosen.Add(package);
            excess -= count;
        }
    }
}

/// <summary>Spreads a capacity over the storages of a group, so that each holds full rows.</summary>
public sealed class StorageCapMod_Supervisor : AssetContentSaveless
{
    public StorageCapModParameters? parameters;

    /// <summary>How many make a row.</summary>
    public float multiplyOf = 5;

    private StackStorageGroupData? _target;

    public CallbackList<StorageCapMod_Supervisor> OnCapacityChanged { get; set; } = new();

    /// <summary>Below 0 if each storage has its own.</summary>
    [field: Reset] public float FinalCapacity { get; private set; }

    public void Manage(StackStorageGroupData target) => _target = target;

    public void Refresh()
    {
        FinalCapacity = (float)(parameters?.Capacity.Value ?? -1);
        if (_target != null) Share(_target.StorageDatas);
        OnCapacityChanged.Invoke(this);
    }

    protected override void DoResume()
    {
        base.DoResume();
        parameters?.Activate(true);
        Listen(parameters?.Capacity, Refresh);
        Refresh();
    }

    private void Share(IReadOnlyList<StackStorageData> storages)
    {
        foreach ((StackStorageData storage, double share) in storages.Zip(CapacitySharing.SharesOf(FinalCapacity, storages.Count, multiplyOf)))
            if (FinalCapacity < 0) storage.ClearDynamicCapacity();
            else storage.SetDynamicCapacity((float)share);
    }
}

/// <summary>The storages below it, in the order of their data.</summary>
public sealed class StackStorageGroup : View<StackStorageGroupData>
{
    public string DisplayName => Data?.DisplayName ?? "";

    public Sprite? Icon => Data?.Icon;

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data == null) return;
        foreach ((AStackStorage storage, StackStorageData data) in Object.GetAllInChildren<AStackStorage>(includeInactive: true).Zip(Data.StorageDatas))
            storage.Setup(data);
    }
}
