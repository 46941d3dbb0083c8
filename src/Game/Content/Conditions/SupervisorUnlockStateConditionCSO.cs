using Engine;
using GameFrameworkV1;
using KZRA.Core;

namespace OstrelExtra.Composition;

/// <summary>Whether the player has a manager, or could unlock one now.</summary>
public sealed class SupervisorUnlockStateConditionCSO : ACheckedConditionCSO
{
    [Needed] public Supervisor supervisor = null!;
    public Type type = Type.UnlockAvailability;

    private IBool? _isLocked, _finalBool;

    public enum Type
    {
        /// <summary>The manager is not hired yet, but the player may hire and can pay.</summary>
        UnlockAvailability = 1,
        UnlockedStatus = 2,
    }

    protected override IEnumerable<IReactive?> LiveSources => [_finalBool];

    protected override bool CalculateCondition() => _finalBool?.Value ?? false;

    protected override void DoBegin()
    {
        base.DoBegin();
        _finalBool = new CombinedBool(Context, LogicOperator.AND, CreateBools());
    }

    protected override void DoStop()
    {
        base.DoStop();
        _finalBool?.Dispose();
        _isLocked?.Dispose();
        _finalBool = _isLocked = null;
    }

    private IEnumerable<IBool> CreateBools()
    {
        SupervisorV2.SupervisorGrowthModule growth = supervisor.GrowthModule;
        IUnlockable unlockable = growth.Unlockable;
        if (type == Type.UnlockedStatus) return [unlockable.IsUnlocked];
        if (type != Type.UnlockAvailability) return [];
        _isLocked = new FlippedBool(Context, unlockable.IsUnlocked);
        return [unlockable.IsAvailable, growth.UnlockConsumer.CanSpendAll, _isLocked];
    }
}
