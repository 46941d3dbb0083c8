/*
 * Feeds raw presses, moves and wheel turns into an open scene and checks which events
 * InputController raises from them. Begin opens the scene and writes each event as a line into
 * _heard, so the tests can compare kind, finger and order at once. Raw input only takes effect
 * when frames run, so each step is followed by a wait of some sixtieths of a second.
 */
using Engine;
using Game.Tests.Library;

namespace Game.Tests.Runtime;

/// <summary>Fingers on the world, as the camera and the things of the world hear of them.</summary>
public class InputTests
{
    private readonly List<string> _heard = [];

    [Fact]
    public void Fingers_that_began_on_the_interface_do_not_move_the_world()
    {
        using OpenScene scene = Begin();
        // The button covers the lower left 200 by 200, so this click stays on the interface, while
        // the presses at 500, 500 land on the world.
        scene.Click("button");
        Assert.Empty(_heard);

        RawInput.Press(0, new(500, 500));
        RawInput.Lift(0);
        scene.Wait(2 / 60.0);
        Assert.Equal(["down 0", "finger 0 of 0", "tap 0", "up 0"], _heard);

        _heard.Clear();
        RawInput.Press(0, new(500, 500));
        RawInput.Press(1, new(600, 500));
        scene.Wait(1 / 60.0);
        RawInput.Lift(0);
        scene.Wait(2 / 60.0);
        // The last number is the finger's place among those still down, not its id: once finger 0
        // is up, finger 1 moves from place 1 to place 0. Finger 0 is still reported once in the
        // frame of its lift, before tap and up.
        Assert.Equal(["down 0", "finger 0 of 0", "down 1", "finger 1 of 1", "finger 0 of 0", "tap 0", "up 0", "finger 1 of 0", "finger 1 of 0"], _heard);
    }

    [Theory]
    [InlineData(0.05, false, true)]
    [InlineData(0.2, false, false)]
    [InlineData(0.05, true, false)]
    public void Only_one_quick_finger_swipes(double seconds, bool withSecondFinger, bool isSwipe)
    {
        using OpenScene scene = Begin();
        if (withSecondFinger) RawInput.Press(1, new(900, 900));
        RawInput.Press(0, new(500, 500));
        scene.Wait(1 / 60.0);
        scene.Wait(seconds);
        RawInput.Move(0, new(600, 500));
        scene.Wait(1 / 60.0);
        // The same move of 100 counts after 0.05 seconds but not after 0.2, and not with another
        // finger down.
        Assert.Equal(isSwipe, _heard.Contains("swipe 0"));
    }

    [Fact]
    public void Two_fingers_and_the_wheel_pinch()
    {
        using OpenScene scene = Begin();
        RawInput.Press(0, new(500, 500));
        RawInput.Press(1, new(600, 500));
        scene.Wait(2 / 60.0);
        RawInput.Move(1, new(700, 500));
        scene.Wait(2 / 60.0);
        RawInput.Lift(0);
        RawInput.Lift(1);
        scene.Wait(2 / 60.0);
        // The distance grows from 100 to 200, hence a scale of 2. Frames without movement must add
        // no pinch of their own.
        Assert.Equal(["pinch 2"], _heard.Where(line => line.StartsWith("pinch")));

        _heard.Clear();
        RawInput.TurnWheel(-1);
        scene.Wait(4 / 60.0);
        Assert.Equal(["pinch 0.91"], _heard.Where(line => line.StartsWith("pinch")));
    }

    /// <summary>A button in the lower left corner before an open view.</summary>
    private OpenScene Begin()
    {
        // Two controllers stand in the scene, yet the tests expect each event once.
        OpenScene scene = new("""
            <Object><InputController/></Object>
            <Object><InputController/></Object>
            <Rect id="button" anchors="0 0" pivot="0 0" size="200 200"><UiShape/><UiButton/></Rect>
            """);
        InputController.OnGameFinger += (finger, index) => _heard.Add($"finger {finger.Id} of {index}");
        InputController.OnGameFingerDown += finger => _heard.Add($"down {finger.Id}");
        InputController.OnGameFingerUp += finger => _heard.Add($"up {finger.Id}");
        InputController.OnGameFingerTap += finger => _heard.Add($"tap {finger.Id}");
        InputController.OnGameFingerSwipe += finger => _heard.Add($"swipe {finger.Id}");
        InputController.OnGameFingerPinch += scale => _heard.Add($"pinch {scale:0.##}");
        return scene;
    }
}
