using Engine;
using Game.Tests.Library;
using KZRA.Core.MVC;
using KZRA.Core.Poolings;
using SmartSpawner;
using Pools = OstrelExtra.Pooling.Pooling;

namespace Game.Tests.Content;

public class SpawnerTests
{
    private const string Row = """<Rect id="row" size="400 100"><UiLabel text="{row-view.Data}"/><ThingView id="row-view"/></Rect>""";

    static SpawnerTests() => TypeCatalog.Add(typeof(SpawnerTests).Assembly);

    [Fact]
    public void A_long_list_has_views_only_for_the_rows_in_sight()
    {
        using OpenScene scene = new("""
            <Rect id="view" size="400 500">
              <UiScroll id="scroll" viewport="view" content="rows" horizontal="false"/>
              <SmartListSpawner_Recycler id="spawner" targetProviders="module" generalHandlers="module" spawnHandlers="module" recyclerHandlers="places"/>
              <CommonSpawnerModule id="module" prefab="row" parent="rows"/>
              <CommonRecyclerHandler id="places" holderPrefab="place" scroll="scroll"/>
              <Rect id="rows" anchors="0 1 1 1" pivot="0.5 1"><UiColumn/><UiFitter height="Preferred"/></Rect>
            </Rect>
            """, Row + """<Rect id="place" size="400 100"><CommonRecyclerHolder resetHoldingTransform="true" placeholderChild="empty"/><Rect id="empty"/></Rect>""");
        SmartListSpawner_Recycler spawner = scene.Get<SmartListSpawner_Recycler>("view");
        spawner.Spawn(Enumerable.Range(0, 100).Select(i => $"{i}"));
        Assert.Equal(("0 1 2 3 4", 100), (Shown(), spawner.Holders.Count));
        EngineObject first = spawner.Views[0];

        scene["rows"].UiRect!.AnchoredPosition += new Vector2(0, 100);
        scene.Wait(0.05);
        Assert.Equal("1 2 3 4 5", Shown());
        Assert.Same(first, spawner.DataToView[spawner.FinalDatas[5]!]);
        scene["rows"].UiRect!.AnchoredPosition += new Vector2(0, 50);
        scene.Wait(0.05);
        Assert.Equal("1 2 3 4 5 6", Shown());
        Assert.Equal(94, scene["rows"].Transform.Children.Count(place => place.Children[0].Object.Active));

        spawner.Spawn(["a", "b"]);
        scene.Wait(0.05);
        Assert.Equal("a b", Shown());
        spawner.Despawn();
        Assert.Equal(("", 0), (Shown(), scene["rows"].Transform.Children.Count));
        Assert.Equal([6, 100], Pools.Pools.Select(pool => pool.InstancedCount).Order());

        string Shown() => ShownIn(scene["view"]);
    }

    private static string ShownIn(SceneObject list) => string.Join(' ', list.GetAllInChildren<UiLabel>().Select(label => label.Text));

    private const string Lists = """
        <Rect id="limited" size="400 900"><UiColumn/><Rect id="placeholder"><UiLabel text="Soon"/></Rect></Rect>
        <Rect id="left"/>
        <Rect id="right"/>
        <Rect id="modules">
          <ViewToSmartSpawner id="view" smartSpawner="spawner" listMutableInterceptors="limit; none" acceptSingleObject="true"/>
          <LimitListInterceptor id="limit" defaultLimit="3"/>
          <EmptyListInterceptor id="none" isDisabled="true"/>
          <SmartListSpawner id="spawner" listInterceptors="pairs" targetProviders="pairs; module" generalHandlers="module" spawnHandlers="module"/>
          <ListSplitterInterceptor id="pairs" splitEvery="2" splitterPrefab="line"/>
          <CommonSpawnerModule id="module" prefab="row" parent="limited"/>
        </Rect>
        <Rect id="fixed">
          <SmartListSpawner id="pair" targetProviders="two; plain" generalHandlers="two; plain" spawnHandlers="plain"/>
          <FixedParentTargetsProvider id="two" parents="left; right"/>
          <CommonSpawnerModule id="plain" prefab="row" provideParent="false" despawnPreviousBeforeSpawn="false" customSpawnType="InstantiateAndDestroy"/>
        </Rect>
        """;

    private const string Line = """<Rect id="line"><UiLabel text="-"/><ThingView/></Rect>""";

    [Fact]
    public void Interceptors_change_the_list_while_it_shows()
    {
        using OpenScene scene = new(Lists, Row + Line);
        (ViewToSmartSpawner view, LimitListInterceptor limit) =
            (scene.Get<ViewToSmartSpawner>("modules"), scene.Get<LimitListInterceptor>("modules"));
        Assert.Equal("", Shown());
        view.Setup("abcde".Select(letter => $"{letter}"));
        Assert.Equal("a b - c", Shown());
        limit.IncreaseOverrideLimit(2);
        Assert.Equal("a b", Shown());
        limit.SetOverrideNoLimit();
        Assert.Equal("a b - c d - e", Shown());
        limit.IncreaseOverrideLimit(2);
        Assert.Equal("a", Shown());
        limit.ClearOverrideLimit();
        scene.Get<EmptyListInterceptor>("modules").DisableEmptyBehavior(false);
        Assert.Equal("", Shown());
        scene.Get<EmptyListInterceptor>("modules").DisableEmptyBehavior(true);
        view.Setup("alone");
        Assert.Equal("alone", Shown());
        view.TearDown();
        limit.SetOverrideNoLimit();
        Assert.Equal("", Shown());
        Assert.Equal([2, 5], ObjectPooling.Pools.Select(pool => pool.InstancedCount).Order());

        string Shown() => ShownIn(scene["limited"]);
    }

    [Fact]
    public void Items_find_their_places_and_views()
    {
        using OpenScene scene = new(Lists, Row + Line);
        SmartListSpawner spawner = scene.Get<SmartListSpawner>("fixed");
        object twice = "x";
        spawner.Spawn([twice, twice]);
        Assert.Equal(("x", "x"), (ShownIn(scene["left"]), ShownIn(scene["right"])));
        Assert.Same(spawner.Views[1], spawner.DataToView[twice]);
        Assert.Same(twice, spawner.ViewToData[spawner.Views[0]]);
        spawner.Spawn(spawner.FinalDatas.Append("y").Append("z"));
        scene.Wait(0.05);
        Assert.Equal((4, "x", 2), (spawner.Views.Count, ShownIn(scene["left"]), Log.Lines.Count));
        spawner.Despawn();
        scene.Wait(0.05);
        Assert.Equal(("", 0, 0), (ShownIn(scene["left"]), spawner.FinalDatas.Count, ObjectPooling.Pools.Count));
    }

    [Fact]
    public void A_list_that_stands_still_moves_only_when_places_change_their_size()
    {
        using OpenScene scene = new("""
            <Rect id="view" size="400 500">
              <UiScroll id="scroll" viewport="view" content="rows" horizontal="false"/>
              <LifecycleViewToSmartSingleSpawner id="single" smartSpawner="spawner"/>
              <SmartListSpawner_Recycler id="spawner" targetProviders="module" generalHandlers="module; still; sizes" spawnHandlers="module"
                recyclerHandlers="places"/>
              <CommonSpawnerModule id="module" prefab="row" parent="rows"/>
              <LayoutGeneralHandler id="still" behaviors="column; height" forceRebuildAfterSpawn="true" disableAfterSpawn="true"/>
              <LayoutGeneralHandler_DynamicSizing id="sizes" behaviors="column; height"/>
              <CommonRecyclerHandler id="places" holderPrefab="place" scroll="scroll"/>
              <Rect id="rows" anchors="0 1 1 1" pivot="0.5 1"><UiColumn id="column"/><UiFitter id="height" height="Preferred"/></Rect>
            </Rect>
            """, Row + """<Rect id="place" size="400 100"><CommonRecyclerHolder resetHoldingTransform="true"/></Rect>""");
        SmartListSpawner_Recycler spawner = scene.Get<SmartListSpawner_Recycler>("view");
        spawner.Spawn("abcdefg".Select(letter => $"{letter}"));
        Assert.Equal("a b c d e", ShownIn(scene["view"]));
        ((CommonRecyclerHolder)spawner.Holders[0]).UiRect!.SetSize(1, 250);
        scene.Wait(0.1);
        Assert.Equal((850, false), (scene["rows"].UiRect!.Size.Y, scene.Get<UiColumn>("rows").Enabled));
        Assert.Equal("a b c d", ShownIn(scene["view"]));
        scene.Get<LifecycleViewToSmartSingleSpawner>("view").Setup("alone");
        Assert.Equal("alone", ShownIn(scene["view"]));
    }
}

internal sealed class ThingView : View<object>;
