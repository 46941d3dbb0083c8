/*
 * Tries the device helpers against a simulated device that records dialogs and the last opened
 * page. The tests answer a recorded dialog themselves and then look at the callbacks or the page.
 */
using Engine;
using Varrow;

namespace Game.Tests.Library;

public class DeviceTests
{
    [Fact]
    public void Only_the_latest_question_is_answered()
    {
        using GameRun run = new();
        List<string> answers = [];
        Utils.ShowSystemAlert("First", "", "Yes", callback: button => answers.Add($"first {button}"));
        Utils.ShowSystemAlert("Second", "", null, "No", "More", button => answers.Add($"second {button}"));
        // A missing first button is logged once and left out of the dialog.
        Assert.Contains("not null", Assert.Single(Log.Lines).Text);
        DeviceDialog first = Device.Dialogs[0], second = Device.Dialogs[1];
        Assert.Equal(["No", "More"], second.Buttons);
        first.Answer(0);
        second.Answer(1);
        // Buttons are reported by parameter position: More is index 1 in the dialog but 2 for the
        // callback. The first dialog's answer is dropped, since a later one has replaced it.
        Assert.Equal("second 2", Assert.Single(answers));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Only_the_first_button_leads_to_the_store(int button, bool opens)
    {
        using GameRun run = new();
        Utils.ShowRatePopup("Do you like it?", "", "Rate", "Later");
        Device.Dialogs[0].Answer(button);
        Assert.Equal(opens, Device.LastPage?.AbsolutePath.EndsWith(Utils.GetPackageName()) ?? false);
    }

    [Fact]
    public void A_turned_screen_has_the_same_proportions()
    {
        using GameRun run = new();
        Screen.Resize(new(1080, 2340));
        float upright = Device.Aspect;
        Screen.Resize(new(2340, 1080));
        // The shorter side is divided by the longer in both positions: 1080 / 2340 = 0.4615.
        Assert.Equal((0.4615f, upright), (MathF.Round(upright, 4), Device.Aspect));
    }
}
