using System.Diagnostics;
using Engine;

namespace Game.Tests.Runtime;

internal static class Waiting
{
    /// <summary>Real seconds after which a test gives up: other programs may keep the computer busy.</summary>
    private const double Limit = 60;

    /// <summary>Lets frames pass while files, keys and scenes are made ready on other threads.</summary>
    /// <param name="step">The seconds of a frame.</param>
    public static void Until(this GameRun run, Func<bool> condition, double step = 0.1)
    {
        for (Stopwatch time = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (time.Elapsed.TotalSeconds > Limit) Assert.Fail(string.Join('\n', Log.Lines.TakeLast(20).Select(line => line.Text)));
            run.Frame(step);
        }
    }
}
