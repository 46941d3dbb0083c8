using Engine;
using GameFrameworkV1;

namespace SupervisorV2;

/// <summary>The manager's cards and levels.</summary>
[DeclaredOnly]
public sealed class SupervisorGrowthModule
{
    public ILevelable? Levelable => null;

    public IUnlockable? Unlockable => null;

    public ISpendablesConsumer? UnlockConsumer => null;

    public IResource? CardResource => null;

    /// <summary>0 while the manager is locked, then from 1.</summary>
    public INumber ActualLevel => ConstantNumber.Get(0);
}
