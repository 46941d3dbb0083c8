using Engine;
using Varrow.Idle;

namespace Varrow;

/// <summary>Sells something for an amount that authors name, and says so if the player can't pay.</summary>
public sealed class SimpleSpendingMono : SceneComponent
{
    private const float TooltipDrop = 5;

    public Currency currency = Currency.Gold;
    public double amount;
    public bool setupOnAwake = true;
    public bool setupOnEnable;
    public bool tearDownOnDestroy = true;
    public bool tearDownOnDisable;

    /// <summary>Tells the player when money is missing.</summary>
    public bool autoNotEnoughTooltip;

    /// <summary>Shows the cost; buttons call its TrySpend.</summary>
    [Needed] public CurrencySpending currencySpending = null!;

    public DesignerEvent<CurrencySpending> onSpendSuccess = new();

    /// <summary>Raised with whether money was missing.</summary>
    public DesignerEvent<CurrencySpending, bool> onSpendFail = new();

    private SimpleSpendable? _data;

    public SimpleSpendable Data => _data ??= MakeData();

    public void Setup() => currencySpending.Setup(Data);

    public void TearDown()
    {
        if (currencySpending is { Data: not null }) currencySpending.TearDown();
    }

    /// <summary>Sells it for another amount from now on.</summary>
    public void ResetWithAmount(double amount)
    {
        this.amount = amount;
        TearDown();
        _data = null;
        Setup();
    }

    protected override void OnCreated()
    {
        if (setupOnAwake) Setup();
    }

    protected override void OnEnabled()
    {
        if (setupOnEnable) Setup();
    }

    protected override void OnDisabled()
    {
        if (tearDownOnDisable) TearDown();
    }

    protected override void OnDestroyed()
    {
        if (tearDownOnDestroy) TearDown();
    }

    private SimpleSpendable MakeData()
    {
        SimpleSpendable data = new(amount, currency);
        data.OnSpendSuccess += onSpendSuccess.Invoke;
        data.OnSpendFail += onSpendFail.Invoke;
        if (autoNotEnoughTooltip) data.TooltipPosition = static view => view.UiRect!.MiddleTop().Shifted(dy: -TooltipDrop);
        return data;
    }
}
