using Engine;
using GameFrameworkV1;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A cost in a currency that worlds hold.</summary>
public abstract class CurrencyCostCSO : ACostCSO
{
    /// <summary>Which world pays. If it names none: the one that the cost belongs to, else the one that the player sees.</summary>
    public WorldSelector worldSelector = new();

    public Currency currency = Currency.Gold;

    private INumber? _has;

    public Currency Currency => currency;

    /// <summary>The one that pays.</summary>
    public World? TargetWorld { get; private set; }

    public override double GetHas() => _has?.Value ?? 0;

    public override void SpendAttempt() => TargetWorld.OrNull()?.SpendCurrency(currency, Cost);

    protected virtual World? CalculateTargetWorld() =>
        worldSelector.IsWorldless ? null : worldSelector.GetWorld() ?? World ?? GameplayVariables.Instance.GetActiveWorld();

    protected void TrySetTargetWorld()
    {
        World? world = CalculateTargetWorld();
        if (world == TargetWorld) return;
        TargetWorld = world;
        Follow(world?.AmountOf(currency));
        if (world == null) CheckAffordable();
        else InvokeHasChanged();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(GameplayVariables.Instance.OnActiveWorldChanged, TrySetTargetWorld);
        if (currency == Currency.Diamond && World != null && !worldSelector.IsCurrentWorld)
            Logger.Error<CurrencyCostCSO>(this, "Currency {0} MUST USE WorldSelector.CurrentWorld. {1}", currency, this);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        TargetWorld = null;
    }

    protected override void DoResume()
    {
        base.DoResume();
        TrySetTargetWorld();
    }

    protected override void DoStop()
    {
        base.DoStop();
        Follow(null);
    }

    private void Follow(INumber? money)
    {
        _has.Follow(InvokeHasChanged, false);
        _has = money;
        _has.Follow(InvokeHasChanged);
    }
}

public sealed class ConstantCurrencyCostCSO : CurrencyCostCSO
{
    public double cost;

    public override double Cost => cost;
}
