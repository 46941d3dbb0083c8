/*
 * Turns a list of mappings into a lookup from a unit id to the content and extra views of that
 * place. Subclasses supply the raw entries through GetMappings. The first lookup runs them through
 * Prepare, which checks them and builds the dictionary that later lookups share.
 */
using System.Diagnostics.CodeAnalysis;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.UnitMappingFeature;

/// <summary>Says what stands at each place of a scene.</summary>
public interface IUnitContentMap
{
    IReadOnlyCollection<UnitIdSO> GetUnitIdList();
    bool GetContent(UnitIdSO id, [NotNullWhen(true)] out AssetContent? content);

    /// <summary>The templates of the views that come in addition to what the scene has there.</summary>
    bool GetViewSupplies(UnitIdSO id, [NotNullWhen(true)] out IReadOnlyList<ISupplySelector<View>>? supplies);
}

/// <inheritdoc cref="IUnitContentMap"/>
public abstract class UnitContentMap : AssetContentSaveless, IUnitContentMap
{
    private Dictionary<UnitIdSO, Mapping>? _mappings;

    /// <summary>
    /// Entries that change after the first lookup aren't seen. If Prepare throws, nothing is
    /// stored, so the next lookup checks again and throws again.
    /// </summary>
    private Dictionary<UnitIdSO, Mapping> Mappings => _mappings ??= Prepare();

    public IReadOnlyCollection<UnitIdSO> GetUnitIdList() => Mappings.Keys;

    public bool GetContent(UnitIdSO id, [NotNullWhen(true)] out AssetContent? content) =>
        (content = Mappings.GetValueOrDefault(id)?.content) != null;

    /// <summary>
    /// A mapped id without extra views gives true and an empty list; an id that isn't mapped gives
    /// false.
    /// </summary>
    public bool GetViewSupplies(UnitIdSO id, [NotNullWhen(true)] out IReadOnlyList<ISupplySelector<View>>? supplies) =>
        (supplies = Mappings.GetValueOrDefault(id)?.viewSupplies) != null;

    /// <summary>
    /// Also internal, so that a combined map can read the entries of other maps.
    /// </summary>
    protected internal abstract IEnumerable<Mapping> GetMappings();

    private Dictionary<UnitIdSO, Mapping> Prepare()
    {
        Dictionary<UnitIdSO, Mapping> mappings = [];
        foreach (Mapping mapping in GetMappings())
        {
            if (mapping.unitId == null || mapping.content == null)
                throw new InvalidOperationException(
                    $"{this} has {mapping.unitId?.ToString() ?? "no unit id"} with {mapping.content?.ToString() ?? "no content"}");
            // TryAdd keeps the first entry and reports the second, where the indexer would
            // silently replace it.
            if (!mappings.TryAdd(mapping.unitId, mapping))
                throw new InvalidOperationException($"Duplicate UnitId {mapping.unitId} in {this}");
        }
        return mappings;
    }

    /// <summary>What stands at one place.</summary>
    public sealed class Mapping
    {
        public UnitIdSO? unitId;
        public AssetContent? content;
        public List<SupplySelector<View>> viewSupplies = [];
    }
}
