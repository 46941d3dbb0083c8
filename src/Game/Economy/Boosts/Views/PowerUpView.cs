using Brackwen;
using Engine;

namespace Varrow.Idle;

/// <summary>Offers a boost for a video.</summary>
public class PowerUpView : PowerUpViewBase<PowerUp>
{
    /// <summary>For what the video is.</summary>
    public Mediation.RewardType type;

    /// <summary>The player has got the boost.</summary>
    public DesignerEvent? OnRVCompleted;

    /// <summary>The player does not want it now, here or elsewhere.</summary>
    public DesignerEvent? NoThanksEvent;

    public void ShowAd() => Mediation.ShowRewardedVideoIfAvailable(type, OnRewarded);

    public void Deny() => PowerUp?.TriggerNoThanks();

    protected override void Follow(PowerUp shown)
    {
        base.Follow(shown);
        shown.OnNoThanks += OnNoThanks;
        foreach (IParameter part in PartsOf(shown)) part.OnValueChanged += OnPartChanged;
    }

    protected override void Unfollow(PowerUp shown)
    {
        base.Unfollow(shown);
        shown.OnNoThanks -= OnNoThanks;
        foreach (IParameter part in PartsOf(shown)) part.OnValueChanged -= OnPartChanged;
    }

    private static IParameter[] PartsOf(PowerUp shown) =>
        [shown.parameters.Factor, shown.parameters.Duration, shown.parameters.MaxAccDuration];

    private void OnRewarded()
    {
        if (PowerUp is not { } boost) return;
        boost.ActivateRepeatedly();
        OnRVCompleted?.Invoke();
        boost.GameServices.SaveLoadService.RequestSave(SaveRequestSource.ReceivePowerup);
    }

    private void OnNoThanks() => NoThanksEvent?.Invoke();

    private void OnPartChanged() => TriggerChanged(Idle.PowerUp.StateChange);
}

/// <summary>Offers more income for a video.</summary>
public sealed class PowerUpGoldView : PowerUpViewBase<PowerUpGold>
{
    /// <summary>For what the video is.</summary>
    public Mediation.RewardType type = Mediation.RewardType.Gold;

    public void ShowAd() => Mediation.ShowRewardedVideo(type, OnRewarded);

    private void OnRewarded() => PowerUp?.ActivateRepeatedly();
}
