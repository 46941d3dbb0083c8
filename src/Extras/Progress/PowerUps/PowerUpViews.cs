using Engine;
using KZRA.Core.MVC;

namespace PowerUp_2024;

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
