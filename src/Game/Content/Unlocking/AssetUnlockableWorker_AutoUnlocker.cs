using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Unlocks something as soon as it can be unlocked.</summary>
public sealed class AssetUnlockableWorker_AutoUnlocker : AssetContentSaveless
{
    [Needed] public AssetUnlockable unlockable = null!;

    /// <summary>Takes it back at the next start if the player no longer meets the condition.</summary>
    public bool lockWhenUnavailable;

    protected override void DoBegin()
    {
        base.DoBegin();
        Follow();
    }

    protected override void DoBeforeRedata()
    {
        base.DoBeforeRedata();
        unlockable.IsAvailable.OnValueChanged -= Work;
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        Follow();
    }

    protected override void DoStop()
    {
        base.DoStop();
        unlockable.IsAvailable.OnValueChanged -= Work;
    }

    private void Follow()
    {
        unlockable.IsAvailable.OnValueChanged += Work;
        Work(unlockable.IsAvailable);
    }

    private void Work(IBool isAvailable)
    {
        if (isAvailable.Value) unlockable.SetUnlocked(true);
        if (lockWhenUnavailable && !unlockable.AvailableCondition.IsMet.Value) unlockable.SetUnlocked(false);
    }
}
