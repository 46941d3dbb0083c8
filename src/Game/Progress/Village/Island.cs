using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow;
using Varrow.Idle;

namespace Village.Island;

/// <summary>Part of a village. The player unlocks one after the other.</summary>
[BeginsAfter(typeof(ScriptableCondition), typeof(VillageBuilding))]
public sealed class Island : AssetContent, IValueTrigger
{
    private const float NoticeInterval = 1;

    [Needed] public IslandParameters parameters = null!;
    public Sprite? icon;
    [LocaleKey] public string displayNameKey = "";
    public CurrencyAmount unlockCost = new(Currency.VillageCoin, 0);

    /// <summary>Before it is met the island can't be had for money either.</summary>
    public ScriptableCondition? availableCondition;

    /// <summary>In the order of their plots.</summary>
    public List<VillageBuilding> buildings = [];

    /// <summary>How many houses here must be open before the next island can be unlocked.</summary>
    public int buildingsNumToUnlockNextIsland;

    private bool _wasAffordable;

    private enum Category
    {
        AllBuildingsUnlocked = 0,
        Unlocked = 1,
    }

    public event Action<int, double>? ValueChanged;

    public CallbackList OnUnlockChanged { get; set; } = new();

    /// <summary>Whether it can be unlocked, is looked at, or has something to do.</summary>
    public CallbackList OnStatusChanged { get; set; } = new();

    IReadOnlyList<string> IValueTrigger.CategoryNames => Enum.GetNames<Category>();

    /// <summary>The island's place among the others, from 0.</summary>
    public int Index { get; internal set; }

    public string Key => Name;

    public string DisplayName => T._(displayNameKey);

    public Sprite? Icon => icon;

    public IslandParameters Parameters => parameters;

    public CurrencyAmount UnlockCost => unlockCost;

    public ScriptableCondition? AvailableCondition => availableCondition;

    public IReadOnlyList<VillageBuilding> Buildings => buildings;

    public int BuildingsNumToUnlockNextIsland => buildingsNumToUnlockNextIsland;

    /// <summary>How many houses here the player has opened.</summary>
    public int OpenDoors => buildings.Count(static house => house.IsUnlocked);

    public VillageManager? VillageManager => World.VillageManager;

    /// <summary>The look that the statue has here.</summary>
    [field: Saved("ActiveStatusId", Always = true)] public string SavedActiveStatueId { get; internal set; } = "";

    [field: Saved("IsUnlocked", Always = true)] public bool IsUnlocked { get; private set; }

    /// <summary>The player looks at the island.</summary>
    [field: Reset] public bool IsActive { get; private set; }

    /// <summary>Something here waits for the player.</summary>
    [field: Reset] public bool HasNoti { get; private set; }

    public bool IsAvailable => IsUnlocked || AvailableCondition?.Meets != false;

    public bool IsEnoughCurrency => World.GetCurrency(unlockCost.currency) >= unlockCost.amount;

    public bool CanUnlocked => IsAvailable && IsEnoughCurrency;

    /// <summary>Pays for it, if that is possible.</summary>
    public void TryUnlock()
    {
        if (IsUnlocked || !CanUnlocked) return;
        string item = $"unlock_village{Index + 1}";
        using (new ResourceContextual.AllScope(item, item)) World.SpendCurrency(unlockCost.currency, unlockCost.amount);
        TryUnlockFree();
    }

    public void TryUnlockFree()
    {
        if (IsUnlocked) return;
        IsUnlocked = true;
        OnUnlockChanged.Invoke();
        TellOf(Category.Unlocked);
    }

    /// <summary>Takes the player there.</summary>
    public void Visit() => VillageManager?.SetIslandIndex(Index);

    public void UpdateNotification()
    {
        bool hasNoti = VillageManager?.VillageStatue is { IsWaiting: true } || buildings.Exists(static house => house.HasNoti);
        if (hasNoti == HasNoti) return;
        HasNoti = hasNoti;
        OnStatusChanged.Invoke();
    }

    public double GetValue(int category) => (Category)category switch
    {
        Category.AllBuildingsUnlocked => OpenDoors >= buildingsNumToUnlockNextIsland ? 1 : 0,
        Category.Unlocked => IsUnlocked ? 1 : 0,
        _ => 0,
    };

    public string GetDescription(int category, double value) => $"{this.GetCategoryName(category)} {GetValue(category)}";

    internal void ToggleActive(bool active)
    {
        IsActive = active;
        OnStatusChanged.Invoke();
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        foreach (VillageBuilding house in buildings) house.Island = this;
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        parameters.Activate(true);
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryUnlock();
        _wasAffordable = IsEnoughCurrency;
        Listen(AvailableCondition?.Changed, OnStatusChanged.Invoke);
        Listen(World.AmountOf(unlockCost.currency), OnMoneyChanged);
        foreach (VillageBuilding house in buildings) Listen(house.OnUnlockChanged, () => TellOf(Category.AllBuildingsUnlocked));
        Listen(Updater.Every(NoticeInterval), UpdateNotification);
    }

    private void OnMoneyChanged()
    {
        if (IsUnlocked || _wasAffordable == IsEnoughCurrency) return;
        _wasAffordable = !_wasAffordable;
        OnStatusChanged.Invoke();
    }

    private void TellOf(Category category) => ValueChanged?.Invoke((int)category, GetValue((int)category));
}
