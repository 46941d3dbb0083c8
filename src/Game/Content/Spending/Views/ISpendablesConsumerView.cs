using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <summary>Shows what something costs, and lets a button pay.</summary>
public sealed class ISpendablesConsumerView : View<ISpendablesConsumer>
{
    public IReadOnlyList<ISpendable>? Spendables => Data?.Spendables;

    public IBool? CanSpendAll => Data?.CanSpendAll;

    public ICondition? IsSpendingAllowed => Data?.IsSpendingAllowed;

    public void TrySpend() => Data?.TrySpend();
}
