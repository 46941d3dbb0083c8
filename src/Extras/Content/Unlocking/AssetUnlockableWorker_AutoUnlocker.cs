using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Unlocks something as soon as it can be unlocked.</summary>
public sealed class AssetUnlockableWorker_AutoUnlocker : AssetContentSaveless, IAssetContentWithLifecycleDependency
{
    [Needed] public AssetUnlockable unlockable = null!;

    /// <summary>Takes it back at the next start if the player no longer meets the condition.</summary>
    public bool lockWhenUnavailable;

    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() =>
        unlockable.availableCondition is { } condition ? [unlockable, condition] : [unlockable];

    protected override void DoResume()
    {
        base.DoResume();
        Listen(unlockable.IsAvailable, Work);
        Work();
    }

    private void Work()
    {
        if (unlockable.IsAvailable.Value) unlockable.SetUnlocked(true);
        if (lockWhenUnavailable && !unlockable.AvailableCondition.IsMet.Value) unlockable.SetUnlocked(false);
    }
}
