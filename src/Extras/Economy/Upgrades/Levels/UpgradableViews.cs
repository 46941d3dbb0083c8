/*
 * Exposes an upgradable, or a single level of one, through properties that read Data at each
 * access, so no copy of a level is kept here. The upgradable's view subscribes in Follow and
 * answers each level change with TriggerChangedAll. The level views add no subscription of their
 * own.
 */
using GameFrameworkV1;
using KZRA.Core.MVC;

namespace Upgradable_v2;

/// <summary>Shows the level of an upgradable, and buys the next one.</summary>
public class IUpgradableView<TLevel> : View<IUpgradable<TLevel>> where TLevel : class, IUpgradableLevel
{
    public TLevel? NextLevel => Data?.NextLevel;

    public TLevel? CurrentLevel => Data?.CurrentLevel;

    public TLevel? FinalLevel => Data?.FinalLevel;

    public bool IsMaxLevel => Data?.IsMaxLevel ?? false;

    public void Upgrade() => Data?.Upgrade();

    protected override void Follow(IUpgradable<TLevel> data)
    {
        data.OnCurrentLevelChanged += OnLevelChanged;
        // The lambda holds the parameter and not Data, so the handler comes off the same instance
        // it was put on.
        EndWith(() => data.OnCurrentLevelChanged -= OnLevelChanged);
    }

    private void OnLevelChanged(IUpgradable<TLevel> upgradable) => TriggerChangedAll();
}

public class CommonUpgradableLevelView<TLevel> : View<TLevel> where TLevel : CommonUpgradableLevel
{
    public INumber? Value => Data?.Value;

    /// <summary>The level as players count it, from 1.</summary>
    public string LevelIndex => Data is { } level ? $"{level.LevelIndex + 1}" : "";

    public IReadOnlyList<ISpendable>? Costs => Data?.Costs;

    public IReadOnlyList<IConditionWithCheck>? Requirements => Data?.Requirements;

    public IBool? CanUpgrade => Data?.CanUpgrade;
}

public sealed class CommonUpgradableLevelView : CommonUpgradableLevelView<CommonUpgradableLevel>;
