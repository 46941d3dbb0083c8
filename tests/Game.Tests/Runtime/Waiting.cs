using System.Diagnostics;
using Engine;

namespace Game.Tests.Runtime;

internal static class Waiting
{
    /// <summary>Real seconds after which a test gives up: other programs may keep the computer busy.</summary>
    private const double Limit = 60;

    /// <summary>A frame counts no longer than this: the computer may have slept.</summary>
    private const double LongestFrame = 5;

    /// <summary>Lets frames pass while files, keys and scenes are made ready on other threads.</summary>
    /// <param name="step">The seconds of a frame.</param>
    public static void Until(this GameRun run, Func<bool> condition, double step = 0.1)
    {
        Stopwatch frame = Stopwatch.StartNew();
        for (double waited = 0; !condition(); Thread.Sleep(1))
        {
            waited += Math.Min(frame.Elapsed.TotalSeconds, LongestFrame);
            frame.Restart();
            if (waited > Limit) Assert.Fail(string.Join('\n', Log.Lines.TakeLast(20).Select(line => line.Text)));
            run.Frame(step);
        }
    }
}
