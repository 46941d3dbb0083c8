using GameFrameworkV1;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A cost in a currency that worlds hold.</summary>
public abstract class CurrencyCostCSO : ACostCSO, ICurrencyCost
{
    /// <summary>Which world pays. If it names none: the one that the cost belongs to, else the one that the player sees.</summary>
    public WorldSelector worldSelector = new();

    public Currency currency = Currency.Gold;

    private readonly BridgeNumber _has = new();

    public Currency Currency => currency;

    /// <summary>The world whose money pays for it.</summary>
    public World? TargetWorld { get; private set; }

    public override double GetHas() => _has.Value;

    public override void SpendAttempt() => TargetWorld?.SpendCurrency(currency, Cost);

    protected virtual World? CalculateTargetWorld() => worldSelector.GetWorldFor(WorldIfAny);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (currency == Currency.Diamond && WorldIfAny != null && !worldSelector.IsCurrentWorld)
            Logger.Error<CurrencyCostCSO>(this, "Currency {0} MUST USE WorldSelector.CurrentWorld. {1}", currency, this);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(_has, InvokeHasChanged);
        Listen(GameplayVariables.Instance.OnActiveWorldChanged, TrySetTargetWorld);
        EndWith(_has.Disconnect);
        TrySetTargetWorld();
    }

    private void TrySetTargetWorld()
    {
        TargetWorld = CalculateTargetWorld();
        _has.Connect(TargetWorld?.AmountOf(currency));
    }
}

public sealed class ConstantCurrencyCostCSO : CurrencyCostCSO
{
    public double cost;

    public override double Cost => cost;
}
