using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen.RVOfferFeature;

public interface IRVOfferDuration : INumber
{
    /// <summary>Draws another duration.</summary>
    void Randomize();
}

/// <summary>Where an offer for a video was when the game was saved. Times are those of the device's clock.</summary>
public sealed record RVOfferItemState(bool IsHiding, double HidingEndTime, bool IsShowing, double ShowingEndTime)
{
    public override string ToString() =>
        $"RVOfferItemState: IsHiding={IsHiding} HidingEndTime={HidingEndTime} IsShowing={IsShowing} ShowingEndTime={ShowingEndTime}";
}

/// <summary>
/// Something that the player can have for a video. It shows for a while if a condition is met, then hides for a while; also when the player
/// has taken or declined it.
/// </summary>
public sealed class RVOfferItem(
    IBool showingCondition, IRVOfferDuration showingDuration, IRVOfferDuration hidingDuration, IRVOfferRewardProvider rewardProvider,
    Mediation.RewardType adRewardType)
{
    private readonly BasicBool _isShowing = new(), _isHiding = new();
    private readonly BasicNumber _showingTime = new(), _hidingTime = new();
    private double _showingEndTime, _hidingEndTime;

    public CallbackList OnClaimed { get; set; } = new();

    public static double CurrentSeconds => GameplayStatics.CurrentTime;

    /// <summary>Never both; neither while the offer waits for its condition.</summary>
    public IBool IsShowing => _isShowing;

    public IBool IsHiding => _isHiding;

    /// <summary>For how many seconds the offer still shows.</summary>
    public INumber ShowingTime => _showingTime;

    public INumber HidingTime => _hidingTime;

    public IBool ShowingConditionBool => showingCondition;

    public IRVOfferRewardProvider RewardProvider => rewardProvider;

    public Mediation.RewardType AdRewardType => adRewardType;

    public bool CanShow => showingCondition.Value && !_isHiding.Value;

    public void Setup() => showingCondition.Follow(OnConditionChanged);

    public void Teardown()
    {
        showingCondition.Follow(OnConditionChanged, false);
        StopShowing();
        StopHiding();
    }

    /// <summary>What it brings is settled now, so that the player can read it before they open anything.</summary>
    public void StartShowing(double? endTime = null)
    {
        rewardProvider.PrepareRewards();
        Start(showingDuration, endTime, out _showingEndTime, _showingTime, _isShowing);
    }

    public void StartHiding(double? endTime = null) => Start(hidingDuration, endTime, out _hidingEndTime, _hidingTime, _isHiding);

    public void TryStartShowing(double? endTime = null)
    {
        if (CanShow) StartShowing(endTime);
    }

    public void StopShowing() => Stop(_showingTime, _isShowing);

    public void StopHiding() => Stop(_hidingTime, _isHiding);

    /// <summary>Counts down. To be called every second.</summary>
    public void Tick()
    {
        if (_isShowing.Value)
        {
            _showingTime.SetValue(Math.Max(0, _showingEndTime - CurrentSeconds));
            if (_showingTime.Value <= 0) Rest();
        }
        else if (_isHiding.Value)
        {
            _hidingTime.SetValue(Math.Max(0, _hidingEndTime - CurrentSeconds));
            if (_hidingTime.Value <= 0) EndHiding();
        }
    }

    /// <param name="done">Whether the player has earned it. After a reward it may hear of the video's end as well.</param>
    public void WatchAds(Action<bool>? done)
    {
        Mediation.ShowRewardedVideoIfAvailable(adRewardType, OnRewarded, OnOver, OnOver);

        void OnRewarded()
        {
            done?.Invoke(true);
            Claim();
        }

        void OnOver() => done?.Invoke(false);
    }

    public void Claim()
    {
        rewardProvider.GiveAllRewards();
        OnClaimed.Invoke();
        Rest();
    }

    /// <summary>Hides for a while, from now on.</summary>
    public void Rest()
    {
        StopShowing();
        StartHiding();
    }

    public RVOfferItemState GetCurrentState() => new(_isHiding.Value, _hidingEndTime, _isShowing.Value, _showingEndTime);

    /// <summary>Goes on after a restart. A time of showing that was missed is over.</summary>
    public void InterpretState(RVOfferItemState? state)
    {
        double now = CurrentSeconds;
        if (state is { IsShowing: true } && state.ShowingEndTime > now) TryStartShowing(state.ShowingEndTime);
        else if (state is { IsShowing: false, IsHiding: true } && state.HidingEndTime > now) StartHiding(state.HidingEndTime);
        else StartHiding();
        if (state != null)
            Log.Info($"RVOfferItem InterpretState: ({state}) => (isHiding={_isHiding.Value} isShowing={_isShowing.Value}) ({now})");
    }

    private static void Start(IRVOfferDuration duration, double? endTime, out double end, BasicNumber left, BasicBool flag)
    {
        duration.Randomize();
        double now = CurrentSeconds;
        end = endTime ?? now + duration.Value;
        left.SetValue(Math.Max(0, end - now));
        flag.SetValue(true);
    }

    private static void Stop(BasicNumber left, BasicBool flag)
    {
        left.SetValue(0);
        flag.SetValue(false);
    }

    /// <summary>While the program slept, the next time of showing may have begun, or even ended.</summary>
    private void EndHiding()
    {
        StopHiding();
        showingDuration.Randomize();
        double left = showingDuration.Value - (CurrentSeconds - _hidingEndTime);
        if (left <= 0) StartHiding();
        else TryStartShowing(CurrentSeconds + Math.Ceiling(left));
    }

    private void OnConditionChanged()
    {
        if (!showingCondition.Value)
        {
            if (_isShowing.Value) Rest();
        }
        else if (!_isShowing.Value) TryStartShowing();
    }
}
