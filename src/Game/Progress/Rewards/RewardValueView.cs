using Engine;
using Items;
using Varrow;
using Varrow.Idle;

/// <summary>Shows a reward in lists and offers: what it is, and how much of it.</summary>
public sealed class RewardValueView : LifeCycleView<RewardValue>
{
    private static readonly IReadOnlySet<RewardType> Explained = new HashSet<RewardType>
        { RewardType.FreeChest, RewardType.PremiumChest, RewardType.BizChest, RewardType.WorkshopChest, RewardType.LegendaryCard };

    /// <summary>The amount of what is added to something stands with a plus.</summary>
    public bool hasPlus;

    private bool _showReached;
    private Sprite? _treeIcon;

    public RewardValue? Reward => Data;

    /// <summary>The player has got that far.</summary>
    public bool ShowReached
    {
        get => _showReached;
        set
        {
            _showReached = value;
            TriggerChangedAll();
        }
    }

    public bool HasSpecificSupervisor => Supervisor != null;
    public Supervisor? Supervisor => Reward?.Supervisor;
    public Blueprint? Blueprint => Reward?.Blueprint;

    /// <summary>The manager's name, or that of the kind of reward.</summary>
    public string RewardTypeDisplayName => Reward == null ? "" : ChestOpenScreen.GetDisplayName(Reward) ?? "";

    /// <summary>The picture of the kind of tree, else of the kind of reward.</summary>
    public Sprite? RewardTypeIcon => _treeIcon.OrNull() ?? Reward?.PreviewRewardData.Icon;
    public Sheet? RewardTypeTMPAsset => Info?.TmpSprite;

    /// <summary>The frame of things to wear, by how rare they are.</summary>
    public ShapeStyle? Frame => Reward?.Item?.Config.RarityConfig.Frame;

    /// <summary>The reward is the plan of a thing to wear.</summary>
    public bool IsPlan => Reward?.Item?.Config.GroupType == ItemGroupType.Blueprint;

    /// <summary>Time is counted in the time travels of the shop, if it has any.</summary>
    public double Amount => Travel() is { Which: not null, Count: var count } ? count : Reward?.Amount ?? 0;

    public TimeTravelData? TimeTravel => Travel().Which;

    public double TimeTravelAmount => Travel().Count;
    public bool IsCurrencyReward => Reward != null && RewardTypeUtils.IsCurrency(Reward.Type);

    /// <summary>Chests, cards and time are counted.</summary>
    public bool AmountHasX => Reward is { Type: >= RewardType.Chest and < (RewardType)50 };

    public bool HasInfo => Reward != null && Explained.Contains(Reward.Type);
    public bool ShowGenericAmount => IsCurrencyReward || Amount > 1;
    public string AmountString => (AmountHasX ? "x" : hasPlus ? "+" : "") + Amount.ToString("0.#");

    protected override void DoOnSetup()
    {
        _treeIcon = null;
        Data?.TreeKind?.VisualConfig.Supply_TreeIcon.SupplyAsync(true, ShowTree);
    }

    protected override void DoOnTearDown() => Data?.TreeKind?.VisualConfig.Supply_TreeIcon.WithdrawFromSupplyAsync(ShowTree);

    private void ShowTree(Sprite? icon)
    {
        _treeIcon = icon;
        TriggerChangedAll();
    }

    private (TimeTravelData? Which, double Count) Travel()
    {
        if (Reward is not { Type: RewardType.TimeTravel } reward) return default;
        TimeTravelData? which = RewardCommons.AmountToTimeTravel(World.Shown?.Shop?.TimeTravels, reward.Amount,
            out double count);
        return (which, count);
    }

    private GameConfig.RewardInfo? Info => Reward == null ? null : GameConfig.Instance.GetRewardInfo(Reward.Type);

    /// <summary>What there is to know about the manager whose cards they are.</summary>
    public void ShowSupervisorPopup() => Supervisor?.DisplayModule.OpenSupervisorPopup(showNavigation: false, preview: true);
}
