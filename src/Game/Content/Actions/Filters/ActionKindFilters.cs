using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>Accepts actions about certain kinds of something.</summary>
public abstract class ActionKindFilterCSO<TAction, TKind> : ActionFilterCSO where TAction : IAction
{
    public List<TKind> accepted = [];

    protected sealed override bool SelfAcceptAction(IAction action) => action is TAction fitting && accepted.Contains(KindOf(fitting));

    protected abstract TKind KindOf(TAction action);
}

/// <summary>Accepts actions about certain currencies.</summary>
public sealed class CurrencyTypeFilterCSO : ActionKindFilterCSO<ICurrencyAction, Currency>
{
    protected override Currency KindOf(ICurrencyAction action) => action.Currency;
}

/// <summary>Accepts certain types of rewards.</summary>
public sealed class RewardTypeFilterCSO : ActionKindFilterCSO<IRewardAction, RewardType>
{
    protected override RewardType KindOf(IRewardAction action) => action.RewardType;
}
