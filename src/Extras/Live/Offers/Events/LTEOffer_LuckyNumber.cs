using Engine;
using OstrelExtra.Composition;

/// <summary>Raises lucky numbers, and says by how much.</summary>
public sealed class LTEOffer_LuckyNumber : LTEOffer
{
    [Needed] public DoubleCSO goldMultiplier = null!, offlineDurationBonus = null!, rvRollsAdded = null!;
}
