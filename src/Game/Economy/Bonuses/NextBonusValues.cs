using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace DynamicBonuses;

/// <summary>What the bonus will be one level later.</summary>
public interface IBonusExtra_NextBonusValueProvider : IBonusExtra
{
    INumber NextBonusValue { get; }

    /// <summary>Whether there is a next level.</summary>
    IBool HasNextBonusValue { get; }
}

public sealed class BonusExtra_NextBonusValueProvider(INumber nextBonusValue, IBool hasNextBonusValue) : IBonusExtra_NextBonusValueProvider
{
    public INumber NextBonusValue => nextBonusValue;

    public IBool HasNextBonusValue => hasNextBonusValue;
}

/// <summary>An extra that authors give to a bonus.</summary>
public abstract class BonusExtraSO : AssetContentSaveless, IBonusExtra;

public sealed class BonusExtraSO_NextBonusValueProvider_ByLeveledDoubleCSO : BonusExtraSO, IBonusExtra_NextBonusValueProvider
{
    [Needed] public LeveledDoubleCSO leveledDoubleCSO = null!;

    private readonly BasicNumber _nextLevelValue = new();
    private readonly BasicBool _hasNextLevel = new(true);

    public INumber NextBonusValue => _nextLevelValue;

    public IBool HasNextBonusValue => _hasNextLevel;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(leveledDoubleCSO.Level, Refresh);
        Refresh();
    }

    private void Refresh()
    {
        _hasNextLevel.SetValue(!leveledDoubleCSO.GetIsMaxedLevel());
        _nextLevelValue.SetValue(leveledDoubleCSO.GetOffsetLevelValue(_hasNextLevel.Value ? 1 : 0));
    }
}
