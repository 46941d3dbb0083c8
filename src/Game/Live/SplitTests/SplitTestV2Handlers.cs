using Brackwen.PrestigeFeature;
using Engine;
using GameFrameworkV1;
using RemoteConfig;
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

    /// <summary>Many read their rules as they wake up.</summary>
    protected override void DoInitBind()
    {
        base.DoInitBind();
        Activate();
    }

    protected override void DoHandle(int currentGroupIndex)
    {
        if (currentGroupIndex >= 0 && currentGroupIndex < rules.Count) Install(rules[currentGroupIndex]);
    }

    protected abstract void Install(TRule rule);
}

/// <summary>The rewards of another bundle.</summary>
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

/// <summary>Another price of a factory.</summary>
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

/// <summary>The rule says whether the lesson of the workshop brings the material that it takes.</summary>
public sealed class SplitTestV2Handler_WorkshopTutorial : SplitTestV2Handler<TutorialSupport_GiftWorkshopResource, bool>
{
    protected override void Install(bool rule) => target.SetShouldAddResource(rule);
}
