using GameFrameworkV1;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

namespace Brackwen.PrestigeFeature;

/// <summary>Shows a factory level, and lets the player reach it.</summary>
public sealed class PrestigeView : View<Prestige>
{
    public PrestigeNews? News => Data?.News;

    public ISpendablesConsumer? SpendableConsumer => Data?.SpendableConsumer;

    public PrestigeVisualConfig? VisualConfig => Data?.PrestigeVisualConfig;

    public RewardBundleCSO? RewardBundle => Data?.RewardBundle;

    public double Multiplier => Data?.Multiplier ?? 0;

    public bool IsCurrentPrestige => Data?.Index == Data?.World?.PrestigeIndex;

    /// <summary>Reached already.</summary>
    public bool IsPrestigeUnlocked => Data?.Index < Data?.World?.PrestigeIndex + 1;

    public bool IsNextPrestige => Data?.Index == Data?.World?.PrestigeIndex + 1;

    public bool ShouldShowNew => News?.GetTotalNewFeatureCount() > 0 || RewardBundle?.Rewards.Count > 0;

    /// <summary>What the level costs in coins.</summary>
    public double Price => Data?.GetCost(Currency.Gold) ?? 0;

    public bool CanPrestige => SpendableConsumer is { CanSpendAll.Value: true };

    /// <summary>If the player can't pay, it says so.</summary>
    public void Prestige()
    {
        if (CanPrestige) Data!.SpendToPrestige();
        else if (Data != null) MissingMoney.Tell(Currency.Gold, UiRect!.MiddleTop());
    }

    public void ClaimReward() => Data?.ClaimReward();

    protected override void OnSetup()
    {
        base.OnSetup();
        SpendableConsumer?.CanSpendAll.OnValueChanged += TriggerChanged_Dynamic;
        EventDispatcher.Instance.AddListener(EventType.LanguageChanged, OnLanguageChanged, 0);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        SpendableConsumer?.CanSpendAll.OnValueChanged -= TriggerChanged_Dynamic;
        EventDispatcher.Instance.RemoveListener(EventType.LanguageChanged, OnLanguageChanged);
    }

    private void OnLanguageChanged(EventType type, object? data) => TriggerChangedAll();
}
