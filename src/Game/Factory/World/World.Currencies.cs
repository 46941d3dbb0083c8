using Brackwen;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

// Adding and spending pass over what is not positive; spending does not ask whether there is enough.
public sealed partial class World
{
    /// <summary>What has changed. Bindings know the members by their place.</summary>
    [Flags]
    public enum ChangeFlag
    {
        Gold = 1,
        Diamond = 2,
        Xp = 4,
        Level = 8,
        BizPoint = 16,
        Reputation = 32,
        VillageCoin = 64,
        /// <summary>A currency that only some live event has.</summary>
        CustomCurrency = 128,
    }

    // Names that contents and bindings know. Code follows AmountOf.

    /// <summary>Called with a <see cref="ChangeFlag"/>.</summary>
    public CallbackList<World, int> OnChanged { get; set; } = new();

    public CallbackList<World, Currency> OnCurrencyChanged { get; set; } = new();

    [field: RunState] public static CallbackList<World, Currency> OnAnyWorldCurrencyChanged { get; set; } = new();

    public double Gold => GetCurrency(Currency.Gold);

    public double Diamond => GetCurrency(Currency.Diamond);

    public double BizPoint => GetCurrency(Currency.BizPoint);

    public double Reputation => GetCurrency(Currency.Reputation);

    public double VillageCoin => GetCurrency(Currency.VillageCoin);

    public double GetCurrency(Currency c) => AmountOf(c)?.Value ?? 0;

    /// <summary>The amount, for listeners. Null if the world doesn't have the currency.</summary>
    public INumber? AmountOf(Currency c) => ResourceOf(c)?.Amount;

    public void AddCurrency(Currency c, double v)
    {
        if (v > 0) ResourceOf(c)?.AddAmount(v);
    }

    public void AddGold(double v) => AddCurrency(Currency.Gold, v);

    public void AddDiamond(double v) => AddCurrency(Currency.Diamond, v);

    public void AddBizPoint(double v) => AddCurrency(Currency.BizPoint, v);

    public void AddReputation(double v) => AddCurrency(Currency.Reputation, v);

    public void AddVillageCoin(double v) => AddCurrency(Currency.VillageCoin, v);

    public void SpendCurrency(Currency c, double v)
    {
        if (v > 0) ResourceOf(c)?.RemoveAmount(v);
    }

    public void SpendGold(double v) => SpendCurrency(Currency.Gold, v);

    public void SpendDiamond(double v) => SpendCurrency(Currency.Diamond, v);

    public void SpendBizPoint(double v) => SpendCurrency(Currency.BizPoint, v);

    public void SpendReputation(double v) => SpendCurrency(Currency.Reputation, v);

    public void SpendVillageCoin(double v) => SpendCurrency(Currency.VillageCoin, v);

    /// <summary>Adds what is missing.</summary>
    public void EnsureGold(double v) => AddGold(v - Gold);

    /// <inheritdoc cref="EnsureGold(double)"/>
    public void EnsureGoldF(float f) => EnsureGold(f);

    /// <inheritdoc cref="EnsureGold(double)"/>
    public void EnsureGold(ValueFromFormula v) => EnsureGold(v.Value());

    /// <summary>Adds or takes away whatever leads to the amount.</summary>
    public void SetCurrencyTemp(Currency c, double d)
    {
        double missing = d - GetCurrency(c);
        AddCurrency(c, missing);
        SpendCurrency(c, -missing);
    }

    /// <summary>Tells everyone. For the currencies that worlds hold.</summary>
    public void TriggerCurrencyChangedOriginal(Currency currency)
    {
        if (WorldStatics.SilentCurrencies) return;
        if (Currencies.Of(currency) is not { Field: not null } row) throw new ArgumentOutOfRangeException(nameof(currency));
        Announce(currency, (int)currency, row.News);
    }

    /// <summary>Tells everyone. For those that live events bring.</summary>
    public void TriggerCurrencyChanged(Currency currency)
    {
        if (!WorldStatics.SilentCurrencies) Announce(currency, (int)ChangeFlag.CustomCurrency, EventType.CustomCurrencyChanged);
    }

    private void Announce(Currency currency, int flags, EventType news)
    {
        EventDispatcher.Instance.Dispatch(news, null);
        OnChanged.Invoke(this, flags);
        OnCurrencyChanged.Invoke(this, currency);
        OnAnyWorldCurrencyChanged.Invoke(this, currency);
    }

    private CurrencyResourceFromWorld? ResourceOf(Currency currency) => Currencies.Of(currency)?.Field?.Invoke(ContentReferencing);
}
