using System.Diagnostics;

namespace Player.Graphics;

/// <summary>
/// A thread for each further processor, for the short loops that a frame waits for. To wake a thread takes as long as some hundred faces do, and the
/// runtime wakes those of a parallel loop one after the other, for each loop anew. These wake each other, and stay awake from one loop to the next.
/// </summary>
internal static class Crew
{
    /// <summary>So long a thread looks for more work before it sleeps.</summary>
    private static readonly TimeSpan Lingering = TimeSpan.FromMilliseconds(0.15);

    private static readonly Semaphore Alarm = new(0, int.MaxValue);
    private static readonly Lock Listing = new();

    /// <summary>The oldest first.</summary>
    private static volatile SharedWork[] _open = [];
    private static int _sleeping;

    static Crew()
    {
        for (int i = 1; i < Environment.ProcessorCount; i++) new Thread(Serve) { Name = "Crew", IsBackground = true }.Start();
    }

    /// <summary>Begins loops that follow each other. Whoever needs their outcome calls <see cref="SharedWork.Finish"/>.</summary>
    public static SharedWork Begin(params SharedLoop[] loops)
    {
        SharedWork work = new(loops);
        lock (Listing) _open = [.. _open.Where(static open => !open.IsDone), work];
        WakeOne();
        return work;
    }

    /// <summary>Takes the steps of one loop together with the others.</summary>
    public static void Share(int count, Action<int> step) => Begin(new SharedLoop(count, step)).Finish();

    private static void Serve()
    {
        while (true)
        {
            Interlocked.Increment(ref _sleeping);
            Alarm.WaitOne();
            if (Array.TrueForAll(_open, static work => work.IsDone)) continue;
            WakeOne();
            WakeOne();
            for (long since = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(since) < Lingering; Thread.Yield())
                while (Array.Exists(_open, static work => work.TakeStep())) since = Stopwatch.GetTimestamp();
        }
    }

    private static void WakeOne()
    {
        for (int sleeping; (sleeping = Volatile.Read(ref _sleeping)) > 0;)
        {
            if (Interlocked.CompareExchange(ref _sleeping, sleeping - 1, sleeping) != sleeping) continue;
            Alarm.Release();
            return;
        }
    }
}
