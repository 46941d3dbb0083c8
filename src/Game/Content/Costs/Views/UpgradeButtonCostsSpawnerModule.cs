using BrackwenTreeSystem;
using Engine;
using OstrelExtra.Composition;

namespace SmartSpawner;

/// <summary>Shows each cost on a button in the way of its kind.</summary>
public sealed class UpgradeButtonCostsSpawnerModule : AuthoredAsset, ISpawnerTargetProvider
{
    public CurrencyCostCSOView? currencyCostView;

    /// <summary>The template for a price in cards of a tree kind.</summary>
    public TreeKindSelfCardCostView? treeKindSelfCardCostView;

    /// <summary>For all others.</summary>
    public ACostCSOView? defaultCostView;

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => true;

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => data switch
    {
        CurrencyCostCSO => currencyCostView,
        TreeKindSelfCardCost => treeKindSelfCardCostView,
        ACostCSO => defaultCostView,
        _ => null,
    };
}
