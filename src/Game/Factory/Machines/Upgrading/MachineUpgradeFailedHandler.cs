using Brackwen.ContextScopeFeature;
using Brackwen.OrderFeature;
using Brackwen.ResourceConvertFeature;
using GameFrameworkV1;
using Upgradable_v2;
using Varrow;
using Varrow.Idle;
using ICondition = GameFrameworkV1.ICondition;

namespace Brackwen.MachineFeatureV2.Upgradable;

/// <summary>Helps a player who cannot pay for an upgrade, or whose manager is not ready for it.</summary>
public sealed class MachineUpgradeFailedHandler(
    IContentFunctioningContext context, IUpgradable upgradable, IResourceConverter? resourceConverter, IContextScopesProvider contextScopesProvider)
    : ISpendablesConsumeResultHandler, IConditionCheckResultHandler, IResourceExchangeGetButtonClickHandler
{
    private readonly ResourceExchangePopupOpener _opener = new(context, resourceConverter, contextScopesProvider);

    public void HandleSpendResult(ISpendablesConsumer consumer, SpendablesConsumeResult result)
    {
        List<IResourceAmount> missing = [.. result.Missing.Where(static amount => ShouldExchangeResource(amount.Resource))];
        if (missing.Count == 0 || resourceConverter == null) return;
        _opener.OpenResourceExchangePopup(
            missing, GetDesc_Gear(), new ResourceExchangeGetButtonData(true, this), OnResourceExchangeSucceeded);
    }

    public void HandleCheckConditionFailed(ICondition requirement)
    {
        if (requirement is ISupervisorCondition condition)
            PopupController.ShowSupervisorPopup(condition.Supervisor, showNavigation: false, animated: true);
    }

    /// <summary>Leads to the orders, which bring what is missing.</summary>
    public void HandleClick()
    {
        if (World.Shown is { } world) OrderScreens.OpenOrdersPopup(world);
    }

    /// <summary>Coins are earned, not exchanged.</summary>
    private static bool ShouldExchangeResource(IResource resource) => resource is not ICurrency { CurrencyType: CurrencyType_2025.Gold };

    private static DeferredLocalizedString GetDesc_Gear() =>
        new(static () => string.Format(T._("Order/You can earn X by completing Orders."), T._("Game/Gear")));

    private void OnResourceExchangeSucceeded(IReadOnlyList<IResourceAmount> paid)
    {
        Logger.Log<MachineUpgradeFailedHandler>("Evolve Resources Exchange succeeded!");
        upgradable.Upgrade();
    }
}
