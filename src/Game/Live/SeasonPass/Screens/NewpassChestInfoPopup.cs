using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

/// <summary>What a season's parcel can hold just now.</summary>
public sealed class NewpassChestInfoPopup : MVCViewPopup<ChestCSO>
{
    public static void Open()
    {
        if (RewardTypeUtils.GetNewChest(RewardType.NewpassChest, World.Main) is { } chest) PopupController.Open<NewpassChestInfoPopup>(chest);
    }
}

/// <summary>Shows which managers' cards can be in a chest, and how likely each is.</summary>
public sealed class NewpassChestView : View<ChestCSO>
{
    public ChestVisualConfigCSO? Look => Data?.VisualConfig;

    public IReadOnlyList<ChestRewardGeneratorCSO_Newpass.ManagerProbability>? Chances =>
        (Data?.RewardGenerator as ChestRewardGeneratorCSO_Newpass)?.GetChances(Data!);
}
