using Engine;

namespace GameFrameworkV1;

/// <summary>Why the player could not pay. It is gone after the call that brings it.</summary>
public sealed class SpendablesConsumeResult(ISpendablesConsumer consumer) : IDisposable
{
    private List<ISpendable>? _failedSpendables = Lend<List<ISpendable>>.Take();

    public ISpendablesConsumer Consumer => consumer;

    public bool IsNotAllowed { get; private set; }

    public IReadOnlyList<ISpendable> FailedSpendables => _failedSpendables ?? [];

    public void MarkNotAllowed() => IsNotAllowed = true;

    public void AddFailed(ISpendable spendable) => _failedSpendables!.Add(spendable);

    public void Dispose()
    {
        if (_failedSpendables != null) Lend<List<ISpendable>>.Return(_failedSpendables);
        _failedSpendables = null;
    }
}
