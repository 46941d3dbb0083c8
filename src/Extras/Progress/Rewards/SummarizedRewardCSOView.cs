using KZRA.Core.MVC;

/// <summary>Shows several rewards of a kind as one.</summary>
public sealed class SummarizedRewardCSOView : View<IEnumerable<IComposedReward>>
{
    public IComposedReward? FirstReward => Data?.FirstOrDefault();

    public double TotalAmount => Data?.Sum(static reward => reward.GetAmount()) ?? 0;

    public string? FullName => FirstReward?.GetFullNameWithAmount(TotalAmount);

    public string RewardName => FirstReward?.PreviewReward.DisplayName ?? "";

    /// <summary>The first one whose cards are among them.</summary>
    public Supervisor? FirstFoundSupervisor => Data?.Select(static reward => reward.PreviewReward.Supervisor).FirstOrDefault(static whose => whose != null);
}
