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
}
