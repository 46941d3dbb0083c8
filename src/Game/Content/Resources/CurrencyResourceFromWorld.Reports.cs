using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Brackwen;

// Everyone outside the world who counts what the player gains and spends.
public sealed partial class CurrencyResourceFromWorld
{
    private void ReportAdded(double value)
    {
        World? target = TargetWorld;
        if (target?.Statistics is { } counts) Currencies.Of(currency)?.Earned?.Invoke(counts, value);
        UniversalActionManager.BroadcastUniversal(CurrencyAddAction.GetReusable(target, currency, value));
        GameServices.BroadcastService.Broadcast(new ResourceBroadcastData_Change(this, value));
        string context = ResourceContextual.Context;
        if (currency == Currency.VillageCoin) Analytics.OnVillageCoinGet(value, _amount.Value, context);
        else if (currency == Currency.Diamond) Analytics.OnDiamondReceived(value, context);
        else Analytics.OnCurrencyGet(World, currency, value, context);
    }

    private void ReportRemoved(double value)
    {
        World? target = TargetWorld;
        if (target?.Statistics is { } counts) Currencies.Of(currency)?.Spent?.Invoke(counts, value);
        UniversalActionManager.BroadcastUniversal(CurrencySpendAction.GetReusable(target, currency, value));
        GameServices.BroadcastService.Broadcast(new ResourceBroadcastData_Change(this, -value));
        (string context, string item) = (ResourceContextual.Context, ResourceContextual.Item);
        if (currency == Currency.VillageCoin) Analytics.OnVillageCoinSpend(value, _amount.Value, context, item);
        else if (currency == Currency.Diamond)
        {
            Analytics.OnDiamondSpent(value, context, item);
            Universe?.Statistics?.OnSpendDiamond(value);
        }
        else Analytics.OnCurrencySpend(World, currency, value, context, item);
    }
}
