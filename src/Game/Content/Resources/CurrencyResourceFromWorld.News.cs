using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Brackwen;

// Under which names worlds, counts, contents and reports hear that the player has gained or spent something.
public sealed partial class CurrencyResourceFromWorld
{
    /// <param name="change">Negative for what was spent.</param>
    private void Tell(double change)
    {
        (World target, double value, bool isSpent) = (TargetWorld, Math.Abs(change), change < 0);
        target.TriggerCurrencyChangedOriginal(currency);
        if (Currencies.Of(currency) is { } row) (isSpent ? row.Spent : row.Earned)?.Invoke(target.Statistics, value);
        UniversalActionManager.BroadcastUniversal(
            isSpent ? CurrencySpendAction.GetReusable(target, currency, value) : CurrencyAddAction.GetReusable(target, currency, value));
        if (isSpent) ReportSpent(value, ResourceContextual.Context, ResourceContextual.Item);
        else ReportGained(value, ResourceContextual.Context);
    }

    private void ReportGained(double value, string context)
    {
        if (currency == Currency.VillageCoin) Analytics.OnVillageCoinGet(value, _amount.Value, context);
        else if (currency == Currency.Diamond) Analytics.OnDiamondReceived(value, context);
        else Analytics.OnCurrencyGet(World, currency, value, context);
    }

    private void ReportSpent(double value, string context, string item)
    {
        if (currency == Currency.VillageCoin) Analytics.OnVillageCoinSpend(value, _amount.Value, context, item);
        else if (currency == Currency.Diamond)
        {
            Analytics.OnDiamondSpent(value, context, item);
            Universe.Statistics.OnSpendDiamond(value);
        }
        else Analytics.OnCurrencySpend(World, currency, value, context, item);
    }
}
