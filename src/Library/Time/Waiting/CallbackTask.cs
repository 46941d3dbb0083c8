/// <summary>Lets callers await what answers by a callback.</summary>
public static class CallbackTask
{
    /// <summary>Finished when the callback is called for the first time.</summary>
    public static Task Start(Action<Action> begin)
    {
        TaskCompletionSource done = new();
        begin(() => done.TrySetResult());
        return done.Task;
    }

    /// <inheritdoc cref="Start(Action{Action})"/>
    public static Task<T> Start<T>(Action<Action<T>> begin)
    {
        TaskCompletionSource<T> done = new();
        begin(result => done.TrySetResult(result));
        return done.Task;
    }
}
