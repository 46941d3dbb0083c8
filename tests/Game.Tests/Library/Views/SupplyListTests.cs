using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using KZRA.Supports.MVCxSpawner;

namespace Game.Tests.Library;

public class SupplyListTests
{
    private const string List = """
        <Rect id="list">
          <SmartListSpawner id="spawner" targetProviders="provider; module" generalHandlers="module" spawnHandlers="module"/>
          <CommonSpawnerModule id="module" providePrefab="false" parent="rows"/>
          {0}
          <Rect id="rows"/>
        </Rect>
        """;

    static SupplyListTests() => TypeCatalog.Add(typeof(SupplyListTests).Assembly);

    [Fact]
    public void A_list_shows_when_all_its_templates_are_there()
    {
        using OpenScene scene = new(
            string.Format(List,
                """<DataAndViewSupplyListToSpawner id="provider" spawner="spawner"/><AnyViewToDataAndViewSupplyList supply="row" spawner="provider"/>"""),
            """<Rect id="template"><TestNameView/></Rect>""");
        ContentFolder.Put("assets/supplies.xml", """
            <Assets>
              <AssetSupplyProjectSettings id="AssetSupplyProjectSettings" system="system"/><AssetSupplySystem id="system" directBundles="bundle"/>
              <SupplyBundle id="bundle"><SupplyEntry id="row" addressablesReference="@test#template" loadOnActivate="false"/></SupplyBundle>
            </Assets>
            """);
        AssetSupplySystem system = AssetSupplyProjectSettings.Instance.System;
        system.Initialize();
        system.AllBundles[0].Activate();
        var view = scene.Get<AnyViewToDataAndViewSupplyList>("list");
        using (new AssetSupplySystemSettings.LoadAddressablesDelayScope(300)) view.Setup(new[] { "oak", "pine", "oak" });
        Assert.Empty(Names());
        scene.Wait(0.4);
        Assert.Equal(["oak", "pine"], Names());
        Assert.Contains("oak stands twice", Assert.Single(Logged.Errors));
        view.Setup("fir");
        Assert.Equal(["fir"], Names());
        view.TearDown();
        Assert.Empty(Names());

        IEnumerable<string?> Names() => scene["rows"].GetAllInChildren<TestNameView>(includeInactive: true).Select(row => row.Data);
    }

    [Fact]
    public void Items_choose_their_views()
    {
        using OpenScene scene = new(string.Format(List, """<SpawnerTargetProvider_ProvideViewFromData id="provider"/>"""),
            """<Rect id="template"><TestNameView/></Rect>""");
        scene.Get<SmartSpawner.SmartListSpawner>("list").Spawn([new Item(Assets.Load<TestNameView>("test#template")!)]);
        Assert.Single(scene["rows"].GetAllInChildren<TestNameView>());
    }

    private sealed class Item(TestNameView view) : IDataWithPresenter
    {
        public IPresenter GetPresenter() => new DynamicPresenterWithView(view);
    }
}

internal sealed class TestNameView : View<string>;
