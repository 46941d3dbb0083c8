using Brackwen.ContextScopeFeature;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Authored: what something costs, always.</summary>
public sealed class SpendablesConsumerConfig_ConstantCosts : ISpendablesProducer
{
    public List<ConstantCost> constantCosts = [];

    public RuntimeSpendablesConsumer CreateConsumer(
        IContentFunctioningContext context,
        IEnumerable<ISpendablesConsumeResultHandler> resultHandlers,
        ICondition? isSpendingAllowed = null,
        IContextScopesProvider? contextScopesProvider = null) =>
        new(context, this, resultHandlers, isSpendingAllowed, contextScopesProvider);

    /// <summary>Makes new ones whenever it is gone through: whoever does so destroys them.</summary>
    public IEnumerable<ISpendable> CreateSpendables(IContentFunctioningContext context)
    {
        foreach (ConstantCost cost in constantCosts)
            if (cost.resourceAsset != null)
                yield return new RuntimeResourceSpendable_Basic(context, cost.resourceAsset, new BasicNumber(cost.amount));
    }

    public void FillSpendableList(IContentFunctioningContext context, ICollection<ISpendable> list)
    {
        foreach (ISpendable spendable in CreateSpendables(context)) list.Add(spendable);
    }

    public sealed class ConstantCost
    {
        /// <summary>What is paid. An entry without it is passed over.</summary>
        public AssetResource_Abstract? resourceAsset;
        public double amount;
    }
}
