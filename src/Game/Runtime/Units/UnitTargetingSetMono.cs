using Engine;

namespace Brackwen.UnitMappingFeature;

/// <summary>The places that are filled together.</summary>
public interface IUnitTargetingSet
{
    IReadOnlyList<UnitLocator> GetTargetings();
}

/// <summary>Holds the units below this object, without those of other sets among them.</summary>
public sealed class UnitTargetingSetMono : SceneComponent, IUnitTargetingSet
{
    private List<UnitLocator>? _targetings;

    public IReadOnlyList<UnitLocator> GetTargetings()
    {
        if (_targetings != null) return _targetings;
        _targetings = [];
        Object.GetAllInChildren(_targetings, includeInactive: true);
        _targetings.RemoveAll(locator => locator.GetInParents<IUnitTargetingSet>(includeInactive: true) != this);
        return _targetings;
    }
}
