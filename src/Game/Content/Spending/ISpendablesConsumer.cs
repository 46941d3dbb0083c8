namespace GameFrameworkV1;

/// <summary>Takes all that something costs, or nothing.</summary>
public interface ISpendablesConsumer
{
    event Action<ISpendablesConsumer> OnBeforeSpendSuccess;
    event Action<ISpendablesConsumer> OnSpendSuccess;
    event Action<ISpendablesConsumer, SpendablesConsumeResult> OnSpendFailed;
    IReadOnlyList<ISpendable> Spendables { get; }
    IBool CanSpendAll { get; }
    ICondition IsSpendingAllowed { get; }
    void TrySpend();
}
