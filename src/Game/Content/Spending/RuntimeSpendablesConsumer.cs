using Brackwen.ContextScopeFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen;

[DeclaredOnly]
public sealed class RuntimeSpendablesConsumer : RuntimeContent, ISpendablesConsumer
{
    /// <param name="isSpendingAllowed">Always, if it is left out.</param>
    public RuntimeSpendablesConsumer(
        IContentFunctioningContext context,
        ISpendablesProducer producer,
        IEnumerable<ISpendablesConsumeResultHandler> resultHandlers,
        ICondition? isSpendingAllowed = null,
        IContextScopesProvider? contextScopesProvider = null)
        : base(context)
    {
    }

    public event Action<ISpendablesConsumer>? OnBeforeSpendSuccess { add { } remove { } }

    public event Action<ISpendablesConsumer>? OnSpendSuccess { add { } remove { } }

    public event Action<ISpendablesConsumer, SpendablesConsumeResult>? OnSpendFailed { add { } remove { } }

    public IReadOnlyList<ISpendable> Spendables => [];

    public IBool CanSpendAll => ConstantBool.False;

    public ICondition IsSpendingAllowed => ConstantCondition.False;

    public void TrySpend() { }

    /// <summary>For what reports say that it was spent.</summary>
    public RuntimeSpendablesConsumer SetAnalyticInfo(string analyticContext, string analyticItem) => this;
}
