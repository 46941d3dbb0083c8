using Brackwen.ExecutingFeature;
using Engine;
using OstrelExtra.Composition;
using Shop;

namespace Brackwen.RVOfferFeature;

/// <summary>No guest has been in the yard for a while, so that the last one is gone by now.</summary>
public sealed class RVOffer_NobodyIsThere : LookingBoolCSO
{
    public List<BoolCSO> guests = [];

    private const int LongEnough = 6;

    [Reset] private int _quietLooks;

    protected override bool Calculate()
    {
        _quietLooks = guests.Exists(static guest => guest.Value) ? 0 : _quietLooks + 1;
        return _quietLooks > LongEnough;
    }

    /// <summary>Looks again as soon as a guest comes, so that no second one comes meanwhile.</summary>
    protected override void Follow()
    {
        base.Follow();
        foreach (BoolCSO guest in guests) Listen(guest, Refresh);
    }
}

/// <summary>Counts what the player has had today.</summary>
public sealed class RVOfferExecutable_CountToday : AbstractAssetExecutable
{
    [Needed] public CommonDailyCountLimiterCSO limit = null!;

    protected override void DoExecute() => limit.IncreaseDailyCount(1);
}
