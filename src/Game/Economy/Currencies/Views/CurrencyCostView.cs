using Engine;
using KZRA.Core.MVC;

namespace Varrow.Idle;

public sealed class CurrencyCostView : View<CurrencyCost>
{
    public Currency Currency => Data?.Currency ?? Currency.None;

    public double CostAmount => Data?.Cost ?? 0;

    public double HasAmount => Data?.GetHas() ?? 0;

    public bool IsAffordable => HasAmount >= CostAmount;

    public Sheet? CurrencyTmpSprite => GameConfig.Instance.GetCurrencyInfo(Currency)?.TmpSprite;

    protected override void Follow(CurrencyCost data)
    {
        Listen(data.OnCostChanged, TriggerChangedAll);
        Listen(data.OnHasChanged, TriggerChangedAll);
    }
}
