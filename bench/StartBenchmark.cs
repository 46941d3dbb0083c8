/*
 * Loads a scene, runs one frame and takes the time since the operating system started this
 * process, so the runtime's own start counts too and only one measurement per process makes sense.
 */
using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>From the start of the process to a loaded scene.</summary>
internal static class StartBenchmark
{
    private const double Limit = 500;

    public static void Run()
    {
        using GameRun run = new();
        if (Scenes.Load("sawmill") == null) throw new InvalidOperationException(Log.Lines[^1].Text);
        run.Frame(1 / 60.0);
        double time = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
        Console.WriteLine($"From start to the first frame of a scene: {time:0} ms (at most {Limit})");
    }
}
