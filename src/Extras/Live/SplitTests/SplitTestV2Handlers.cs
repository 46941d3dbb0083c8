using Brackwen.Features.GameAnalytics.AF_Progress;
using Brackwen.PrestigeFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using OstrelExtra.Idle;
using RemoteConfig;
using Shop;
using SupervisorV2;
using Varrow.Idle;

namespace Brackwen.SplitTestV2Feature;

/// <summary>Gives a thing other rules, by the player's group.</summary>
[BeginsAfter(typeof(RewardRemoteConfig))]
public abstract class SplitTestV2Handler<TTarget, TRule> : SplitTestV2Handler
{
    [Needed] public TTarget target = default!;

    /// <summary>One for each group. Groups beyond the end leave the thing as it is written.</summary>
    public List<TRule> rules = [];

    protected override void DoHandle(int currentGroupIndex)
    {
        if (currentGroupIndex >= 0 && currentGroupIndex < rules.Count) Install(rules[currentGroupIndex]);
    }

    protected abstract void Install(TRule rule);
}

/// <summary>Gives a bundle the rewards of another one.</summary>
public sealed class SplitTestV2Handler_RewardBundle : SplitTestV2Handler<RewardBundleCSO, RewardBundleCSO>
{
    protected override void Install(RewardBundleCSO rule) => target.SetOverrideRewards(rule.Rewards);
}

/// <summary>The rule says whether players do without the currency.</summary>
public sealed class SplitTestV2Handler_CurrencyResource : SplitTestV2Handler<AssetResource_CurrencyAbstract, bool>
{
    protected override void Install(bool rule) => target.SetOverrideConfig(new(rule));
}

/// <summary>Other prices of an upgrade.</summary>
public sealed class SplitTestV2Handler_Upgradable : SplitTestV2Handler<Upgradable, AbstractFormula>
{
    protected override void Install(AbstractFormula rule) => target.SetOverridingConfig(new(rule));
}

/// <summary>Gives a factory another price.</summary>
public sealed class SplitTestV2Handler_PrestigeSpendablesConfig : SplitTestV2Handler<Prestige, SpendablesConfig_Simple>
{
    protected override void Install(SpendablesConfig_Simple rule) => target.SetOverrideSpendablesConfig(rule);
}

/// <summary>Another name, face or popup of a manager.</summary>
public sealed class SplitTestV2Handler_Supervisor : SplitTestV2Handler<Supervisor, SupervisorDisplayModuleConfig>
{
    protected override void Install(SupervisorDisplayModuleConfig rule) => target.SetOverride_DisplayModuleConfig(rule);
}

/// <summary>A manager raises what another behaviour would.</summary>
public sealed class SplitTestV2Handler_SupervisorGenericEffect : SplitTestV2Handler<SupervisorBehavior_GenericEffect, SupervisorBehavior_GenericEffect>
{
    protected override void Install(SupervisorBehavior_GenericEffect rule) => target.SetOverrideEffectConfigs(rule.DefaultEffectConfigs);
}

/// <summary>Vehicles drive by themselves from another level of their manager on.</summary>
public sealed class VehicleAutomateSplitTestHandler : SplitTestV2Handler<SupervisorBehavior_VehicleEffect, StepNumber>
{
    protected override void Install(StepNumber rule) => target.OverrideAutoMovePrestigeRequire = rule;
}

/// <summary>The rule says whether the lesson of the workshop brings the material that it takes.</summary>
public sealed class SplitTestV2Handler_WorkshopTutorial : SplitTestV2Handler<TutorialSupport_GiftWorkshopResource, bool>
{
    protected override void Install(bool rule) => target.SetShouldAddResource(rule);
}

/// <summary>The rule says whether a lesson shows whatever the others do.</summary>
public sealed class SplitTestV2Handler_TutorialStep : SplitTestV2Handler<TutorialStep, bool>
{
    protected override void Install(bool rule) => target.shouldExcludeFromManager = rule;
}

/// <summary>Other times, rewards, parts or prices of a plan.</summary>
public sealed class SplitTestV2Handler_Blueprint : SplitTestV2Handler<Blueprint, BlueprintOverrideConfig>
{
    protected override void Install(BlueprintOverrideConfig rule) => target.SetBlueprintOverrideConfig(rule);
}

/// <summary>The rule says whether lists of plans begin with what the player has.</summary>
public sealed class SplitTestV2Handler_BlueprintManager : SplitTestV2Handler<BlueprintManager, bool>
{
    protected override void Install(bool rule) => target.shouldSortBlueprintViewList = rule;
}

/// <summary>A house raises something else.</summary>
public sealed class SplitTestV2Handler_VillageBuildingBonus : SplitTestV2Handler<VillageBuilding, VillageBuilding.EffectBonusOverridingConfig>
{
    protected override void Install(VillageBuilding.EffectBonusOverridingConfig rule) => target.SetEffectBonusOverridingConfig(rule);
}

/// <summary>A house earns something else, or takes another time for it.</summary>
public sealed class SplitTestV2Handler_VillageCollector : SplitTestV2Handler<VillageBuilding, VillageBuilding.CollectorOverridingConfig>
{
    protected override void Install(VillageBuilding.CollectorOverridingConfig rule) => target.SetCollectorOverridingConfig(rule);
}

/// <summary>A stage of the workshop's site takes something else, or another time.</summary>
public sealed class SplitTestV2Handler_ConstructionSiteStage : SplitTestV2Handler<ConstructionSiteStage, ConstructionSiteStage.OverridingConfig>
{
    protected override void Install(ConstructionSiteStage.OverridingConfig rule) => target.SetOverridingConfig(rule);
}

/// <summary>Other materials for diamonds, at other prices.</summary>
public sealed class SplitTestV2Handler_ConstructionResourceExchanger
    : SplitTestV2Handler<ConstructionResourceExchanger, SplitTestV2Handler_ConstructionResourceExchanger.Rule>
{
    protected override void Install(Rule rule)
    {
        if (rule.exchangeItemConfigs.Count > 0) target.exchangeItemConfigs = rule.exchangeItemConfigs;
    }

    public sealed class Rule
    {
        public List<ConstructionResourceExchanger.ResourceExchangeItemConfig> exchangeItemConfigs = [];
    }
}

/// <summary>The rule says whether the chest brings one plan after the other.</summary>
public sealed class SplitTestV2Handler_BlueprintChestRewardGenerator : SplitTestV2Handler<ChestRewardGeneratorCSO_Blueprint, bool>
{
    protected override void Install(bool rule) => target.use2024Pool = rule;
}

/// <summary>Another price of something in the shop, or as much of it as the player wants.</summary>
public sealed class SplitTestV2Handler_ShopChestItemCSO : SplitTestV2Handler<ShopItemBuyerCSO, SplitTestV2Handler_ShopChestItemCSO.Rule>
{
    protected override void Install(Rule rule)
    {
        target.currencyCost = rule.currencyCost ?? target.CurrencyCost;
        if (rule.isUnlimited) target.limit = null;
    }

    public sealed class Rule
    {
        public CurrencyCostCSO? currencyCost;
        public bool isUnlimited;
    }
}

/// <summary>Other steps of the player are reported.</summary>
public sealed class SplitTestV2Handler_AFProgressAnalyticsSender
    : SplitTestV2Handler<AFProgressAnalyticsSenderAsset, SplitTestV2Handler_AFProgressAnalyticsSender.Rule>
{
    protected override void Install(Rule rule)
    {
        if (rule.progressSubMappings.Count > 0) target.progressSubMappings = rule.progressSubMappings;
    }

    public sealed class Rule
    {
        public List<ProgressSubMapping> progressSubMappings = [];
    }
}
