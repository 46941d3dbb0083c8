/*
 * Checks the helpers that guide a player: hands that point at targets, presses outside a card,
 * blockers around the one thing that may be pressed, and panels kept inside an area. Targets and
 * Hand are shared markup for the two hand tests, while the others bring their own scene. Requests
 * go to the registry or forcer, frames are played, and the tests then look at positions, child
 * counts or the clicks that got through.
 */
using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

/// <summary>What leads the player's eye and finger.</summary>
public class PointingTests
{
    private const string Targets = """
        <Rect id="middle" size="200 100"/>
        <Rect id="right" anchors="1 0.5" position="-100 0" size="200 100"/>
        <Rect id="small" anchors="0.5 0" position="0 100" size="30 30"/>
        <Rect id="hands" anchors="0 0 1 1"><GlobalPointerRegistry screenTotal="hands" spawnParent="hands" handPrefab="hand"/></Rect>
        """;

    private const string Hand = """<Rect id="hand"/>""";

    /// <summary>
    /// On a screen of 1080 by 1920 the hand stands 20 inside the edge that faces the middle. The
    /// right target is centred at 980 and begins at 880, so the hand is at 900. The small one is
    /// only 15 deep from edge to centre, so the hand stops at its centre, 100. The middle target is
    /// approached from below: 910 + 20 = 930.
    /// </summary>
    [Theory]
    [InlineData("middle", 1, 540, 930, "0")]
    [InlineData("middle", 0.5f, 540, 930, "0")]
    [InlineData("right", 1, 900, 960, "270")]
    [InlineData("small", 1, 540, 100, "180")]
    public void A_hand_points_at_its_target_from_the_middle_of_the_screen(string target, float scale, float x, float y, string turn)
    {
        using OpenScene scene = new(Targets, Hand, scale);
        GlobalPointerRegistry.Current!.RequestPointerOn(scene[target].UiRect!, this, 5);
        scene.Wait(0.1);
        Transform hand = Assert.Single(scene["hands"].Transform.Children);
        // Place and inset both shrink with the scale of the scene.
        Assert.Equal(new(x * scale, y * scale, 0), hand.Position);
        Assert.Equal(turn, hand.LocalEulerAngles.Z.ToString("0"));
    }

    [Fact]
    public void A_press_on_a_child_that_stands_out_is_no_press_outside()
    {
        using OpenScene scene = new("""
            <Rect id="card" size="100 100"><UiShape/><StateToggler id="told" state="false"/><ClickOutSideUIMono onClickOutside="told.ToggleTrue"/>
              <Rect id="ribbon" position="0 300" size="100 100"><UiShape/></Rect></Rect>
            <Rect id="elsewhere" position="0 -300" size="100 100"><UiShape/></Rect>
            """);
        scene.Click("card");
        // The ribbon lies 300 above the card and outside its rectangle, but as its child it still
        // belongs to it.
        scene.Click("ribbon");
        Assert.False(scene.Get<StateToggler>("card").State);
        scene.Click("elsewhere");
        Assert.True(scene.Get<StateToggler>("card").State);
    }

    [Fact]
    public void A_hand_goes_with_its_time_its_request_or_its_target()
    {
        using OpenScene scene = new(Targets, Hand);
        GlobalPointerRegistry registry = GlobalPointerRegistry.Current!;
        registry.RequestPointerOn(scene["middle"].UiRect!, "a", 1);
        registry.RequestPointerOn(scene["right"].UiRect!, "a", 9);
        registry.RequestPointerOn(scene["right"].UiRect!, "b", 9);
        registry.RequestPointerOn(scene["small"].UiRect!, "c", 9);
        Assert.Equal(3, Hands());
        scene.Wait(1.1);
        // The request for one second has run out, and the longer one by the same owner did not
        // prolong it.
        Assert.Equal(2, Hands());
        // A hand must not outlive its target, even with most of its nine seconds left.
        scene["right"].DestroyNow();
        scene.Wait(0.1);
        Assert.Equal(1, Hands());
        // Taking back a request that was never made does nothing and, as the last check shows,
        // logs nothing.
        registry.UnrequestPointer("nobody");
        registry.UnrequestPointer("c");
        Assert.Equal(0, Hands());
        registry.RequestPointerOn(scene["small"].UiRect!, "c", 9);
        // A disabled registry drops its hands and quietly ignores new requests.
        registry.Enabled = false;
        registry.RequestPointerOn(scene["small"].UiRect!, "d", 9);
        Assert.Equal(0, Hands());
        Assert.Empty(Log.Lines);

        int Hands() => scene["hands"].Transform.Children.Count;
    }

    [Fact]
    public void Only_one_thing_can_be_pressed_while_the_player_is_led()
    {
        using OpenScene scene = new("""
            <Rect id="wanted" position="100 0" size="200 100"><UiShape/><UiButton/><UIForcerCaller forcer="forcer"/></Rect>
            <Rect id="other" position="-300 0" size="200 100"><UiShape/><UiButton/></Rect>
            <Rect anchors="0 0 1 1">
              <UIForcer id="forcer" blockerRoot="blockers" blockerTop="top" blockerLeft="left" blockerRight="right" blockerBottom="bottom"/>
              <Rect id="blockers" active="false">
                <Rect id="top" pivot="0.5 0" size="4000 4000"><UiShape/></Rect>
                <Rect id="left" pivot="1 0.5" size="4000 4000"><UiShape/></Rect>
                <Rect id="right" pivot="0 0.5" size="4000 4000"><UiShape/></Rect>
                <Rect id="bottom" pivot="0.5 1" size="4000 4000"><UiShape/></Rect>
              </Rect>
            </Rect>
            """);
        List<string> clicks = [];
        foreach (string id in (string[])["wanted", "other"]) scene.Get<UiButton>(id).Click.Add(() => clicks.Add(id));
        UIForcerCaller caller = scene.Get<UIForcerCaller>("wanted");
        caller.Call();
        // The target moves after the call, so the gap between the blockers has to move with it.
        // Each blocker's pivot is on the edge that faces the gap, and 4000 units outward are more
        // than the screen needs.
        scene["wanted"].UiRect!.AnchoredPosition = new(200, 400);
        scene.Wait(0.1);
        scene.Click("wanted");
        scene.Click("other");
        Assert.Equal(["wanted"], clicks);
        // With the target gone the blockers must go too, or the player could press nothing any
        // more.
        scene["wanted"].DestroyNow();
        scene.Wait(0.1);
        scene.Click("other");
        Assert.Equal(["wanted", "other"], clicks);
    }

    /// <summary>
    /// The area reaches from -500 to 500. At 450 a panel 200 wide would stick out, so its middle
    /// moves to 500 - 100 = 400. One 1200 wide can't fit and is centred. At 100 it fits and stays,
    /// without the root's offset of 5.
    /// </summary>
    [Theory]
    [InlineData(450, 200, 400)]
    [InlineData(450, 1200, 0)]
    [InlineData(100, 200, 100)]
    public void A_panel_is_moved_into_its_area(float place, float width, float middle)
    {
        using OpenScene scene = new($"""
            <Rect size="1000 1000" id="area">
              <LocalInfoPanelRoot viewport="area"/>
              <Rect position="{place} 0"><LocalInfoPanelAutoPosition positionRoot="root" mainContentRoot="panel"/>
                <Rect id="root" position="5 5"><Rect id="panel" size="{width} 100"/></Rect>
              </Rect>
            </Rect>
            """, scale: 0.5f);
        scene.Wait(0.3);
        UiRect area = scene["area"].UiRect!, panel = scene["panel"].UiRect!;
        Assert.Equal(middle, area.PointFromWorld(panel.GetWorldCenter()).X, 0.1f);
        // Placing it again must give the same result, so corrections don't add up over time.
        scene.Wait(0.3);
        Assert.Equal(middle, area.PointFromWorld(panel.GetWorldCenter()).X, 0.1f);
    }
}
