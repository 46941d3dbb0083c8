using Engine;
using GameFrameworkV1;
using OstrelExtra;
using Varrow;

namespace GenericOffers;

/// <summary>Sells what is in the offer as another product, always or at times.</summary>
public interface IGenericOfferBehavior_DiscountTrigger
{
    IBool IsOnDiscount { get; }

    /// <summary>Takes the place of the offer's own while it is on discount.</summary>
    CIAPTargetProduct? DiscountProduct { get; }

    /// <summary>All products that can ever be sold in place of the offer's own.</summary>
    IEnumerable<CIAPTargetProduct> AllProducts { get; }
}

/// <summary>One discount after the other, each for a while. It goes on only while the offer is active.</summary>
public sealed class GenericOfferBehavior_DiscountTrigger : GenericOfferBehavior, IGenericOfferBehavior_DiscountTrigger
{
    private const float CheckInterval = 1;

    public sealed class Config
    {
        [Needed] public CIAPTargetProduct product = null!;

        /// <summary>Counted from the offer's beginning, or from the end of the discount before.</summary>
        public TimeSpanPicker waitingTime = 0;

        public TimeSpanPicker discountDuration = 0;
    }

    /// <summary>In the order in which they come. Each comes once.</summary>
    public List<Config> configs = [];

    [Saved("DiscountedTime")] private int _discountedTime;

    /// <summary>0 before the offer has begun for the first time.</summary>
    [SavedMoment("NextDiscountTriggerTime", WasLocal = true)] private double _nextDiscountTriggerTime;

    [SavedMoment("DiscountEndTime", WasLocal = true)] private double _discountEndTime;
    [Saved("IsOnDiscount")] private readonly BasicBool _isOnDiscount = new();

    public IBool IsOnDiscount => _isOnDiscount;

    /// <summary>The product of the next discount, even while one runs. Once the last discount has begun, it is that one's.</summary>
    public CIAPTargetProduct? DiscountProduct => Current?.product;

    public IEnumerable<CIAPTargetProduct> AllProducts => configs.Select(static config => config.product).Distinct();

    public double RemainingDiscountTime => _isOnDiscount.Value ? Math.Max(0, _discountEndTime - GameplayStatics.CurrentTime) : 0;

    private Config? Current => configs.ElementAtOrDefault(Math.Min(_discountedTime, configs.Count - 1));

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Offer.ActiveBehavior.OnActivated, Check);
        Listen(Updater.Every(CheckInterval), Check);
        Check();
    }

    private void Check()
    {
        // No price changes under the player's finger.
        if (Current is not { } config || !Offer.IsOffered || Offer.IsInHands) return;
        double now = GameplayStatics.CurrentTime;
        if (_nextDiscountTriggerTime == 0) _nextDiscountTriggerTime = now + config.waitingTime.Seconds;
        if (_isOnDiscount.Value && now >= _discountEndTime) _isOnDiscount.SetValue(false);
        if (_isOnDiscount.Value || _discountedTime >= configs.Count || now < _nextDiscountTriggerTime) return;
        _discountEndTime = now + config.discountDuration.Seconds;
        _discountedTime++;
        _nextDiscountTriggerTime = _discountEndTime + Current.waitingTime.Seconds;
        _isOnDiscount.SetValue(true);
    }
}

/// <summary>When the offer ends for the first time, it may be suggested once more.</summary>
public sealed class GenericOfferBehavior_LastChance : GenericOfferBehavior
{
    [Saved("IsLastChance")] private readonly BasicBool _isLastChance = new();
    [Saved("IsSuggestedLastChance")] private readonly BasicBool _isSuggestedLastChance = new();

    public IBool IsLastChance => _isLastChance;

    /// <summary>True from the beginning of the last chance on, and for good: there is no second one.</summary>
    public IBool IsSuggestedLastChance => _isSuggestedLastChance;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Offer.ActiveBehavior.OnDeactivated, Begin);
    }

    /// <summary>The player has seen it once more.</summary>
    internal void End() => _isLastChance.SetValue(false);

    private void Begin()
    {
        // The second end is that of the last chance itself.
        bool isFirst = !_isSuggestedLastChance.Value;
        _isSuggestedLastChance.SetValue(true);
        _isLastChance.SetValue(isFirst);
    }
}
