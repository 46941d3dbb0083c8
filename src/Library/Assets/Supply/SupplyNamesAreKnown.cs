/*
 * Gathers the assets of the content's supply systems by entry id, loading deferred ones on the
 * way, then checks that each selector's id leads to an asset that can serve as the type it asks
 * for. An entry without an asset is reported while gathering and kept as null, so selectors that
 * name it are not reported again.
 */
using Engine;
using OstrelExtra;

namespace KZRA.Supports.AssetSupply;

/// <summary>What content asks of the supply must be in there, and of the right kind.</summary>
public sealed class SupplyNamesAreKnown : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        Dictionary<string, EngineObject?> assets = [];
        foreach (AuthoredThing thing in content.Things)
            if (thing.Thing is AssetSupplySystem system) AddAssets(system, assets, complaint => content.Complain(thing, complaint));
        foreach (AuthoredValue value in content.Values)
        {
            // Selectors of every kind are also those of any asset.
            if (value.Value is not ISupplySelector<object> { EntryId: { Length: > 0 } id }) continue;
            // The type argument is the wanted kind: a SupplySelector of IView gives IView.
            Type wanted = value.Value.GetType().GetGenericArguments()[0];
            if (!assets.TryGetValue(id, out EngineObject? asset) && (!id.StartsWith('@') || (asset = Assets.Load<EngineObject>(id[1..])) == null))
                content.Unknown(value.Owner, "supply entry", id, assets.Keys);
            else if (asset != null && ObjectUtils.GetAs(asset, wanted) == null)
                content.Complain(value.Owner, $"the supply entry \"{id}\" is no {wanted.Name}");
        }
    }

    private static void AddAssets(AssetSupplySystem system, Dictionary<string, EngineObject?> assets, Action<string> complain)
    {
        IEnumerable<SupplyBundle> bundles = system.directBundles.Concat(system.addressablesBundles.Select(b => b.Load()!));
        foreach (SupplyEntry entry in bundles.SelectMany(b => b.entries))
        {
            EngineObject? asset = entry.directReference ?? entry.sound
                ?? (entry.addressablesReference.HasAddress ? entry.addressablesReference.Load() : null);
            // The first entry with an id holds, as in AssetSupplySystem.Initialize.
            if (!assets.TryAdd(entry.ID, asset)) complain($"several entries have the id \"{entry.ID}\"");
            if (asset == null) complain($"\"{entry.ID}\" has no asset");
        }
    }
}
