using Brackwen.StatisticsFeature;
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
        Count(target?.Statistics);
        UniversalActionManager.BroadcastUniversal(CurrencyAddAction.GetReusable(target, currency, value));
        GameServices.BroadcastService.Broadcast(new ResourceBroadcastData_Change(this, value));
        string context = ResourceContextual.Context;
        if (currency == Currency.VillageCoin) Analytics.OnVillageCoinGet(value, _amount.Value, context);
        else if (currency == Currency.Diamond) Analytics.OnDiamondReceived(value, context);
        else Analytics.OnCurrencyGet(World, currency, value, context);

        void Count(WorldStatistics? statistics)
        {
            switch (currency)
            {
                case Currency.Gold: statistics?.OnEarnCash(value); break;
                case Currency.Diamond: statistics?.OnEarnDiamond(value); break;
                case Currency.BizPoint: statistics?.OnEarnBizPoint(value); break;
                case Currency.Reputation: statistics?.OnEarnReputation(value); break;
                case Currency.VillageCoin: statistics?.OnEarnVillageCoin(value); break;
            }
        }
    }

    private void ReportRemoved(double value)
    {
        World? target = TargetWorld;
        Count(target?.Statistics);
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

        // What is paid in cash is not counted.
        void Count(WorldStatistics? statistics)
        {
            switch (currency)
            {
                case Currency.Diamond: statistics?.OnSpendDiamond(value); break;
                case Currency.BizPoint: statistics?.OnSpendBizPoint(value); break;
                case Currency.Reputation: statistics?.OnSpendReputation(value); break;
                case Currency.VillageCoin: statistics?.OnSpendVillageCoin(value); break;
            }
        }
    }
}
