using Brackwen.UnitMappingFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.FactoryZoneFeature;

/// <summary>The ground on which a factory stands, with a place for everything that belongs to it.</summary>
public sealed class FactoryZone : AssetContentSaveless
{
    /// <summary>The template of the zone, with a <see cref="FactoryZonePrefabRoot"/> at its root.</summary>
    public SupplySelector<View> zonePrefabSupply = new();

    /// <summary>What stands at the places.</summary>
    [Needed] public UnitContentMap zoneUnitContentMap = null!;

    public ISupplySelector<View> ZonePrefabSupply => zonePrefabSupply;

    public IUnitContentMap ZoneUnitContentMap => zoneUnitContentMap;
}
