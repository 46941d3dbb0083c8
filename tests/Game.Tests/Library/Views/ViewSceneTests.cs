using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Pooling;
using Varrow;

namespace Game.Tests.Library;

/// <summary>Views that content files put together.</summary>
public sealed class ViewSceneTests : IDisposable
{
    private readonly GameRun _run = new();

    static ViewSceneTests()
    {
        TypeCatalog.Add(typeof(ViewSceneTests).Assembly);
    }

    public void Dispose() => _run.Dispose();

    public sealed class Crate
    {
        public string Wood { get; set; } = "";
        public List<Crate> Inner = [];
        public SimpleSubViewListData<Crate> Rows => new(Inner);
    }

    public sealed class CrateView : View<Crate>
    {
        public string? Wood => Data?.Wood;
    }

    public sealed class CrateRow : LifeCycleView<Crate>
    {
        public string Wood => Data!.Wood;
    }

    public sealed class ShelfView : LifeCycleView<Crate>;

    public sealed class CrateLid : HookingView<string, CrateView>
    {
        protected override CrateView? FindHookView() => GetInParents<CrateView>(includeInactive: true);
        protected override string? HookDataFromView(CrateView view) => view.Wood;
    }

    private T Open<T>(string scene) where T : class
    {
        ContentFolder.Put("crates.xml", scene);
        Assert.Empty(ContentCheck.Run("crates"));
        Scenes.Load("crates");
        _run.Frame(0.1);
        return Scenes.FindComponent<T>()!;
    }

    private static SceneObject Find(string id) => Scenes.FindComponents<Transform>().First(place => place.Object.Name == id).Object;

    [Fact]
    public void Chains_hand_parts_of_the_data_on_and_refresh_on_their_change()
    {
        CrateView view = Open<CrateView>("""
            <Scene>
              <Object id="outer"><CrateView chains="Data.Wood label 2"/></Object>
              <Object id="label"><EmptyView/></Object>
            </Scene>
            """);
        Crate crate = new() { Wood = "pine" };
        view.Setup(crate);
        EmptyView label = Scenes.FindComponent<EmptyView>()!;
        Assert.Equal("pine", label.Data);
        crate.Wood = "oak";
        view.TriggerChanged("list");
        Assert.Equal("pine", label.Data);
        view.TriggerChanged_Dynamic();
        Assert.Equal("oak", label.Data);
        view.TearDown();
        Assert.False(label.HasBeenSetup);
    }

    [Fact]
    public void Rows_are_reused_and_never_doubled()
    {
        ShelfView shelf = Open<ShelfView>("""
            <Assets>
              <Scene id="crates">
                <Rect id="shelf"><ShelfView><subviews><SubviewHolder property="Rows" subview="rows"/></subviews></ShelfView></Rect>
                <Rect id="rows"><SubViewList prefab="row"/></Rect>
              </Scene>
              <Rect id="row"><CrateRow/><UiLabel text="{row.Wood}"/></Rect>
            </Assets>
            """);
        Crate crate = new() { Inner = [new() { Wood = "pine" }, new() { Wood = "oak" }, new() { Wood = "fir" }] };
        shelf.Setup(crate);
        Assert.Equal(["row (1) pine", "row (2) oak", "row (3) fir"], Rows());
        UiLabel first = Scenes.FindComponent<UiLabel>()!;

        shelf.TearDown();
        Assert.Empty(Rows());
        crate.Inner.RemoveRange(1, 2);
        shelf.Setup(crate);
        crate.Inner.AddRange([new() { Wood = "ash" }, new() { Wood = "elm" }, new() { Wood = "yew" }]);
        shelf.Setup(crate);
        Assert.Equal(["row (1) pine", "row (2) ash", "row (3) elm", "row (4) yew"], Rows());
        Assert.Equal(4, Find("rows").Transform.Children.Count);
        Assert.True(first.Exists());
        Assert.Empty(Logged.Errors);

        static IEnumerable<string> Rows() => Scenes.FindComponents<UiLabel>().Select(label => $"{label.Name} {label.Text}");
    }

    [Fact]
    public void A_view_can_follow_one_above_it()
    {
        CrateView first = Open<CrateView>("""
            <Scene>
              <Object id="first"><CrateView/><Object id="shelf"/><Object id="lid"><CrateLid/></Object></Object>
              <Object id="second"><CrateView/></Object>
            </Scene>
            """);
        CrateView second = Find("second").Get<CrateView>()!;
        CrateLid lid = Scenes.FindComponent<CrateLid>()!;
        first.Setup(new() { Wood = "pine" });
        second.Setup(new() { Wood = "oak" });
        Assert.Equal("pine", lid.Data);

        int turns = 0;
        lid.OnViewSetup += _ => turns++;
        lid.Enabled = false;
        Assert.False(lid.HasBeenSetup);
        lid.Enabled = true;
        first.Setup(new() { Wood = "fir" });
        Assert.Equal((2, "fir"), (turns, lid.Data));

        lid.Transform.SetParent(Find("shelf").Transform);
        Assert.Equal(2, turns);
        lid.Transform.SetParent(second.Transform);
        Assert.Equal("oak", lid.Data);
        first.Setup(new() { Wood = "ash" });
        Assert.Equal((3, "oak"), (turns, lid.Data));
        second.TearDown();
        Assert.False(lid.HasBeenSetup);
    }

    [Fact]
    public void Bridges_connect_both_kinds_of_views()
    {
        ViewBindingBridgeByEnability gate = Open<ViewBindingBridgeByEnability>("""
            <Scene>
              <Object id="gate"><ViewBindingBridgeByEnability targetView="into"/></Object>
              <Object id="into"><ViewToLifecycleView dataType="Crate" view="row"/></Object>
              <Object id="row"><CrateRow/></Object>
              <Object id="shelf"><LifecycleViewToView dataType="Crate" memberName="Wood" view="wood"/></Object>
              <Object id="wood"><EmptyView/></Object>
              <Object id="start"><ViewDataInjector_Fixed mode="Enable" view="shown" data="gate"/></Object>
              <Object id="shown"><EmptyView/></Object>
            </Scene>
            """);
        Crate crate = new() { Wood = "pine" };
        gate.Enabled = false;
        gate.Setup(crate);
        CrateRow row = Scenes.FindComponent<CrateRow>()!;
        Assert.Null(row.Data);
        gate.Enabled = true;
        Assert.Same(crate, row.Data);

        Scenes.FindComponent<LifecycleViewToView>()!.Setup(crate);
        Assert.Equal("pine", Find("wood").Get<EmptyView>()!.Data);

        EmptyView shown = Find("shown").Get<EmptyView>()!;
        Assert.Same(gate.Object, shown.Data);
        Find("start").Active = false;
        Assert.False(shown.HasBeenSetup);
        Assert.Empty(Logged.Errors);

        gate.Setup("log");
        Assert.EndsWith("Crate. Currently log", Assert.Single(Logged.Errors));
    }

    [Fact]
    public void A_hovering_view_goes_back_to_its_pool()
    {
        CommonUI3 ui = Open<CommonUI3>("""
            <Assets>
              <Scene id="crates"><Rect id="ui"><UiCanvas/><CommonUI3 spawnParent="ui"/></Rect></Scene>
              <Rect id="crate"><UiGroup/><CrateView/></Rect>
            </Assets>
            """);
        CrateView template = Assets.Load<CrateView>("crates#crate")!;
        ui.SpawnHovering(new Crate(), template);
        CrateView shown = Scenes.FindComponent<CrateView>()!;
        Assert.Equal((0, default), (shown.Get<UiGroup>()!.Opacity, shown.Transform.LocalScale));
        _run.Play(1);
        Assert.True(shown.HasBeenSetup);
        Assert.InRange(shown.Transform.LocalPosition.Y, 249, 251);
        _run.Frame(0.1);
        Assert.False(shown.HasBeenSetup);
        Assert.Same(shown, Pooling.Spawn(template));
    }
}
