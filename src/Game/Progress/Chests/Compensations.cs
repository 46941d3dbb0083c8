using KZRA.Core.MVC;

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

    /// <summary>Gives the rewards.</summary>
    public Action<CompensationData>? onClaimPressed;
}

public sealed class CompensationDataView : View<CompensationData>
{
    public IReadOnlyList<IComposedReward>? Rewards => Data?.rewards;

    public string? DisplayText => Data?.displayText;
}
