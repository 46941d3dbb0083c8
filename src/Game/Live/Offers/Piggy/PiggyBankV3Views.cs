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

    public Sprite? BigPicture => Pig?.bigIcon ?? Data?.picture;

    public bool IsLarger => Pig?.capacityMult > 1;

    /// <summary>The pig would hold more if the player had bought off advertisements.</summary>
    public bool CanBeLarger => Pig?.capacityVip > Capacity;

    /// <summary>The full days that are left until the pig goes.</summary>
    public double DaysLeft => Math.Floor(((Data?.EndTime ?? 0) - GameplayStatics.CurrentTime) / TimeSpan.SecondsPerDay);
}

/// <summary>The way to the pig. What it has got flies there as soon as the player sees the world, and is counted.</summary>
public sealed class PiggyBankV3ViewButton : OfferView<PiggyBankV3Manager>
{
    private const int MostFlying = 20;
    private const float Spread = 250;

    // In seconds. Behind a popup the button needs some time to come back.
    private const float Calm = 0.25f, LongestWay = 2, CountTime = 1.5f, ReadingTime = 1.5f;

    [Needed] public Transform flyingTarget = null!;

    /// <summary>Speaks of the pig.</summary>
    public TutorialPhaseView? lesson;

    /// <summary>Shares the button.</summary>
    public OffersSectionView? others;

    private float _calm;

    /// <summary>What the player has seen arrive.</summary>
    public double AccumulatedDiamond_Delayed { get; private set; }

    /// <summary>Diamonds are on their way, or have just been counted.</summary>
    public bool IsFed { get; private set; }

    public string Progress => $"{Math.Floor(AccumulatedDiamond_Delayed)} / {Data?.Capacity}";

    private static bool SeesWorld => !AbstractPopupController.IsAnyShowing && SheetController.Instance is not { Showing: true }
        && GameplayVariables.Instance.GetCurrentCameraMode() == CameraMode.World;

    /// <summary>Leads to the pig while the button is the pig's, or the player hears of it just now.</summary>
    public void Press()
    {
        bool isExplained = lesson is { IsShowing: true, Data: { } told } && TutorialView.Speaks(told);
        if (isExplained) lesson!.CompletePhase();
        if (IsOffered && (IsFed || isExplained)) Open();
        else others?.OpenShop();
    }

    protected override void Follow(PiggyBankV3Manager data)
    {
        base.Follow(data);
        (AccumulatedDiamond_Delayed, IsFed) = (data.Accumulated, false);
        EndWith(() => Tweens.Kill(this));
    }

    protected override void OnUpdate()
    {
        _calm = SeesWorld ? _calm + FrameTime.RealStep : 0;
        if (Data is not { } pig || IsFed) return;
        // Another one begins empty, and nobody counts where there is no button.
        bool isSeen = flyingTarget.Object.ActiveInScene;
        if (AccumulatedDiamond_Delayed > pig.Accumulated || (!isSeen && _calm > LongestWay)) AccumulatedDiamond_Delayed = pig.Accumulated;
        if (isSeen && _calm >= Calm && AccumulatedDiamond_Delayed < pig.Accumulated) Feed(pig);
    }

    private void Feed(PiggyBankV3Manager pig)
    {
        if (CommonUI.Current is not { } ui || GetInParents<UiCanvas>()?.UiRect is not { } screen) return;
        IsFed = true;
        TriggerChangedAll();
        int count = (int)Math.Clamp(pig.Accumulated - AccumulatedDiamond_Delayed, 1, MostFlying);
        ui.SpawnFlyingGem(count, screen.PointToWorld(screen.Rect.Center), Spread, targetPosition: flyingTarget.Position, onReached: () => Count(pig));
    }

    private void Count(PiggyBankV3Manager pig)
    {
        if (Data != pig) return;
        double seen = AccumulatedDiamond_Delayed;
        Tween.Sequence().Id(this).Link(Object).Append(Tween.Number(0, 1, CountTime, part =>
        {
            AccumulatedDiamond_Delayed = seen + (pig.Accumulated - seen) * part;
            TriggerChangedAll();
        })).Pause(ReadingTime).Call(() =>
        {
            IsFed = false;
            TriggerChangedAll();
        });
    }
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
