using Engine;
using KZRA.Core.MVC;
using Varrow;

/// <summary>What players are compensated for. The numbers stand in save files.</summary>
public enum CompensationType
{
    None = 0,
    Xmas2021_Dazodi = 1,
    EventJoinError_January2023 = 2,
    RevertLTEOrderLogic_September2024 = 3,
    LagAndCrash_v011200_December2025 = 10,
}

/// <summary>An apology with a gift.</summary>
public sealed class CompensationData
{
    public List<IComposedReward> rewards = [];
    public string displayText = "";
    public CompensationType type;

    public Action<CompensationData>? onClaimPressed;

    /// <summary>Queues a popup that apologises and shows the rewards.</summary>
    public static void Queue(CompensationType type, IEnumerable<IComposedReward> rewards, Action<CompensationData> onClaimPressed) =>
        PopupQueuer.Instance.Queue(new PopupQueuer.Entry(typeof(CompensationPopup))
        {
            data = new CompensationData
            {
                type = type,
                displayText = T._("Compensation/We apologize"),
                rewards = [.. rewards],
                onClaimPressed = onClaimPressed,
            },
            outlastsTrips = true,
        });
}

public sealed class CompensationDataView : View<CompensationData>
{
    public RewardValueListView_001? rewards;

    public string? DisplayText => Data?.displayText;

    protected override void Follow(CompensationData data)
    {
        rewards.OrNull()?.SetRewards(data.rewards.Select(RewardValueListView_001.ToRewardValue));
        EndWith(() => rewards.OrNull()?.ClearViews());
    }
}

public sealed class CompensationPopup : MVCViewPopup<CompensationData>
{
    public void OnClaimPressed()
    {
        ViewData?.onClaimPressed?.Invoke(ViewData);
        OnCloseButtonClicked();
    }
}
