using Engine;

namespace GameFrameworkV1;

/// <summary>Why the player could not pay. It is gone after the call that brings it.</summary>
[DeclaredOnly]
public sealed class SpendablesConsumeResult : IDisposable
{
    public bool IsNotAllowed => false;

    public IReadOnlyList<ISpendable> FailedSpendables => [];

    public void Dispose() { }
}
