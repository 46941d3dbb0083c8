/*
 * Plays clicks, holds and quick taps on buttons in small scenes written as markup, and checks both
 * their scale and what their listeners receive. OpenScene supplies the pointer and the clock: a
 * test presses, waits a known time and then compares. The times matter, since growth, repeats and
 * tap counts all depend on them.
 */
using Engine;
using OstrelExtra;

namespace Game.Tests.Library;

public class ButtonTests
{
    private const string Button = """<Rect id="button" size="300 100"><UiShape/><ScaleButton/></Rect>""";

    [Fact]
    public void A_click_within_a_frame_lets_a_button_pop_once()
    {
        using OpenScene scene = new(Button);
        ScaleButton button = scene.Get<ScaleButton>("button");
        int clicks = 0;
        button.Click.Add(() => clicks++);

        scene.Click("button");
        float last = 1;
        for (int frame = 0; frame < 5; frame++)
        {
            scene.Wait(1 / 60.0);
            // Each frame must add at least 0.001 to the scale without passing 1.15, so a stall or
            // an overshoot fails here.
            Assert.InRange(button.Transform.LocalScale.X, last + 0.001f, 1.15f);
            last = button.Transform.LocalScale.X;
        }
        Assert.Equal(1.15f, last, 0.001f);
        scene.Wait(0.1);
        Assert.Equal(1, button.Transform.LocalScale.X);
        // Waits on after the return to 1, to catch a second pop or a late second click.
        scene.Wait(0.2);
        Assert.Equal((1, 1), (clicks, button.Transform.LocalScale.X));
    }

    [Fact]
    public void A_button_grows_while_it_is_held_and_can_be_used()
    {
        using OpenScene scene = new(Button);
        ScaleButton button = scene.Get<ScaleButton>("button");
        scene.Press("button");
        scene.Wait(0.5);
        Assert.Equal(1.15f, button.Transform.LocalScale.X, 0.001f);

        // The pointer is still down here, so the button has to shrink because it can't be used,
        // not because of a release.
        button.Interactable = false;
        scene.Wait(0.2);
        Assert.Equal(1, button.Transform.LocalScale.X);
        scene.Lift();
        scene.Click("button");
        scene.Wait(0.1);
        Assert.Equal(1, button.Transform.LocalScale.X);

        button.Interactable = true;
        scene.Press("button");
        scene.Wait(0.05);
        // Switched off in the middle of growing, the button must be at 1 without another frame,
        // and the unfinished press must not go on later.
        button.Object.Active = false;
        Assert.Equal(1, button.Transform.LocalScale.X);
        button.Object.Active = true;
        scene.Wait(0.1);
        Assert.Equal(1, button.Transform.LocalScale.X);
    }

    /// <summary>
    /// In the second case 34 repeats fall into 18 frames of 0.05 seconds, so a single frame has to
    /// deliver several.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 1, 4)]
    [InlineData(0.08f, 4, 34)]
    public void A_held_button_repeats_in_its_rhythm_even_if_frames_are_slower(float interval, float faster, int times)
    {
        using OpenScene scene = new($"""<Rect id="button" size="300 100"><UiShape/><RippleButton invokeRepeatedly="true" pointerHoldInterval="{interval}"/></Rect>""");
        RippleButton button = scene.Get<RippleButton>("button");
        button.HoldSpeedMult = faster;
        int repeats = 0, clicks = 0;
        (button.onPointerHold ??= new()).Add(() => repeats++);
        button.onClick.Add(() => clicks++);
        scene.Press("button");
        scene.Wait(0.25);
        // Nothing repeats in the first 0.25 seconds, though that is longer than either interval: a
        // hold has to last a while first.
        Assert.Equal((0, 1.1f), (repeats, button.Transform.LocalScale.X));
        scene.Wait(0.9, 0.05);
        Assert.Equal(times, repeats);
        scene.Lift();
        scene.Wait(0.5);
        // The release ends the repeats and still counts as one click, however long the hold was.
        Assert.Equal((times, 1, 1f), (repeats, clicks, button.Transform.LocalScale.X));

        scene.Press("button");
        scene.Wait(0.05);
        button.Object.Active = false;
        Assert.Equal(1, button.Transform.LocalScale.X, 0.00001f);
    }

    [Fact]
    public void Quick_taps_and_the_right_order_do_something()
    {
        using OpenScene scene = new("""
            <Rect id="coin" size="99 99"><UiShape/><TapTapButton onClick="order.Feed(7)"/></Rect>
            <Rect><PatternTrigger id="order" pattern="7, 7" onTriggered="said.text = 'Right'"/></Rect>
            <Rect id="said"><UiLabel/></Rect>
            """);
        UiLabel said = scene.Get<UiLabel>("said");
        // Five quick taps feed one 7, so nine feed one and leave four over. The pause drops those
        // four; otherwise the next tap would complete the second 7 too early. That tap and the
        // four after it make the five that finish the pattern.
        for (int tap = 0; tap < 9; tap++) scene.Click("coin");
        scene.Wait(1.1);
        scene.Click("coin");
        Assert.Equal("", said.Text);
        for (int tap = 0; tap < 4; tap++) scene.Click("coin");
        Assert.Equal("Right", said.Text);
    }
}
