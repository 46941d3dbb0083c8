using Engine;
using Varrow.Idle;

namespace OstrelExtra.Composition;

[DeclaredOnly]
public abstract class CurrencyCostCSO : ACostCSO
{
    public Currency Currency => Currency.Gold;

    /// <summary>The one that pays.</summary>
    public World? TargetWorld => null;

    public override double GetHas() => 0;

    public override void SpendAttempt() { }
}
