using Engine;
using KZRA.Core.Reflection;

namespace Game.Tests.Library;

public class ObjectBrowserTests
{
    [Fact]
    public void Leads_from_an_object_into_what_it_holds_and_back()
    {
        using OpenScene scene = new("""
            <Rect id="inside" size="900 900">
              <ObjectBrowser><chains><ViewChain dataPath="Items" target="lines"/></chains></ObjectBrowser>
              <ViewToSmartSpawner id="lines" smartSpawner="spawner"/>
              <SmartListSpawner id="spawner" targetProviders="module" generalHandlers="module" spawnHandlers="module"/>
              <CommonSpawnerModule id="module" prefab="line" parent="inside"/>
              <UiColumn/>
            </Rect>
            """, """<Rect id="line" size="900 40"><UiShape/><ObjectExposedItemView id="of"/><UiButton click="of.Open"/></Rect>""");
        ObjectBrowser browser = scene.Get<ObjectBrowser>("inside");
        Crate crate = new();
        browser.Open(crate);
        scene.Wait(0.1);
        Assert.Equal(["_owner null", "goods System.Collections.Generic.List`1[System.String]", "Weight System.InvalidOperationException: Not weighed"],
            from item in browser.Items select $"{item.MemberName} {item.DisplayValue}");
        RawInput.Click(browser.Object.Transform.Children[1].Object);
        scene.Wait(0.1);
        Assert.Same(crate.goods, browser.Data);
        Assert.Equal(("[1]", "nails", true), browser.Items[^1] is var last ? (last.MemberName, last.DisplayValue, last.IsPrimitive) : default);
        // Values follow the game; what has come to a list shows on request.
        crate.goods[1] = "screws";
        crate.goods.Add("paint");
        scene.Wait(0.3);
        Assert.Equal("screws", browser.Items[^1].DisplayValue);
        browser.ManualUpdate();
        Assert.Equal("paint", browser.Items[^1].DisplayValue);
        browser.Back();
        Assert.Same(crate, browser.Data);
        browser.Back();
        Assert.False(browser.HasBeenSetup);
    }

#pragma warning disable CS0169, CA1823 // Only the browser reads it.
    private sealed class Crate
    {
        private readonly object? _owner;
        public List<string> goods = ["boards", "nails"];
        public double Weight => throw new InvalidOperationException("Not weighed");
    }
}
