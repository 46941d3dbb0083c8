using KZRA.Core.MVC;

/// <summary>Shows several rewards of a kind as one.</summary>
public class SummarizedRewardCSOView : View<IEnumerable<IComposedReward>>
{
    public IComposedReward? FirstReward => Data?.FirstOrDefault();

    public virtual double TotalAmount => Data?.Sum(static reward => reward.GetAmount()) ?? 0;

    public virtual string? FullName => FirstReward?.GetFullNameWithAmount(TotalAmount);

    public string RewardName => FirstReward?.PreviewReward.DisplayName ?? "";

    /// <summary>The first one whose cards are among them.</summary>
    public Supervisor? FirstFoundSupervisor => Data?.Select(static reward => reward.PreviewReward.Supervisor).FirstOrDefault(static whose => whose != null);
}

/// <summary>Jumps in time are counted: their hours say nothing together.</summary>
public sealed class SummarizedRewardCSOView_PremiumInfo : SummarizedRewardCSOView
{
    public override double TotalAmount => Data?.Sum(static reward => reward.Type == RewardType.TimeTravel ? 1 : reward.GetAmount()) ?? 0;

    public override string? FullName => FirstReward?.Type == RewardType.TimeTravel ? $"x{TotalAmount}" : base.FullName;
}
