using Engine;
using GameFrameworkV1;
using Varrow;

namespace Upgradable_v2;

/// <summary>Conditions can watch the level. Its owner says whose.</summary>
public sealed class UpgradableValueTrigger : AuthoredAsset, IValueTrigger
{
    private const int LevelCategory = 0, ValueCategory = 1;

    private static readonly string[] Categories = ["Level", "Value"];

    public string displayName = "";

    private IUpgradable<IUpgradableLevel_WithValue>? _upgradable;

    public event Action<int, double>? ValueChanged;

    public IReadOnlyList<string> CategoryNames => Categories;

    public void Init(IUpgradable<IUpgradableLevel_WithValue> upgradable) => _upgradable = upgradable;

    public void Setup()
    {
        if (_upgradable == null) return;
        _upgradable.OnCurrentLevelChanged -= Tell;
        _upgradable.OnCurrentLevelChanged += Tell;
        Tell(_upgradable);
    }

    public void TearDown()
    {
        _upgradable?.OnCurrentLevelChanged -= Tell;
    }

    /// <summary>-1 if there is none.</summary>
    public double GetValue(int category) => (category, _upgradable?.CurrentLevel) switch
    {
        (LevelCategory, { } level) => level.LevelIndex + 1,
        (ValueCategory, { } level) => level.Value.Value,
        _ => -1,
    };

    public string GetDescription(int category, double value) => category switch
    {
        LevelCategory => $"{displayName} Level {value}",
        ValueCategory => $"{value} of {displayName}",
        _ => "",
    };

    public (bool, string) Validate(int category, double value)
    {
        if (_upgradable is not { LevelProvider: { } levels }) return (true, "");
        switch (category)
        {
            case LevelCategory:
                (int first, int last) = (levels.StartLevelIndex + 1, levels.MaxLevelIndex + 1);
                return (first <= value && value <= last, $"Level must be in [{first}, {last}]");
            case ValueCategory:
                using (IUpgradableLevel_WithValue start = levels.ProvideLevelObject(levels.StartLevelIndex))
                    return (start.Value.Value <= value && value <= _upgradable.FinalLevel?.Value.Value, "Value is not in valid range");
            default:
                return (false, "Invalid category");
        }
    }

    private void Tell(IUpgradable<IUpgradableLevel_WithValue> upgradable) => ValueChanged?.Invoke(LevelCategory, GetValue(LevelCategory));
}

/// <summary>Something of whatever level is the current one.</summary>
public abstract class UpgradableExtractedValue<TLevel, T> : StoredValue<T?> where TLevel : IUpgradableLevel
{
    private readonly IUpgradable<TLevel> _upgradable;
    private readonly Func<IUpgradable<TLevel>, IReactive<T?>> _extract;
    private readonly BridgeValue<T> _current = new();

    protected UpgradableExtractedValue(IUpgradable<TLevel> upgradable, Func<IUpgradable<TLevel>, IReactive<T?>> extract) : base(default)
    {
        (_upgradable, _extract) = (upgradable, extract);
        _current.OnValueChanged += () => Store(_current.Value);
        upgradable.OnCurrentLevelChanged += Extract;
        Extract(upgradable);
    }

    public override void Dispose()
    {
        _upgradable.OnCurrentLevelChanged -= Extract;
        _current.Disconnect();
    }

    private void Extract(IUpgradable<TLevel> upgradable) => _current.Connect(_extract(upgradable));
}

public sealed class UpgradableExtractedNumber<TLevel>(IUpgradable<TLevel> upgradable, Func<IUpgradable<TLevel>, INumber> extractNumber)
    : UpgradableExtractedValue<TLevel, double>(upgradable, extractNumber), INumber where TLevel : IUpgradableLevel;

public sealed class UpgradableExtractedBool<TLevel>(IUpgradable<TLevel> upgradable, Func<IUpgradable<TLevel>, IBool> extractBool)
    : UpgradableExtractedValue<TLevel, bool>(upgradable, extractBool), IBool where TLevel : IUpgradableLevel;
