namespace Varrow.Idle;

// Adding and spending pass over what is not positive; spending does not ask whether there is enough.
public sealed partial class World
{
    /// <summary>With the value of the currency, or 128 for those of events.</summary>
    public event Action<World, int>? OnChanged { add { } remove { } }

    public event Action<World, Currency>? OnCurrencyChanged { add { } remove { } }

    public static event Action<World, Currency>? OnAnyWorldCurrencyChanged { add { } remove { } }

    public double Gold => 0;

    public double Diamond => 0;

    public double BizPoint => 0;

    public double Reputation => 0;

    public double VillageCoin => 0;

    public double GetCurrency(Currency c) => 0;

    public void AddCurrency(Currency c, double v) { }

    public void AddGold(double v) { }

    public void AddDiamond(double v) { }

    public void AddBizPoint(double v) { }

    public void AddReputation(double v) { }

    public void AddVillageCoin(double v) { }

    public void SpendCurrency(Currency c, double v) { }

    public void SpendGold(double v) { }

    public void SpendDiamond(double v) { }

    public void SpendBizPoint(double v) { }

    public void SpendReputation(double v) { }

    public void SpendVillageCoin(double v) { }

    /// <summary>Adds what is missing.</summary>
    public void EnsureGold(double v) { }

    /// <summary>Tells everyone. For the currencies that worlds hold.</summary>
    public void TriggerCurrencyChangedOriginal(Currency currency) { }
}
