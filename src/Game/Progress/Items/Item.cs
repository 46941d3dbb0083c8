using DynamicBonuses;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

namespace Items;

/// <summary>Something to wear that the player owns. It grows with what it is fed, and raises values while it is worn.</summary>
public sealed class Item(string id, ItemSystem system, ItemConfig config) : SavedRecord, IDataPersistent, IBonusSource, IRewardTarget
{
    internal const string ConfigKey = "Config";

    private IReadOnlyList<ItemCurrentLevelBonus>? _currentLevelBonuses;

    /// <summary>Raised when the level has changed, or only the experience.</summary>
    public CallbackList<Item> OnLevelChanged { get; set; } = new();

    public string ID => id;

    public ItemSystem System => system;

    public ItemConfig Config => config;

    /// <summary>Counted from 1.</summary>
    [field: Saved("Level", Always = true)] public int Level { get; private set; } = 1;

    /// <summary>The experience on the way to the next level.</summary>
    [field: Saved("CurrentXP")] public double CurrentXP { get; private set; }

    /// <summary>All experience that the thing was ever given.</summary>
    [field: Saved("AddedXP")] public double AddedXP { get; private set; }

    public bool IsMaxLevel => Level >= config.LevelConfig.LevelMax;

    /// <summary>The bonuses at the item's present level. They take effect while the item is worn.</summary>
    public IReadOnlyList<ItemCurrentLevelBonus> CurrentLevelBonuses =>
        _currentLevelBonuses ??= [.. config.Bonuses.Select(entry => new ItemCurrentLevelBonus(this, entry))];

    string IDataPersistent.Key => id;

    object IBonusSource.SourceObject => this;

    World? IRewardTarget.World => system.World;

    string? IRewardTarget.DisplayName => config.VisualConfig.DisplayName;

    Sprite? IRewardTarget.Icon => config.VisualConfig.Icon;

    public override string ToString() => $"{config} {id}";

    /// <summary>What another item gains from it.</summary>
    public double GetXP() => MathF.Ceiling((float)(config.LevelConfig.BaseXP + config.LevelConfig.keptXP * AddedXP));

    /// <summary>The level that the item would reach with more experience, and the experience that would be left.</summary>
    public (int Level, double XP) GetProgress(double addXP)
    {
        (int level, double xp) = (Level, CurrentXP + addXP);
        while (level < config.LevelConfig.LevelMax && xp > 0 && config.LevelConfig.GetLevelUpXP(level) is var needed && xp >= needed)
        {
            xp -= needed;
            level++;
        }
        return (level, xp);
    }

    public void AddXP(double xp)
    {
        if (xp <= 0) return;
        AddedXP += xp;
        SetProgress(GetProgress(xp));
    }

    public void DebugSetLevel(int level) => SetProgress((Math.Clamp(level, 1, config.LevelConfig.LevelMax), 0));

    private void SetProgress((int Level, double XP) progress)
    {
        (Level, CurrentXP) = progress;
        foreach (ItemCurrentLevelBonus bonus in _currentLevelBonuses ?? []) bonus.Refresh();
        OnLevelChanged.Invoke(this);
    }

    /// <summary>Takes the thing out of the game, because it is used up.</summary>
    public void Destroy() => system.DeleteItem(this);

    string IBonusSource.GetDebugName() => "Item_" + id;

    public override void SavePersistentData(PersistentData data)
    {
        base.SavePersistentData(data);
        data.Set(ConfigKey, config.ID);
    }
}

/// <summary>One value that an item raises.</summary>
public sealed class ItemCurrentLevelBonus : Reactive<double>, IBonus
{
    private readonly Item _item;
    private readonly BonusConfigEntry _config;
    private readonly BasicNumber _next = new();
    private readonly BasicBool _hasNext = new();

    public ItemCurrentLevelBonus(Item item, BonusConfigEntry config)
    {
        (_item, _config) = (item, config);
        BonusExtras = [new BonusExtra_NextBonusValueProvider(_next, _hasNext)];
        Refresh();
    }

    public IBonusSource Source => _item;

    public BonusEndpoint BonusEndpoint => _config.EndPoint;

    public IReadOnlyList<IBonusExtra> BonusExtras { get; }

    public override double Value => _config.GetValue(_item.Level);

    internal void Refresh()
    {
        _hasNext.SetValue(!_item.IsMaxLevel);
        _next.SetValue(_config.GetValue(_item.IsMaxLevel ? _item.Level : _item.Level + 1));
        InvokeValueChanged();
    }
}
