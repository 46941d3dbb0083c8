using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;

namespace PowerUp_2024;

public class PowerUpCSOView : View<PowerUpCSO>
{
    public PowerUpPlayerCSO? PowerUpPlayer => Data?.PowerUpPlayer;

    public PowerUpCurrencyBuyableCSO? CurrencyBuyableCSO => Data?.GetChild<PowerUpCurrencyBuyableCSO>();

    public PowerUpAdsCSO? PowerUpAdsCSO => Data?.GetChild<PowerUpAdsCSO>();

    public TopRightButtonVisualConfig? VisualConfig => Data?.GetChild<TopRightButtonVisualConfig>();

    public ActiveTimeButton_ClickHandler? ActiveTimeButtonClickHandler => Data?.GetChild<ActiveTimeButton_ClickHandler>();
}

public sealed class X2SpeedCSOView : PowerUpCSOView
{
    public X2SpeedCSO? X2Speed => Data as X2SpeedCSO;
}

/// <summary>Offers time, or shows how much is left.</summary>
public sealed class PowerUpCSOView_BuyableDisplayLogic : PowerUpCSOView
{
    public bool ShowBuyButton => Data is { PowerUpPlayer.IsPlaying: false };

    public bool ShowActiveTime => IsExtend && Data?.PurchaseRemember != null;

    /// <summary>What is bought now comes on top.</summary>
    public bool IsExtend => Data?.PowerUpPlayer.IsPlaying ?? false;

    protected override void Follow(PowerUpCSO data)
    {
        Listen(data.PowerUpPlayer.IsPlayingCSO, TriggerChanged_Dynamic);
        if (data.PurchaseRemember is not { } remember) return;
        Listen(remember.LastPurchaseSourceChangedEvent, TriggerChanged_Dynamic);
    }
}

public sealed class PowerUpPlayerView : View<PowerUpPlayerCSO>
{
    private const float TickSeconds = 0.5f;
    private const string TimeFilter = "time";

    public double TotalRemaining => Data?.TotalRemaining ?? 0;

    public double TotalDuration => Data?.TotalDuration ?? 0;

    public float RemainingFactor => TotalDuration <= 1 ? 0 : (float)Math.Min(TotalRemaining / TotalDuration, 1);

    public bool IsPlaying => Data?.IsPlaying ?? false;

    protected override void Follow(PowerUpPlayerCSO data)
    {
        Listen(data.IsPlayingCSO, TriggerChangedAll);
        Listen(Updater.Every(TickSeconds), TellTime);
    }

    /// <summary>Tells that the time that is left has changed.</summary>
    private void TellTime()
    {
        if (IsPlaying) this.TriggerChanged(TimeFilter);
    }
}

/// <summary>What a tap on the time that runs does.</summary>
public abstract class ActiveTimeButton_ClickHandler : ComposedSO
{
    public abstract void OnButtonClicked();
}

public sealed class ActiveTimeButton_ClickHandlerView : View<ActiveTimeButton_ClickHandler>
{
    public void OnButtonClicked() => Data?.OnButtonClicked();
}

/// <summary>Lets a button come in from the edge of the screen, and go again.</summary>
public sealed class PowerUpButtonInOutAnimation : SceneComponent
{
    private const float Seconds = 1;

    [Needed] public UiRect target = null!;

    /// <param name="moveOut">Out of the edge, so that it is seen.</param>
    public void Play(bool moveOut)
    {
        Tweens.Kill(target);
        float hiddenX = target.SizeDelta.X;
        if (moveOut)
        {
            target.Object.Active = true;
            target.LocalPosition = At(hiddenX);
            target.TweenLocalMove(At(0), Seconds).Ease(Ease.OutQuad).Link(target.Object);
        }
        else
        {
            target.TweenLocalMove(At(hiddenX), Seconds).Ease(Ease.InQuad).Link(target.Object).OnCompleted(() => target.Object.Active = false);
        }
    }

    private Vector3 At(float x) => target.LocalPosition with { X = x };
}

/// <summary>What helps for some minutes, and how to get more of it.</summary>
public sealed class PowerUpsPopup : Popup;
