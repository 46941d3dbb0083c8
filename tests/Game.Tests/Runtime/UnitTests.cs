using Brackwen.UnitMappingFeature;
using Brackwen.ViewRegistryFeature;
using Engine;
using Game.Tests.Content;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Composition;

namespace Game.Tests.Runtime;

/// <summary>Scenes have places and views; contents say what is there.</summary>
public sealed class UnitTests : IDisposable
{
    private readonly ContentRun _run = new("""
        <UnitIdSO id="saw"/><UnitIdSO id="gate"/><UnitIdSO id="yard"/>
        <LevelCSO id="saw-level" startLevel="3"/><LevelCSO id="gate-level" startLevel="5"/>
        <UnitContentMap_Default id="inside"><mappings><Mapping unitId="saw" content="saw-level"/></mappings></UnitContentMap_Default>
        <UnitContentMap_Default id="outside">
          <mappings><Mapping unitId="gate" content="gate-level" viewSupplies="sign; sign"/></mappings>
        </UnitContentMap_Default>
        <UnitContentMap_Combined id="all" maps="inside; outside"/>
        <UnitContentMap_Combined id="twice" isTemplate="true" maps="inside; inside"/>
        """);

    public void Dispose() => _run.Dispose();

    [Fact]
    public void Each_place_gets_its_content_and_the_views_that_come_with_it()
    {
        SceneObject hall = Open("""
            <Scene id="test">
              <Object id="hall"><UnitTargetingSetMono/>
                <Object id="a"><UnitLocator unitId="@probe/probe#saw"/><LevelCSOView/></Object>
                <Object id="b"><UnitLocator unitId="@probe/probe#gate"/><Object id="child"><LevelCSOView/></Object></Object>
                <Object id="c"><UnitLocator unitId="@probe/probe#yard"/><LevelCSOView/></Object>
                <Object><UnitTargetingSetMono/><Object id="d"><UnitLocator unitId="@probe/probe#saw"/><LevelCSOView/></Object></Object>
              </Object>
            </Scene>
            """);
        ContentFolder.Put("assets/supplies.xml", """
            <Assets>
              <AssetSupplyProjectSettings id="AssetSupplyProjectSettings" system="supplies"/>
              <AssetSupplySystem id="supplies" directBundles="bundle"/>
              <SupplyBundle id="bundle"><SupplyEntry id="sign" directReference="board"/></SupplyBundle>
              <Object id="board"><LevelCSOView/></Object>
            </Assets>
            """);
        AssetSupplyProjectSettings.Instance.System.Initialize();
        foreach (SupplyBundle bundle in AssetSupplyProjectSettings.Instance.System.AllBundles) bundle.Activate();
        UnitContentViewMapper mapper = new(hall, hall.Get<IUnitTargetingSet>()!, _run.Get<UnitContentMap_Combined>());
        mapper.SetupMap();
        _run.Frame();
        Assert.Equal("3 5 none off", Levels());
        Assert.Equal(["Found UnitLocator c (UnitLocator) but UnitId yard (UnitIdSO) is not mapped in all (UnitContentMap_Combined) (index 2)"], Logged.Errors);
        List<LevelCSOView> signs = hall.Find("b")!.GetAllInChildren<LevelCSOView>().FindAll(view => view.Name == "board");
        Assert.Equal([5, 5], signs.Select(sign => sign.CurrentLevel));

        mapper.TeardownMap();
        _run.Frame();
        Assert.Equal("off off off off", Levels());
        Assert.DoesNotContain(signs, sign => sign.Exists());

        string Levels() => string.Join(' ', hall.GetAllInChildren<LevelCSOView>().Where(view => view.Name != "board")
            .Select(view => !view.HasBeenSetup ? "off" : view.Data == null ? "none" : view.CurrentLevel.ToString()));
    }

    [Fact]
    public void A_place_can_have_one_content_only() => Assert.Equal(
        "Duplicate UnitId saw (UnitIdSO) in twice (UnitContentMap_Combined)",
        Assert.Throws<InvalidOperationException>(() => Assets.Load<UnitContentMap>("probe/probe#twice")!.GetUnitIdList()).Message);

    [Fact]
    public void A_registry_knows_the_views_that_show_something()
    {
        SceneObject hall = Open("""
            <Scene id="test">
              <Object id="hall">
                <Object id="east"><ViewRegistryMono/><Object id="view"><LevelCSOView/><ViewAutoRegister/></Object></Object>
                <Object id="west"><Object id="other"><LevelCSOView/><ViewAutoRegister/></Object></Object>
              </Object>
            </Scene>
            """);
        SceneObject view = hall.Find("east/view")!, other = hall.Find("west/other")!, west = hall.Find("west")!;
        IViewRegistry east = hall.Find("east")!.Get<IViewRegistry>()!;
        int changes = 0;
        east.OnViewListChanged += _ => changes++;
        view.Get<IView>()!.SetupGeneric(null);
        view.Get<ViewAutoRegister>()!.Enabled = false;
        view.Get<ViewAutoRegister>()!.Enabled = true;
        Assert.Equal((3, 1), (changes, east.Views.Count));
        view.Get<IView>()!.TearDown();
        Assert.Empty(east.Views);

        view.Get<IView>()!.SetupGeneric(null);
        other.Get<IView>()!.SetupGeneric(null);
        ViewRegistryMono late = west.Add<ViewRegistryMono>();
        ViewAutoRegisterStatics.InvokeViewRegistryManualCreation(west.Transform, late);
        Assert.Equal((1, 1), (east.Views.Count, late.Views.Count));
        view.Transform.SetParent(west.Transform);
        Assert.Equal((0, 2), (east.Views.Count, late.Views.Count));
        view.DestroyNow();
        Assert.Same(other.Get<IView>(), Assert.Single(late.Views));
    }

    private static SceneObject Open(string scene)
    {
        ContentFolder.Put("test.xml", scene);
        return Scenes.Load("test")!.Roots[0];
    }
}
