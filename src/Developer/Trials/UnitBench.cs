
namespace Brackwen.UnitMappingFeature;

/// <summary>Fills the places below it in a scene without a world of its own.</summary>
public sealed class UnitBench : IUnitContentMapView
{
    private UnitContentViewMapper? _mapper;

    protected override void OnSetup()
    {
        base.OnSetup();
        _mapper = new(Object, Get<IUnitTargetingSet>()!, Data!);
        _mapper.SetupMap();
    }

    protected override void OnTeardown()
    {
        _mapper!.TeardownMap();
        base.OnTeardown();
    }
}
