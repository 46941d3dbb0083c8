namespace Engine;

/// <summary>Tweens that run as one. What is added obeys the sequence's clock, pauses and life instead of its own.</summary>
public sealed class Sequence : Tween
{
    /// <summary>Runs after everything so far.</summary>
    [DeclaredOnly]
    public Sequence Append(Tween tween) => this;

    /// <summary>Begins together with what was appended last.</summary>
    [DeclaredOnly]
    public Sequence Join(Tween tween) => this;

    /// <summary>Begins at a time of the sequence.</summary>
    [DeclaredOnly]
    public Sequence Insert(float at, Tween tween) => this;

    /// <summary>Nothing happens for a while.</summary>
    [DeclaredOnly]
    public Sequence Pause(float seconds) => this;

    [DeclaredOnly]
    public Sequence Call(Action action) => this;
}
