using GameFrameworkV1;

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
