using Brackwen.WorldCamFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;
using Village.Island;

/// <summary>The village beside the factory: islands of houses that earn coins of their own.</summary>
[BeginsAfter(typeof(Island), typeof(VillageStatueVisual))]
public sealed partial class VillageManager : AssetContent, IAssetContentLegacy, IValueTrigger
{
    [Needed] public VillageParameters parameters = null!;

    /// <summary>What an older version sold here.</summary>
    public VillageShop? shop;

    /// <summary>In the order in which they open. The first one is there from the beginning.</summary>
    public List<Island> islands = [];

    /// <summary>The very first order for a house counts for this one, whatever was built.</summary>
    public VillageBuilding? firstBuilding;

    public WorldCamGroup? worldCamGroup;
    public VillageStatue? villageStatue;

    private VillageBuilding[]? _buildings;

    private enum Category
    {
        Available = 0,
        AllBuildingsMaxedLevel = 1,

        /// <summary>How many doors are open.</summary>
        Houses = 2,
    }

    public event Action<int, double>? ValueChanged;

    public CallbackList OnAvailableChanged { get; set; } = new();

    /// <summary>A house has opened, or can be opened now.</summary>
    public CallbackList OnBuildingUnlockChanged { get; set; } = new();

    /// <summary>All houses earn more or less than before.</summary>
    public CallbackList OnParameterChanged { get; set; } = new();

    public CallbackList OnCurrentIslandIndexChanged { get; set; } = new();

    public string Key => "VillageManager";

    string IAssetContentLegacy.LegacyContentId => Key;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Enum.GetNames<Category>();

    public VillageParameters Parameters => parameters;

    public VillageShop? Shop => shop;

    public IReadOnlyList<Island> Islands => islands;

    /// <summary>The houses of all islands.</summary>
    public IReadOnlyList<VillageBuilding> Buildings => _buildings ??= [.. islands.SelectMany(static island => island.Buildings)];

    public VillageBuilding? FirstBuilding => firstBuilding;

    public WorldCamGroup? WorldCamGroup => worldCamGroup;

    public VillageStatue? VillageStatue => villageStatue;

    /// <summary>A house was built. From then on there is a village for ever.</summary>
    [field: Saved("IsAvailable", Always = true)] public bool IsAvailable { get; private set; }

    /// <summary>The island on which the player looks, from 0. -1 before the game has begun.</summary>
    [field: Reset] public int CurrentIslandIndex { get; private set; } = -1;

    public Island? CurrentIsland => islands.ElementAtOrDefault(CurrentIslandIndex);

    /// <summary>The village is on the screen.</summary>
    public bool IsVisuallyActive { get; private set; }

    /// <summary>Goes to an island. What is none is ignored.</summary>
    public void SetIslandIndex(int index)
    {
        if (index == CurrentIslandIndex || islands.ElementAtOrDefault(index) is not { } next) return;
        CurrentIsland?.ToggleActive(false);
        CurrentIslandIndex = index;
        next.ToggleActive(true);
        RefreshNavigation();
        VillageStatue?.ChangeActiveStatue(next.SavedActiveStatueId);
        OnCurrentIslandIndexChanged.Invoke();
    }

    public void SetVisuallyActive(bool active) => IsVisuallyActive = active;

    /// <summary>Whether the house may count it. The very first one counts for <see cref="firstBuilding"/>.</summary>
    public bool BeforeChangeConstructedCount(VillageBuilding building, int change)
    {
        if (building == FirstBuilding || FirstBuilding is not { IsUnlocked: false } first || Buildings.Any(static house => house.CanUnlock)) return true;
        first.ChangeConstructedCount(change);
        return false;
    }

    public double GetValue(int category) => (Category)category switch
    {
        Category.Available => IsAvailable ? 1 : 0,
        Category.AllBuildingsMaxedLevel => Buildings.All(static house => house.MaxUpgraded) ? 1 : 0,
        Category.Houses => OpenHouses.Count(),
        _ => 0,
    };

    public string GetDescription(int category, double value) => $"{this.GetCategoryName(category)} {GetValue(category)}";

    protected override void DoInitBind()
    {
        base.DoInitBind();
        for (int i = 0; i < islands.Count; i++) islands[i].Index = i;
        foreach (VillageBuilding house in Buildings) house.VillageManager = this;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        parameters.ExternalRequestSetup();
        parameters.Prefix("Village", propertyOnly: false);
        parameters.OfflineLimitBase.Value = offlineLimit;
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        parameters.Activate(true);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(parameters.FinalCoinMultiplier, OnParameterChanged.Invoke);
        Listen(VillageStatue?.OnActiveVisualChanged, KeepStatue);
        foreach (VillageBuilding house in Buildings)
        {
            Listen(house.OnUnlockChanged, OnHouseOpened);
            Listen(house.OnUpgraded, () => TellOf(Category.AllBuildingsMaxedLevel));
        }
        SetIslandIndex(0);
        TryAvailable();
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        if (LastActiveTime < 1) UpdateLastActiveTime();
    }

    private void TryAvailable()
    {
        if (Buildings.Any(static house => house.IsUnlocked || house.CanUnlock)) ManuallySetAvailable();
    }

    /// <summary>Opens the village, whatever there is to build.</summary>
    public void ManuallySetAvailable()
    {
        if (IsAvailable) return;
        IsAvailable = true;
        OnAvailableChanged.Invoke();
        TellOf(Category.Available);
    }

    /// <summary>Leads from one open house of the island to the next.</summary>
    private void RefreshNavigation()
    {
        VillageBuilding? previous = null;
        foreach (VillageBuilding house in (CurrentIsland?.Buildings ?? []).OrderBy(static house => house.navigationIndex))
        {
            (house.PrevBuilding, house.NextBuilding) = (null, null);
            if (!house.IsUnlocked) continue;
            house.PrevBuilding = previous;
            previous?.NextBuilding = house;
            previous = house;
        }
    }

    /// <summary>Each island has its own look.</summary>
    private void KeepStatue() => CurrentIsland?.SavedActiveStatueId = VillageStatue?.ActiveVisual?.ID ?? "";

    private void OnHouseOpened()
    {
        RefreshNavigation();
        OnBuildingUnlockChanged.Invoke();
        TellOf(Category.Houses);
        TryAvailable();
    }

    private void TellOf(Category category) => ValueChanged?.Invoke((int)category, GetValue((int)category));
}
