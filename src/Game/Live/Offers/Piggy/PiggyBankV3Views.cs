using Varrow;

namespace PiggyBank_v3;

/// <summary>The pig of now, and how to break it.</summary>
public sealed class PiggyBankV3ManagerView : OfferView<PiggyBankV3Manager>
{
    public double Accumulated => Math.Floor(Data?.Accumulated ?? 0);

    public double Capacity => Data?.Capacity ?? 0;

    public float FillRatio => Capacity > 0 ? (float)((Data?.Accumulated ?? 0) / Capacity) : 0;

    public string Progress => IsFull ? T._("Piggy/Full") : $"{Accumulated} / {Capacity}";

    public bool IsFull => Data is { IsFull: true };

    public PiggyBankV3PigUnitConfig? Pig => Data?.CurrentPig;

    public CIAPTargetProduct? Product => Pig?.product;

    /// <summary>The pig would hold more if the player had bought off advertisements.</summary>
    public bool CanBeLarger => Pig?.capacityVip > Capacity;

    /// <summary>The full days that are left until the pig goes.</summary>
    public double DaysLeft => Math.Floor(((Data?.EndTime ?? 0) - GameplayStatics.CurrentTime) / TimeSpan.SecondsPerDay);
}

/// <summary>Closes when the pig is broken.</summary>
public sealed class PiggyBankV3Popup : MVCViewPopup<PiggyBankV3Manager>
{
    private int _broken;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (ViewData == null) return;
        _broken = ViewData.TotalBreakCount;
        Listen(ViewData.OnOfferChanged, CloseIfBroken);
    }

    private void CloseIfBroken()
    {
        if (ViewData?.TotalBreakCount != _broken) RequestDismiss();
    }
}
