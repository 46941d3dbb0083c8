using Engine;
using OstrelExtra.MonoAnim;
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

/// <summary>When the pig is bought, the mallet falls on it, its diamonds fly, and the next one is there.</summary>
public sealed class PiggyBankV3Popup : MVCViewPopup<PiggyBankV3Manager>
{
    private const int FlyingDiamonds = 12;

    /// <summary>Seconds until the mallet has hit, with a moment of stillness behind it.</summary>
    private const float TimeToBreak = 0.6f;

    [Needed] public Transform pig = null!;

    /// <summary>How the mallet falls, and how the next pig arrives.</summary>
    [Needed] public AMonoAnim blow = null!, arrival = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Listen(ViewData?.OnBreaking, Break);
    }

    private void Break()
    {
        View!.Freeze();
        BlockUIStatics.RegisterTemporaryInvisibleBlocker(this, TimeToBreak);
        blow.Run();
        Sequence? diamonds = CommonUI.Current?.SpawnFlyingGem(FlyingDiamonds, pig.Position, wait: true);
        Executor.Instance.Delay(TimeToBreak, () =>
        {
            diamonds?.IsPaused = false;
            if (ViewData == null) return;
            View.Setup(ViewData);
            arrival.Run();
        });
    }
}
