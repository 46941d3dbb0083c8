using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

/// <summary>What keeps rectangles in shape.</summary>
public class ArrangingTests
{
    private static string SizeOf(OpenScene scene, string id) => $"{scene[id].UiRect!.Size.X:0.##} x {scene[id].UiRect!.Size.Y:0.##}";

    [Fact]
    public void Sizes_follow_each_other()
    {
        using OpenScene scene = new("""
            <Rect id="box" size="300 100">
              <RectTransformSizeChangeCallback onSizeChanged_Width="seen.text = $value"/>
              <KZRA.Core.RectTransformSizeConstrainer target="frame" padding="20 0" axis="X" delayRebuildLayoutMode="EndFrame|NextFrame"/>
              <RectTransformQuickChildrenScaleFitter/>
              <Rect id="picture" size="600 100" scale="1 1 3"/>
            </Rect>
            <Rect id="frame" size="10 50"><UiLabel id="seen"/></Rect>
            <Rect id="fixed" size="70 70"><RectTransformSizeQuickForcer size="64 64" axes="Y"/></Rect>
            <Rect id="limited" size="70 70"><ContentSizeLimiter minWidth="100" maxWidth="50" maxHeight="60"/></Rect>
            <Rect id="all" size="200 100"><StretchLayoutGroup padding="10 0 20 5"/><Rect id="whole" size="3 3"/></Rect>
            """);
        Assert.Equal("70 x 64, 100 x 60, 170 x 95", $"{SizeOf(scene, "fixed")}, {SizeOf(scene, "limited")}, {SizeOf(scene, "whole")}");
        Assert.Equal(new(0.5f, 0.5f, 3), scene["picture"].Transform.LocalScale);

        scene["box"].UiRect!.SizeDelta = new(400, 50);
        scene["fixed"].UiRect!.SizeDelta = new(400, 50);
        scene["all"].UiRect!.SizeDelta = new(400, 50);
        scene.Wait(0.1);
        Assert.Equal("420 x 50, 400 x 64, 370 x 45", $"{SizeOf(scene, "frame")}, {SizeOf(scene, "fixed")}, {SizeOf(scene, "whole")}");
        Assert.Equal(0.5f, scene["picture"].Transform.LocalScale.X);
        Assert.Equal("400", scene.Get<UiLabel>("frame").Text);
        Assert.Empty(Log.Lines);
    }

    [Fact]
    public void Delayed_layouts_are_served_in_the_next_frames()
    {
        using OpenScene scene = new("""<Rect id="a"/><Rect id="b"/><Rect id="gone"/>""");
        List<string> served = [];
        foreach (string id in (string[])["a", "b", "gone"]) scene[id].Add<Listener>().Served = () => served.Add(id);
        scene.Wait(1 / 60.0);
        served.Clear();

        LayoutRebuildDelayer.ForceAtNextFrame(scene["a"].UiRect!);
        LayoutRebuildDelayer.ForceAtNextFrame(scene["gone"].UiRect!);
        LayoutRebuildDelayer.MarkForEndFrame(scene["b"].UiRect!);
        scene["gone"].DestroyNow();
        Assert.Empty(served);
        scene.Wait(1 / 60.0);
        Assert.Contains("a", served);
        scene.Wait(1 / 60.0);
        Assert.Equal(["a", "b"], served.Order());
        scene.Wait(0.1);
        Assert.Equal(2, served.Count);
    }

    private sealed class Listener : SceneComponent, ILayoutStep
    {
        public Action? Served { get; set; }

        public void LayoutWidth() => Served?.Invoke();

        public void LayoutHeight() { }
    }

    [Fact]
    public void An_item_leaves_its_row_and_comes_back()
    {
        using OpenScene scene = new("""
            <Rect id="row" size="500 100"><UiRow/><LayoutRefresher/>
              <Rect id="first" size="100 100"><LayoutElementModifier/></Rect>
              <Rect id="second" size="100 100"/>
            </Rect>
            """);
        LayoutElementModifier item = scene.Get<LayoutElementModifier>("first");
        LayoutRefresher refresher = scene.Get<LayoutRefresher>("row");
        Assert.True(item.IsOn);
        item.SetOff();
        refresher.Refresh();
        Assert.Equal((-200, 0f), (scene["second"].Transform.LocalPosition.X, scene.Get<UiGroup>("first").Opacity));
        item.SetOn();
        item.ManagedWidth = 250;
        refresher.Refresh();
        Assert.Equal((50, 250f), (scene["second"].Transform.LocalPosition.X, item.ManagedWidth));
        item.ManagedWidth = -3;
        Assert.Null(item.ManagedWidth);
    }

    [Fact]
    public void Canvases_are_drawn_in_the_order_in_which_they_stand()
    {
        using OpenScene scene = new("""
            <Rect id="all"><CanvasSorter sortingOrderStart="5"/>
              <Rect id="a"><UiCanvas/></Rect>
              <Rect id="b" active="false"><UiCanvas/>
                <Object id="coin"><RelativeSortingOrder relativeOrder="2"/><SceneSprite/></Object>
              </Rect>
            </Rect>
            """);
        scene["b"].Active = true;
        Assert.Equal((5, 15), (scene.Get<UiCanvas>("a").Order, scene.Get<UiCanvas>("b").Order));
        Assert.Equal(17, scene.Get<SceneSprite>("coin").SortingOrder);
        Assert.Equal([10000, 1000], scene.Get<CanvasSorter>("all").Calculate().Values.Select(place => place.Distance));
    }
}
