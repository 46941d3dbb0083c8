using GameFrameworkV1;
using OstrelExtra;

namespace SupervisorV2.Views;

/// <summary>What the next step costs, card by card and coin by coin.</summary>
public sealed class SupervisorGrowthModuleView_DisplayCosts : SupervisorGrowthModuleView_ActiveConsumer
{
    private readonly List<IResourceAmountUI> _displayCostUIs = [];

    public IReadOnlyList<IResourceAmountUI> DisplayCostUIs => _displayCostUIs;

    protected override void Follow(SupervisorGrowthModule data)
    {
        EndWith(DisposeCosts);
        base.Follow(data);
    }

    protected override void OnActiveConsumerChanged()
    {
        DisposeCosts();
        foreach (IResourceSpendable price in ActiveConsumer!.Spendables.OfType<IResourceSpendable>())
        {
            if (price.Resource.ResourceVisual is not { } visual) continue;
            _displayCostUIs.Add(price.Resource == Data!.CardResource
                ? visual.CreateAmountUI_WithCapacity(price.Resource.Amount, price.SpendAmount, ComparisonOperator.GEqual, false)
                : visual.CreateAmountUI_Spendable(price.SpendAmount, false));
        }
        TriggerChanged_List();
    }

    private void DisposeCosts()
    {
        foreach (IResourceAmountUI cost in _displayCostUIs) cost.Dispose();
        _displayCostUIs.Clear();
    }
}
