using Engine;

namespace Brackwen.UnitMappingFeature;

/// <summary>Fills the places below it in a scene without a world of its own.</summary>
public sealed class UnitBench : SceneComponent
{
    [Needed] public UnitContentMap? map;

    private UnitContentViewMapper? _mapper;

    public void Fill()
    {
        _mapper = new(Object, Get<IUnitTargetingSet>()!, map!);
        _mapper.SetupMap();
    }

    protected override void OnDestroyed() => _mapper?.TeardownMap();
}
