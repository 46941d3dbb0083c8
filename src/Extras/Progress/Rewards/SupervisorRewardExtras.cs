using Engine;
using KZRA.Core;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>Cards of this manager.</summary>
public class RewardCSOExtra_Supervisor : ARewardCSOExtra
{
    public Supervisor? supervisor;

    public virtual Supervisor? Supervisor => supervisor;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d) => d.Supervisor = Supervisor;
}

/// <summary>Each run of the season pass above it has the cards of another manager.</summary>
public sealed class RewardCSOExtra_NewpassSupervisorRotation : RewardCSOExtra_Supervisor
{
    public List<Supervisor> supervisors = [];

    public override Supervisor? Supervisor => supervisors.GetRepeat((FindNearestParent<Newpass>()?.Iteration ?? 1) - 1);
}

/// <summary>Chance names a manager when the cards are given; before that nobody knows.</summary>
public abstract class RewardCSOExtra_DrawnSupervisor : ARewardCSOExtra
{
    public sealed override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d)
    {
        if (!isPreview) d.Supervisor = Draw();
    }

    /// <summary>Null if there is nobody: then the kind of reward decides.</summary>
    protected virtual Supervisor? Draw() => Candidates.Where(RewardCommons.IsAvailable).ToList().GetRandom();

    protected abstract IEnumerable<Supervisor> Candidates { get; }
}

/// <summary>Cards of a manager who looks after a machine.</summary>
public sealed class RewardCSOExtra_ProductionSupervisor : RewardCSOExtra_DrawnSupervisor
{
    /// <summary>While it is met, nobody else is drawn, whether the player can hire them or not.</summary>
    public BoolCSO? condition;

    public Supervisor? supervisor;

    protected override IEnumerable<Supervisor> Candidates => World.SupervisorManager.TechSupervisors;

    protected override Supervisor? Draw() => condition?.Value == true ? supervisor : base.Draw();
}

/// <summary>Draws a manager of the sales or, once the workshop is open, of the sales or the workshop.</summary>
public sealed class RewardCSOExtra_SaleOrWSSupervisor : RewardCSOExtra_DrawnSupervisor
{
    protected override IEnumerable<Supervisor> Candidates
    {
        get
        {
            SupervisorManager all = World.SupervisorManager;
            return World.ConstructionManager?.SiteModule.IsOperating == true ? [.. all.ConstructionSupervisors, .. all.SaleSupervisors] : all.SaleSupervisors;
        }
    }
}

/// <summary>Draws a manager whose cards could be in a free chest of the world that the player sees.</summary>
public sealed class RewardCSOExtra_FreeChestSupervisor : RewardCSOExtra_DrawnSupervisor
{
    protected override IEnumerable<Supervisor> Candidates => ManagerCardsGenerator.GetSupervisors(World.Shown, ChestType.Free);
}

/// <summary>Sets a certain manager while a condition is met. Otherwise the choice of the extra above it stays.</summary>
public sealed class RewardCSOExtra_ConditionSpecificSupervisor : ARewardCSOExtra
{
    [Needed] public BoolCSO condition = null!;
    [Needed] public Supervisor supervisor = null!;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d)
    {
        if (!isPreview && condition.Value) d.Supervisor = supervisor;
    }

    protected override void OnParentSet() => AssertParentType<ARewardCSOExtra>(out _);
}
