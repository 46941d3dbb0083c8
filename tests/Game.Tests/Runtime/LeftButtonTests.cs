using System.Diagnostics;
using Engine;
using Player;

namespace Game.Tests.Runtime;

public class LeftButtonTests
{
    /// <param name="news">The display (d) or the window (w) tells that the button is down (+) or up (-). At ~ two seconds pass.</param>
    [Theory]
    [InlineData("d+ w+ d- w-", 1)]
    [InlineData("w+ w-", 1)]
    // The window misses a short tap, or hears of it late.
    [InlineData("d+ d-", 1)]
    [InlineData("d+ d- w+ w-", 1)]
    [InlineData("d+ d- d+ w+ d- w-", 2)]
    // The display is late.
    [InlineData("w+ d+ d- w-", 1)]
    [InlineData("w+ w- d+ d-", 1)]
    [InlineData("w+ w- w+ w- d+ d- d+ d-", 2)]
    // A finger on the screen before or after the mouse.
    [InlineData("d+ d- ~ w+ w-", 2)]
    [InlineData("w+ w- d+ w+ d- w-", 2)]
    public void Each_press_counts_once_whoever_tells_of_it(string news, int presses)
    {
        using GameRun run = new();
        LeftButton button = new();
        long now = Stopwatch.GetTimestamp();
        int downs = 0;
        foreach (string one in news.Split(' '))
        {
            now += Stopwatch.Frequency / (one == "~" ? 1 : 100) * 2;
            if (one[0] == 'd') button.Hear(one[1] == '+', default, now, now);
            if (one[0] == 'w') button.See(one[1] == '+', default, now);
            run.Frame(0.01);
            if (Input.FingerWentDown()) downs++;
        }
        Assert.Equal(presses, downs);
        run.Frame(0.01);
        Assert.Empty(Input.Fingers);
    }
}
