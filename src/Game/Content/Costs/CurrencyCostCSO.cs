using Engine;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A cost in a currency that worlds hold.</summary>
public abstract class CurrencyCostCSO : ACostCSO
{
    /// <summary>Which world pays. If it names none: the one that the cost belongs to, else the one that the player sees.</summary>
    public WorldSelector worldSelector = new();

    public Currency currency = Currency.Gold;

    private World? _followedWorld;

    public Currency Currency => currency;

    /// <summary>The one that pays.</summary>
    public World? TargetWorld { get; private set; }

    public override double GetHas() => TargetWorld.OrNull()?.GetCurrency(currency) ?? 0;

    public override void SpendAttempt() => TargetWorld.OrNull()?.SpendCurrency(currency, Cost);

    protected virtual World? CalculateTargetWorld() =>
        worldSelector.IsWorldless ? null : worldSelector.GetWorld() ?? World ?? GameplayVariables.Instance.GetActiveWorld();

    protected void TrySetTargetWorld()
    {
        World? world = CalculateTargetWorld();
        if (world == TargetWorld) return;
        Follow(false);
        TargetWorld = world;
        if (world == null)
        {
            CheckAffordable();
            return;
        }
        Follow(true);
        InvokeHasChanged();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        GameplayVariables.Instance.OnActiveWorldChanged -= TrySetTargetWorld;
        GameplayVariables.Instance.OnActiveWorldChanged += TrySetTargetWorld;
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
        Follow(false);
        GameplayVariables.Instance.OnActiveWorldChanged -= TrySetTargetWorld;
    }

    /// <summary>All worlds share their diamonds, and only the main world tells of them.</summary>
    private void Follow(bool follow)
    {
        if (_followedWorld.Exists()) _followedWorld.OnCurrencyChanged -= OnCurrencyChanged;
        _followedWorld = !follow ? null : currency == Currency.Diamond ? Universe?.MainWorld ?? TargetWorld : TargetWorld;
        if (_followedWorld.Exists()) _followedWorld.OnCurrencyChanged += OnCurrencyChanged;
    }

    private void OnCurrencyChanged(World world, Currency changed)
    {
        if (changed == currency) InvokeHasChanged();
    }
}

public sealed class ConstantCurrencyCostCSO : CurrencyCostCSO
{
    public double cost;

    public override double Cost => cost;
}
