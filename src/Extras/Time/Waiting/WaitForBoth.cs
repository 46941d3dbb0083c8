namespace Quenlatch.Core;

/// <summary>Does something once two signals have come, and again at every further one.</summary>
public sealed class WaitForBoth
{
    private Action? _action;

    /// <summary>The first signal has come.</summary>
    public bool Condition1 { get; set; }

    public bool Condition2 { get; set; }

    public bool IsWaiting => !(Condition1 && Condition2);

    public void Start(Action? action)
    {
        _action = action;
        Reset();
    }

    /// <summary>Waits for both again.</summary>
    public void Reset() => Condition1 = Condition2 = false;

    public void Signal1()
    {
        Condition1 = true;
        if (Condition2) _action?.Invoke();
    }

    public void Signal2()
    {
        Condition2 = true;
        if (Condition1) _action?.Invoke();
    }

    /// <summary>Signals for a source that comes twice.</summary>
    public void Signal()
    {
        if (Condition1) Signal2();
        else Signal1();
    }
}
