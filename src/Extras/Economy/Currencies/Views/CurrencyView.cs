using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>An amount of a currency, and whether the player has that much.</summary>
public class CurrencyView : LifeCycleView<Currency>
{
    /// <summary>Views that are set up with the same currency.</summary>
    public List<CurrencyView> chainViews = [];

    private GameConfig.CurrencyInfo? _info;
    private INumber? _here;

    public Currency Currency => Data;

    public string? DisplayName => _info?.DisplayName;

    public Sprite? Icon => _info?.Icon;

    public Sheet? TmpSprite => _info?.TmpSprite;

    public double Amount { get; private set; }

    /// <summary>The world where the player is has at least the amount.</summary>
    public bool CanCurrencyWorldAfford =>
        Currency != 0 && (_here?.Value ?? 0) >= Amount;

    public override void Setup(Currency data)
    {
        _info = GameConfig.Instance.GetCurrencyInfo(data);
        base.Setup(data);
        _here = Currencies.AmountHere(data);
        Listen(_here, OnMoneyChanged);
        foreach (CurrencyView view in chainViews) view.Setup(data);
    }

    public override void TearDown()
    {
        base.TearDown();
        _here = null;
        foreach (CurrencyView view in chainViews) view.TearDown();
    }

    public void SetCurrency(Currency currency)
    {
        TearDown();
        Setup(currency);
    }

    public void SetAmount(double amount)
    {
        Amount = amount;
        TriggerChanged(FlagMoney);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TearDown();
    }

    private void OnMoneyChanged() => TriggerChanged(FlagMoney);
}
