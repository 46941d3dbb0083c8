using System.Runtime.ExceptionServices;

namespace Player.Graphics;

/// <summary>Steps that can be taken in any order and at the same time.</summary>
internal readonly record struct SharedLoop(int Count, Action<int> Step);

/// <summary>Loops of which each begins when the one before it is over. Any thread can take a step; it gets done even if nobody helps.</summary>
internal sealed class SharedWork(SharedLoop[] loops)
{
    private readonly int _all = loops.Sum(static loop => loop.Count);

    /// <summary>Steps are counted through all loops.</summary>
    private int _taken, _done;
    private ExceptionDispatchInfo? _fault;

    public bool IsDone => Volatile.Read(ref _done) == _all;

    /// <returns>False if there is none to be taken now.</returns>
    public bool TakeStep()
    {
        for (int next; (next = Volatile.Read(ref _taken)) < _all;)
        {
            int loop = 0, before = 0;
            while (next >= before + loops[loop].Count) before += loops[loop++].Count;
            if (Volatile.Read(ref _done) < before) return false;
            if (Interlocked.CompareExchange(ref _taken, next + 1, next) != next) continue;
            Take(loops[loop].Step, next - before);
            return true;
        }
        return false;
    }

    private void Take(Action<int> step, int index)
    {
        try
        {
            if (_fault == null) step(index);
        }
        catch (Exception exception)
        {
            _fault = ExceptionDispatchInfo.Capture(exception);
        }
        Interlocked.Increment(ref _done);
    }

    /// <summary>Helps until all is done, and throws what a step has thrown.</summary>
    public void Finish()
    {
        while (!IsDone)
            if (!TakeStep()) Thread.Yield();
        _fault?.Throw();
    }
}
