/*
 * Tests how composed content reaches views: a view passes on parts of its content by rule, and a
 * list spawner asks a getter which view fits each item. Both tests share the contents of oak and
 * the row template, and read the result as the names of the contents that the views hold.
 */
using Engine;
using Game.Tests.Library;
using OstrelExtra.Composition;

namespace Game.Tests.Content;

public class ComposedViewTests
{
    private const string Contents = """
        <SimpleComposedSO id="oak"><children><ConstantStringCSO id="name"/><ConstantIntCSO id="three"/><ConstantIntCSO id="four"/></children></SimpleComposedSO>
        <Rect id="row"><ComposedSOView/></Rect>
        """;

    /// <summary>
    /// Makes RowForInts known before any scene is opened, as the markup below names it.
    /// </summary>
    static ComposedViewTests() => TypeCatalog.Add(typeof(ComposedViewTests).Assembly);

    /// <summary>What a view hands on: to a single view, and to a list behind the colon.</summary>
    [Theory]
    [InlineData("", "oak: oak")]
    [InlineData("mode='ByType' typeName='OstrelExtra.Composition.IntCSO'", "three: three four")]
    [InlineData("mode='ByType' typeName='Nobody'", ":", "all (DynamicComposableView). Could not find type named Nobody")]
    [InlineData("mode='ByMember' memberName='RuntimeHierarchy'", ":")]
    [InlineData("mode='ByMember' memberName='Age'", ":", "all (DynamicComposableView). Could not find member Age in oak (SimpleComposedSO)")]
    public void A_view_hands_parts_of_its_content_on(string rule, string expected, string? error = null)
    {
        using OpenScene scene = new($"""
            <Rect id="shower"><ComposableViewInjector mode="EnableAndDisable" view="whole" composition="oak"/></Rect>
            <Rect id="all">
              <DynamicComposableView id="whole">
                <children><ComposableViewChilding {rule} childView="part" childsView="parts"/></children>
              </DynamicComposableView>
            </Rect>
            <Rect id="one"><ComposedSOView id="part"/></Rect>
            <Rect id="rows"><GenericComposableListSpawner id="parts" viewPrefab="row" spawnRoot="rows" initClearSpawnRoot="true"/><Use template="row"/></Rect>
            """, Contents);
        // The text before the colon is the single view, the text behind it the list. By type
        // IntCSO, the single view gets the first match, three, and the list gets three and four.
        // SingleOrDefault also fails the test if more than one line was logged.
        Assert.Equal((expected, error), (Shown(), Log.Lines.Select(line => line.Text).SingleOrDefault()));
        // Hiding the injector must empty both targets, and showing it must fill them again.
        scene["shower"].Active = false;
        Assert.Equal(":", Shown());
        scene["shower"].Active = true;
        Assert.Equal(expected, Shown());

        string Shown() => $"{Name(scene.Get<ComposedSOView>("one"))}: {string.Join(' ', scene["rows"].GetAllInChildren<ComposedSOView>().Select(Name))}".Trim();
    }

    [Fact]
    public void Only_fitting_contents_get_views()
    {
        using OpenScene scene = new("""
            <Rect id="rows">
              <CustomComposableListSpawner id="list" spawnRoot="rows" prefabGetter="getter" usePooling="false"/>
              <RowForInts id="getter" row="row"/>
            </Rect>
            """, Contents);
        CustomComposableListSpawner list = scene.Get<CustomComposableListSpawner>("rows");
        // Four items go in: null, name, three and four. Null is refused and not counted; name has
        // no fitting view but does count, hence two views and a count of 3.
        list.SetupComposable(Assets.Find<SimpleComposedSO>("oak")!.Children.Prepend(null));
        Assert.Equal(["three", "four"], scene["rows"].GetAllInChildren<ComposedSOView>().Select(Name));
        Assert.Equal(3, list.GetCount());
        Assert.Equal(
            [
                "rows (CustomComposableListSpawner) data contains wrong type. Need type OstrelExtra.Composition.IComposable. Receiving ",
                "rows (CustomComposableListSpawner). No view prefab found for name (ConstantStringCSO)",
            ],
            Log.Lines.Select(line => line.Text).Take(2));
        list.TearDown();
        // The views are gone only some time after TearDown, so the test waits before it looks.
        scene.Wait(0.05);
        Assert.Empty(scene["rows"].Transform.Children);
    }

    private static string? Name(ComposedSOView view) => view.HasComposableData ? view.Composable!.Name : null;
}

internal sealed class RowForInts : CustomComposableListSpawner_PrefabGetter
{
    /// <summary>
    /// Filled from the row attribute in the markup.
    /// </summary>
    public ComposedSOView row = null!;

    /// <summary>
    /// Null tells the spawner that there is no view for this content, which it logs before going on
    /// to the next.
    /// </summary>
    public override SceneComponent? GetPrefab(IComposable data) => data is IntCSO ? row : null;
}
