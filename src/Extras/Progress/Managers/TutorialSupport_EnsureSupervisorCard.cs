using Engine;
using GameFrameworkV1;

/// <summary>Gives the player the cards for hiring or training a manager that a lesson asks for. Views call it.</summary>
public sealed class TutorialSupport_EnsureSupervisorCard : AuthoredAsset
{
    [Needed] public Supervisor supervisor = null!;
    public int targetLevel = 1;

    public void AddCardIfNeeded()
    {
        SupervisorV2.SupervisorGrowthModule growth = supervisor.GrowthModule;
        if (!growth.Unlockable.IsAvailable.Value) growth.ManuallyAvailable();
        int level = (int)growth.ActualLevel.Value;
        if (level >= targetLevel) return;
        double needed = level == 0 && !growth.Config.autoUnlockOnCard ? 1 : 0;
        for (int i = Math.Max(level, 1); i < targetLevel; i++) needed += growth.UpgradeCardCalculator.Calculate(i - 1);
        double missing = needed - growth.CardResource.Amount.Value;
        if (missing <= 0) return;
        using (new ResourceContextual.AllScope("tutorial", null)) growth.CardResource.AddAmount(missing);
    }
}
