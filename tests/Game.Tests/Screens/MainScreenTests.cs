using Engine;
using Game.Tests.Library;

namespace Game.Tests.Screens;

public sealed class MainScreenTests
{
    [Fact]
    public void The_edges_make_room_until_nobody_needs_it_any_more()
    {
        using OpenScene scene = new("""
            <MainUI id="edges" header="header" top="top" left="left" right="right" bottom="bottom"/>
            <Rect id="header" size="1080 100"><MainUILayer animSelector="HIDE_TOP"/></Rect>
            <Rect id="top" size="1080 100"><MainUILayer animSelector="HIDE_TOP"/></Rect>
            <Rect id="left" size="100 900"><MainUILayer animSelector="HIDE_LEFT"/></Rect>
            <Rect id="right" size="100 900"><MainUILayer animSelector="HIDE_RIGHT"/></Rect>
            <Rect id="bottom" position="0 -800" size="1080 200"><MainUILayer animSelector="HIDE_BOTTOM"/></Rect>
            """);
        MainUI edges = Scenes.FindComponent<MainUI>()!;
        foreach (int caller in (int[])[1, 2, 1]) edges.ToggleHideAllExceptHeader(caller);
        scene.Wait(0.4);
        Assert.Equal("header", Seen());
        Assert.Equal(new(0, -900), scene["bottom"].UiRect!.AnchoredPosition);
        Assert.False(UiGroup.CanBeHit(scene["bottom"].UiRect!));
        edges.ToggleShowAllExceptHeader(1);
        edges.ToggleShowAllExceptHeader(3);
        scene.Wait(0.4);
        Assert.Equal("header", Seen());

        // Whoever changes their mind on the way finds everything at its place.
        edges.ToggleShowAllExceptHeader(2);
        scene.Wait(0.1);
        edges.AllState = false;
        scene.Wait(0.1);
        edges.AllState = true;
        scene.Wait(0.4);
        Assert.Equal("header top left right bottom", Seen());
        Assert.Equal(new(0, -800), scene["bottom"].UiRect!.AnchoredPosition);

        string Seen() => string.Join(' ', ((string[])["header", "top", "left", "right", "bottom"])
            .Where(id => UiGroup.OpacityOf(scene[id].UiRect!) == 1));
    }

    [Fact]
    public void A_side_panel_waits_outside_until_it_is_called()
    {
        using OpenScene scene = new("""
            <Rect id="panel" position="400 0" size="200 100"><RightUITrigger id="offer" fading="true" OnHiddenEvent="gone.text = 'gone'"/></Rect>
            <Rect id="gone"><UiLabel/></Rect>
            """);
        RightUITrigger panel = scene.Get<RightUITrigger>("panel");
        UiRect rect = panel.UiRect!;
        Assert.Equal((600, 0), (rect.AnchoredPosition.X, UiGroup.OpacityOf(rect)));
        panel.Show = true;
        scene.Wait(1.1);
        Assert.Equal((400, 1), (rect.AnchoredPosition.X, UiGroup.OpacityOf(rect)));
        scene.Get<UiLabel>("gone").Text = "";
        panel.SetShow(false, hideImmediate: true);
        scene.Wait(0.15);
        Assert.Equal((600, ""), (rect.AnchoredPosition.X, scene.Get<UiLabel>("gone").Text));
        scene.Wait(0.5);
        Assert.Equal((0, "gone"), (UiGroup.OpacityOf(rect), scene.Get<UiLabel>("gone").Text));
    }

    [Fact]
    public void Half_the_way_takes_half_the_time_and_what_was_never_seen_keeps_its_place()
    {
        using OpenScene scene = new("""
            <Rect id="seen" position="10 0"><UITransition_FadeSlide hideOffset="-100 0"/></Rect>
            <Rect id="unseen" position="10 0" active="false"><UITransition_FadeSlide hideOffset="-100 0"/></Rect>
            """);
        foreach (string id in (string[])["seen", "unseen"])
        {
            UITransition_FadeSlide slide = scene.Get<UITransition_FadeSlide>(id);
            slide.Hide();
            scene.Wait(0.3);
            Assert.Equal((-90, 0), (slide.UiRect!.AnchoredPosition.X, slide.Value));
            slide.Object.Active = true;
            slide.SetValue(0.5f);
            slide.Show();
            scene.Wait(0.15);
            Assert.Equal((10, 1), (slide.UiRect.AnchoredPosition.X, slide.Value));
        }
    }

    [Fact]
    public void An_offer_comes_and_goes()
    {
        using OpenScene scene = new("""
            <Rect id="offer"><TestOfferer target="button" hidingDuration="1.2" showingDuration="2"/></Rect>
            <Rect id="button"/>
            """);
        List<bool> seen = [];
        for (int i = 0; i < 16; i++)
        {
            scene.Wait(0.25);
            seen.Add(scene["button"].Active);
        }
        // Gone until the next half second after its time, then there for two.
        Assert.Equal([5, 8, 3], (int[])[seen.IndexOf(true), seen.Count(static shown => shown), seen.Count - 1 - seen.LastIndexOf(true)]);
    }
}
