using Engine;

namespace Varrow.Idle;

[DeclaredOnly]
public sealed class FactoryParameters : Parameters
{
    /// <summary>Earned in a second by all machines, without the boosts of rewarded videos.</summary>
    public AbstractEvaluator? ProcessEarningNoRV => null;

    public IParameter? OfflineFactor => null;

    public IParameter? OfflineDurationBase => null;

    public IParameter? OfflineDurationMax => null;

    /// <summary>Earned in a second while the player is away.</summary>
    public IParameter? OfflineFormula => null;

    public IParameter? AdFree => null;
}
