/*
 * Checks how a ScaleButton's size answers to a click, a hold, being made unusable and being
 * switched off. Both tests open the same markup and move time on in small waits between pointer
 * actions and checks.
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
        // Five frames of 1/60 are about 0.083 seconds, in which the scale must rise without a
        // break to its peak of 1.15.
        for (int frame = 0; frame < 5; frame++)
        {
            scene.Wait(1 / 60.0);
            Assert.InRange(button.Transform.LocalScale.X, last + 0.001f, 1.15f);
            last = button.Transform.LocalScale.X;
        }
        Assert.Equal(1.15f, last, 0.001f);
        // Shrinking has to be done about 0.18 seconds after the click.
        scene.Wait(0.1);
        Assert.Equal(1, button.Transform.LocalScale.X);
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

        button.Interactable = false;
        scene.Wait(0.2);
        Assert.Equal(1, button.Transform.LocalScale.X);
        scene.Lift();
        // A click on the unusable button must not make it pop.
        scene.Click("button");
        scene.Wait(0.1);
        Assert.Equal(1, button.Transform.LocalScale.X);

        button.Interactable = true;
        scene.Press("button");
        scene.Wait(0.05);
        // Deactivation resets the scale at once; after activation it stays at 1 although the
        // pointer was never lifted.
        button.Object.Active = false;
        Assert.Equal(1, button.Transform.LocalScale.X);
        button.Object.Active = true;
        scene.Wait(0.1);
        Assert.Equal(1, button.Transform.LocalScale.X);
    }
}
