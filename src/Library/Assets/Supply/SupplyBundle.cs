using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Assets that others get by id.</summary>
public sealed class SupplyBundle : AuthoredAsset
{
    public List<SupplyEntry> entries = [];

    public bool IsActivated { get; private set; }

    /// <summary>None of those that load with the bundle is still on its way. One that failed holds nobody up.</summary>
    public bool IsAllPreloadEntriesLoaded => !entries.Exists(entry => entry is { LoadOnActivate: true, IsLoading: true });

    public IReadOnlyList<SupplyEntry> GetAllEntries() => entries;

    public void Activate()
    {
        IsActivated = true;
        foreach (SupplyEntry entry in entries) entry.Activate();
    }

    /// <summary>Lets all its assets go; nobody gets them until it is activated again.</summary>
    public void Deactivate()
    {
        foreach (SupplyEntry entry in entries) entry.Deactivate();
        IsActivated = false;
    }
}
