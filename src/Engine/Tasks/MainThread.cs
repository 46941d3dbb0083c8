using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Brings work back to the game's thread. Whatever is awaited there resumes in the frame's task step. Tasks belong to
/// no object: they go on when the one that began them is gone.
/// </summary>
public static class MainThread
{
    [RunState] private static readonly ConcurrentQueue<Action> Actions = [];

    /// <summary>Each run has its own: what is awaited beyond a run's end resumes nowhere.</summary>
    [RunState] private static Context _continuations = new();
    [RunState] private static readonly List<Pending> Waiting = [];
    [RunState] private static readonly List<(int Frame, Action Resume)> NextFrames = [];
    private static int _id;

    public static bool IsCurrent => Environment.CurrentManagedThreadId == _id;

    /// <summary>Runs an action in the next task step, after those posted before it. From any thread.</summary>
    public static void Post(Action action) => Actions.Enqueue(action);

    /// <summary>To be awaited at once: that leaves no garbage.</summary>
    public static FrameWait NextFrame(CancellationToken stop = default) => new(stop);

    public static Task Frames(int count, CancellationToken stop = default)
    {
        int end = FrameTime.Frame + count;
        return Until(() => FrameTime.Frame >= end, stop);
    }

    /// <summary>Ends after some seconds of the game's time.</summary>
    public static Task Seconds(double seconds, CancellationToken stop = default)
    {
        double end = FrameTime.Seconds + seconds;
        return Until(() => FrameTime.Seconds >= end - 1e-6, stop);
    }

    public static Task RealSeconds(double seconds, CancellationToken stop = default)
    {
        double end = FrameTime.RealSeconds + seconds;
        return Until(() => FrameTime.RealSeconds >= end - 1e-6, stop);
    }

    /// <summary>Finished inside the call if the condition holds already; else asked once a frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken stop = default)
    {
        if (stop.IsCancellationRequested) return Task.FromCanceled(stop);
        if (condition()) return Task.CompletedTask;
        Pending pending = new(condition, new(), stop);
        Waiting.Add(pending);
        return pending.Source.Task;
    }

    /// <summary>Gives up after some real seconds.</summary>
    /// <returns>Whether the condition held in time.</returns>
    public static async Task<bool> Until(Func<bool> condition, double timeLimit, CancellationToken stop = default)
    {
        double end = FrameTime.RealSeconds + timeLimit;
        bool isMet = false;
        await Until(() => (isMet = condition()) || FrameTime.RealSeconds >= end, stop);
        return isMet;
    }

    /// <summary>Waits for a task, but not for ever.</summary>
    /// <returns>False if the time was up first; the task goes on.</returns>
    public static async Task<bool> Within(this Task task, double realSeconds)
    {
        if (!await Until(() => task.IsCompleted, realSeconds)) return false;
        await task;
        return true;
    }

    /// <summary>Lets a task run on its own; its failure becomes an error line.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    internal static void Enter()
    {
        _id = Environment.CurrentManagedThreadId;
        SynchronizationContext.SetSynchronizationContext(_continuations);
    }

    internal static void Leave() => SynchronizationContext.SetSynchronizationContext(null);

    internal static void Run()
    {
        for (int count = Actions.Count; count > 0 && Actions.TryDequeue(out Action? action); count--)
            Guard.Call(action, static a => a());
        _continuations.Run();
        ResumeFrames();
        for (int i = 0, count = Waiting.Count; i < count; i++)
        {
            Pending pending = Waiting[i];
            if (pending.Stop.IsCancellationRequested) pending.Source.TrySetCanceled(pending.Stop);
            else pending.Check();
        }
        Waiting.RemoveAll(static p => p.Source.Task.IsCompleted);
    }

    private static void ResumeFrames()
    {
        int count = 0;
        // Tasks that wait again from here have a later frame.
        while (count < NextFrames.Count && NextFrames[count].Frame < FrameTime.Frame)
            Guard.Call(NextFrames[count++].Resume, static resume => resume());
        NextFrames.RemoveRange(0, count);
    }

    /// <summary>The rest of a frame.</summary>
    public readonly struct FrameWait(CancellationToken stop) : ICriticalNotifyCompletion
    {
        public bool IsCompleted => stop.IsCancellationRequested;

        public FrameWait GetAwaiter() => this;

        public void GetResult() => stop.ThrowIfCancellationRequested();

        public void OnCompleted(Action continuation) => NextFrames.Add((FrameTime.Frame, continuation));

        public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);
    }

    private sealed record Pending(Func<bool> Condition, TaskCompletionSource Source, CancellationToken Stop)
    {
        public void Check()
        {
            try
            {
                if (!Condition()) return;
            }
            catch (Exception exception)
            {
                Source.TrySetException(exception);
                return;
            }
            Source.TrySetResult();
        }
    }

    private sealed class Context : SynchronizationContext
    {
        private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> _work = [];

        public override void Post(SendOrPostCallback d, object? state) => _work.Enqueue((d, state));

        public override void Send(SendOrPostCallback d, object? state)
        {
            if (IsCurrent)
            {
                d(state);
                return;
            }
            using ManualResetEventSlim done = new();
            Post(s =>
            {
                try
                {
                    d(s);
                }
                finally
                {
                    done.Set();
                }
            }, state);
            done.Wait();
        }

        public override SynchronizationContext CreateCopy() => this;

        public void Run()
        {
            // A continuation that queues another one gets its turn in the same step, as if it had not waited.
            while (_work.TryDequeue(out var item)) Guard.Call(item.Work, item.State, static (work, state) => work(state));
        }
    }
}
