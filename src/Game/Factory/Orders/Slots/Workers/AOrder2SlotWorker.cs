using Engine;
using GameFrameworkV1;

namespace Brackwen.OrderFeature;

/// <summary>Sees to one thing about a place for orders. What a place does, its workers decide.</summary>
public abstract class AOrder2SlotWorker : AssetContentSaveless
{
    [Needed] public Order2Slot slot = null!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(slot.OnOrderChanged, OnOrderChanged);
        Listen(slot.OnOrderingStateChanged, Check);
        Listen(slot.Unlockable.IsUnlocked, Check);
        Check();
    }

    /// <summary>Called when something about the place has changed.</summary>
    protected abstract void Check();

    protected virtual void OnOrderChanged() => Check();
}
