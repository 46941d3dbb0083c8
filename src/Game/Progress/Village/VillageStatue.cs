using DynamicBonuses;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>The statue of the village. The player owns some of its looks and shows one of them on each island.</summary>
public sealed class VillageStatue : ComposedSO, ISheetDataProvider
{
    /// <summary>In the order in which they are shown.</summary>
    public List<VillageStatueVisual> visuals = [];

    [Reset] private string _activeVisualId = "";

    public CallbackList OnActiveVisualChanged { get; set; } = new();

    public CallbackList OnCollectorChanged { get; set; } = new();

    /// <summary>What the statue itself brings again and again, if anything.</summary>
    [field: Reset] public RewardCollector? CurrentCollector { get; private set; }

    public bool IsWaiting => CurrentCollector is { IsCollectable: true };

    public IReadOnlyList<VillageStatueVisual> Visuals => visuals;

    /// <summary>Null while the player owns none.</summary>
    public VillageStatueVisual? ActiveVisual => visuals.Find(look => look.ID == _activeVisualId) ?? FirstOwned;

    ISheetDataProvider ISheetDataProvider.FinalProvider => this;

    public ISheetData SheetData => field ??= new VillageStatueSheetData(this);

    private VillageStatueVisual? FirstOwned => visuals.Find(static look => look.IsAcquired);

    /// <summary>Shows another look. Without a name it is the first that the player owns.</summary>
    public void ChangeActiveStatue(string visualId)
    {
        _activeVisualId = visualId;
        OnActiveVisualChanged.Invoke();
        VillageStatueVisual? active = visualId == "" ? FirstOwned : visuals.Find(look => look.ID == visualId);
        foreach (VillageStatueVisual look in visuals) look.SetIsActivated(look == active);
    }

    public void ChangeActiveStatue(VillageStatueVisual visual) => ChangeActiveStatue(visual.ID);

    public void SetCollector(RewardCollector? collector)
    {
        CurrentCollector = collector;
        OnCollectorChanged.Invoke();
    }

    protected override IEnumerable<IComposable> GenerateChildren() => [.. visuals, .. base.GenerateChildren()];

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (VillageStatueVisual look in visuals) Listen(look.OnRequestActivate, ChangeActiveStatue);
    }
}

/// <summary>A look of the statue. All that the player owns help, one is shown.</summary>
public sealed class VillageStatueVisual : ComposedSO, IRewardTarget, IValueTrigger
{
    /// <summary>The name by which gifts ask for this look.</summary>
    public string rewardId = "";

    public ConfigBase config = new();

    /// <summary>What it raises while the player owns it.</summary>
    public List<ConstantBonusConfig> bonuses = [];

    private readonly List<IBonus> _bonuses = [];

    public enum Type { Normal = 0, Easter = 1, Halloween = 2, Xmas = 3 }

    public event Action<int, double>? ValueChanged;

    public CallbackList<VillageStatueVisual> OnAcquiredChanged { get; set; } = new();

    public CallbackList<VillageStatueVisual> OnIsActivatedChanged { get; set; } = new();

    public CallbackList<VillageStatueVisual> OnRequestActivate { get; set; } = new();

    /// <summary>The player wants to see it for a moment, also before they own it.</summary>
    public CallbackList<VillageStatueVisual> OnRequestPreview { get; set; } = new();

    IReadOnlyList<string> IValueTrigger.CategoryNames => ["Acquired"];

    public ConfigBase Config => config;

    public string DisplayName => T._(config.displayName);

    public string Description => T._(config.description);

    public Sprite? Icon => config.icon;

    public IReadOnlyList<IBonus> Bonuses => _bonuses;

    /// <summary>The player owns it.</summary>
    [field: Saved("IsAcquired")] public bool IsAcquired { get; private set; }

    /// <summary>The statue wears this look.</summary>
    [field: Saved("IsActivated")] public bool IsActivated { get; private set; }

    public void SetAcquired(bool isAcquired)
    {
        IsAcquired = isAcquired;
        Help();
        OnAcquiredChanged.Invoke(this);
        ValueChanged?.Invoke(0, isAcquired ? 1 : 0);
    }

    public void SetIsActivated(bool isActivated)
    {
        IsActivated = isActivated;
        OnIsActivatedChanged.Invoke(this);
    }

    /// <summary>Asks for this look, because the player wants to see it on the island.</summary>
    public void TriggerRequestActivate() => OnRequestActivate.Invoke(this);

    public double GetValue(int category) => category == 0 && IsAcquired ? 1 : 0;

    public string GetDescription(int category, double value) => $"{this.GetCategoryName(category)} {GetValue(category)}";

    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        if (IsAcquired) given.AddItemConversion(ItemConversion.Pay(ItemConversion.FromVillageStatue(this), "acquired_village_statue"));
        else SetAcquired(true);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _bonuses.AddRange(bonuses.Select(bonus => bonus.CreateBonus(this)));
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.VillageManager?.OnAvailableChanged, Help);
        SetAcquired(IsAcquired || config.preAcquired);
    }

    protected override void DoPause()
    {
        base.DoPause();
        foreach (IBonus bonus in _bonuses) bonus.Give(false);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        _bonuses.Clear();
    }

    /// <summary>Turns the statue's bonuses on once the player has the statue and the village is open.</summary>
    private void Help()
    {
        bool helps = IsAcquired && World.VillageManager is { IsAvailable: true };
        foreach (IBonus bonus in _bonuses) bonus.Give(helps);
    }

    public sealed class ConfigBase
    {
        [LocaleKey] public string displayName = "", description = "";
        public Sprite? icon;

        /// <summary>Every player owns the look from the beginning.</summary>
        public bool preAcquired;

        public Type type;
    }
}
