using Brackwen.MachineFeatureV2;
using Brackwen.UnitMappingFeature;
using Brackwen.ViewRegistryFeature;
using Brackwen.WorldCamFeature;
using Engine;
using KZRA.Core.MVC;

namespace Brackwen.FactoryZoneFeature;

/// <summary>Stands on top of a ground's template and brings the contents of the world to their places.</summary>
public sealed class FactoryZonePrefabRoot : View<FactoryZone>
{
    private UnitContentViewMapper? _viewMapper;

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data is not { } zone) return;
        IUnitTargetingSet places = Get<IUnitTargetingSet>()
            ?? throw new InvalidOperationException($"{Object} require a component of type '{typeof(IUnitTargetingSet)}'");
        if (Get<IViewRegistry>() == null)
            ViewAutoRegisterStatics.InvokeViewRegistryManualCreation(Transform, Object.Add<ViewRegistryMono>());
        if (Get<IWorldCamBoundsRoot>() == null) Object.Add<WorldCamBoundsRootMono>();
        // Vehicles ask for the stops of lines as soon as they come to their places.
        Get<MachineSystemDisplay3DView>()?.Setup(zone.World.ContentReferencing.MachineSystem);
        _viewMapper = new(Object, places, zone.ZoneUnitContentMap);
        _viewMapper.SetupMap();
        Piecework.Then(() => Get<WorldVisual>()?.Init(zone.World));
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        Get<WorldVisual>()?.Shutdown();
        _viewMapper?.TeardownMap();
        _viewMapper = null;
        Get<MachineSystemDisplay3DView>()?.TearDown();
    }
}
