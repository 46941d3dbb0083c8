using System.Runtime;
using Engine;

namespace Player;

/// <summary>The longest frames since the loading screen has gone, and what they spent their time on.</summary>
internal sealed class LongFrames
{
    private const int Kept = 30;

    private readonly PriorityQueue<string, double> _longest = new();
    private Effort _before;

    /// <summary>Whether frames count: while places load, they may be long.</summary>
    private bool _counts;

    /// <summary>What the whole program has spent so far.</summary>
    /// <param name="Worked">By the thread of the game alone. If it worked for less than the frame took, it has waited, or the computer had other things to do.</param>
    private readonly record struct Effort(double Worked, TimeSpan Processor, TimeSpan Collecting, TimeSpan Compiling)
    {
        public static Effort Now => new(SleeplessClock.Worked, Environment.CpuUsage.TotalTime, GC.GetTotalPauseDuration(),
            JitInfo.GetCompilationTime(currentThread: true));

        public string Since(Effort before) => $"It worked for {(Worked - before.Worked) * 1000:0}, all processors {(Processor - before.Processor).TotalMilliseconds:0}, "
            + $"collecting garbage {(Collecting - before.Collecting).TotalMilliseconds:0}, compiling {(Compiling - before.Compiling).TotalMilliseconds:0}";
    }

    public void Begin()
    {
        _counts = GameSession.IsPlayable;
        if (!_counts) return;
        FrameParts.AreNoted = true;
        FrameParts.Begin();
        _before = Effort.Now;
    }

    public void Add(double seconds)
    {
        if (!_counts) return;
        if (_longest.Count == Kept && _longest.TryPeek(out _, out double least) && seconds < least) return;
        FrameParts.Note("waiting for the picture");
        _longest.Enqueue($"{DateTime.Now:HH:mm:ss.fff} {seconds * 1000,4:0} ms: {FrameParts.Tell()}. {Effort.Now.Since(_before)}", seconds);
        if (_longest.Count > Kept) _longest.Dequeue();
    }

    /// <summary>The longest first.</summary>
    public override string ToString() =>
        string.Join('\n', _longest.UnorderedItems.OrderByDescending(static frame => frame.Priority).Select(static frame => frame.Element));
}
