/*
 * Two sources of mappings: a list of its own, or the entries of other maps strung together.
 */
namespace Brackwen.UnitMappingFeature;

public sealed class UnitContentMap_Default : UnitContentMap
{
    public List<Mapping> mappings = [];

    protected internal override IEnumerable<Mapping> GetMappings() => mappings;
}

/// <summary>Several maps as one.</summary>
public sealed class UnitContentMap_Combined : UnitContentMap
{
    public List<UnitContentMap> maps = [];

    /// <summary>
    /// Takes raw entries, not the finished lookups, so an id that stands in two of the maps makes
    /// the lookup of this one throw.
    /// </summary>
    protected internal override IEnumerable<Mapping> GetMappings() => maps.SelectMany(static map => map.GetMappings());
}
