using Brackwen;
using Engine;

namespace Varrow.Idle;

/// <summary>Offers a boost for a video.</summary>
public class PowerUpView : PowerUpViewBase<PowerUp>
{
    /// <summary>What the player watches the video for.</summary>
    public Mediation.RewardType type;

    /// <summary>The player has got the boost.</summary>
    public DesignerEvent? OnRVCompleted;

    /// <summary>The player does not want it now, here or elsewhere.</summary>
    public DesignerEvent? NoThanksEvent;

    public void ShowAd() => Mediation.ShowRewardedVideoIfAvailable(type, OnRewarded);

    public void Deny() => PowerUp?.TriggerNoThanks();

    protected override void Follow(PowerUp shown, Listening listening)
    {
        base.Follow(shown, listening);
        listening.Begin(shown.OnNoThanks, OnNoThanks);
        listening.Begin(shown.parameters.Factor, OnPartChanged);
        listening.Begin(shown.parameters.Duration, OnPartChanged);
        listening.Begin(shown.parameters.MaxAccDuration, OnPartChanged);
    }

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
    /// <summary>What the player watches the video for.</summary>
    public Mediation.RewardType type = Mediation.RewardType.Gold;

    public void ShowAd() => Mediation.ShowRewardedVideo(type, OnRewarded);

    private void OnRewarded() => PowerUp?.ActivateRepeatedly();
}
