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
        if (_upgradable != null) _upgradable.OnCurrentLevelChanged -= Tell;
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

/// <summary>A number of whatever level is the current one.</summary>
public sealed class UpgradableExtractedNumber<TLevel> : StoredNumber where TLevel : IUpgradableLevel
{
    private readonly IUpgradable<TLevel> _upgradable;
    private readonly Func<IUpgradable<TLevel>, INumber> _extractNumber;
    private readonly BridgeNumber _current = new();

    public UpgradableExtractedNumber(IUpgradable<TLevel> upgradable, Func<IUpgradable<TLevel>, INumber> extractNumber)
    {
        (_upgradable, _extractNumber) = (upgradable, extractNumber);
        _current.OnValueChanged += () => Store(_current.Value);
        upgradable.OnCurrentLevelChanged += Extract;
        Extract(upgradable);
    }

    public override void Dispose()
    {
        _upgradable.OnCurrentLevelChanged -= Extract;
        _current.Disconnect();
    }

    private void Extract(IUpgradable<TLevel> upgradable) => _current.Connect(_extractNumber(upgradable));
}

/// <summary>A flag of whatever level is the current one.</summary>
public sealed class UpgradableExtractedBool<TLevel> : StoredBool where TLevel : IUpgradableLevel
{
    private readonly IUpgradable<TLevel> _upgradable;
    private readonly Func<IUpgradable<TLevel>, IBool> _extractBool;
    private readonly BridgeBool _current = new();

    public UpgradableExtractedBool(IUpgradable<TLevel> upgradable, Func<IUpgradable<TLevel>, IBool> extractBool)
    {
        (_upgradable, _extractBool) = (upgradable, extractBool);
        _current.OnValueChanged += () => Store(_current.Value);
        upgradable.OnCurrentLevelChanged += Extract;
        Extract(upgradable);
    }

    public override void Dispose()
    {
        _upgradable.OnCurrentLevelChanged -= Extract;
        _current.Disconnect();
    }

    private void Extract(IUpgradable<TLevel> upgradable) => _current.Connect(_extractBool(upgradable));
}
