using Engine;
using GameFrameworkV1;
using Varrow.Idle;

namespace Varrow;

/// <summary>Shows what something costs and whether the player can have it, and pays for it.</summary>
public sealed class CurrencySpending : LifeCycleView<ISpendable>
{
    /// <summary>Reports name what the money went to by this and the next.</summary>
    public string analyticsContext = "";

    public string analyticsItem = "";

    public Sprite? CurrencyIcon => Info?.Icon;

    /// <summary>Brings the icon into a line of text.</summary>
    public Sheet? CurrencyTMPSpriteAsset => Info?.TmpSprite;

    public double Cost => Data?.Cost ?? 0;

    public double Balance => Money?.Value ?? 0;

    public bool Constrained => Data?.Constraint is { Meets: false };

    public string? ConstraintText => Data?.Constraint?.Description;

    public bool CanSpend => !Constrained && Data != null && Balance >= Data.Cost;

    private INumber? Money => Data == null ? null : Currencies.AmountHere(Data.Currency);

    private GameConfig.CurrencyInfo? Info => Data == null ? null : GameConfig.Instance.GetCurrencyInfo(Data.Currency);

    /// <summary>Pays, or tells the player what is missing. Wired to buttons.</summary>
    public void TrySpend()
    {
        if (Data is not { } spendable) return;
        if (!CanSpend)
        {
            spendable.OnSpendFailed(this, Balance < spendable.Cost);
            return;
        }
        Spend(spendable.Cost);
        spendable.OnSpent(this);
    }

    public void Spend(double amount)
    {
        if (amount < 0) Logger.Error<CurrencySpending>(this, "Not positive amount");
        using (new ResourceContextual.AllScope(analyticsContext, analyticsItem)) World.Shown?.SpendCurrency(Data!.Currency, amount);
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Money, () => TriggerChanged(FlagMoney));
        Listen(Data?.Constraint?.Changed, () => TriggerChanged(FlagUpgrade));
    }
}
