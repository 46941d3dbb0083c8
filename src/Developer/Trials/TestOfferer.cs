using Varrow.Idle;

/// <summary>Offers the boost of the view beside it by a button that comes and goes.</summary>
public sealed class TestOfferer : OffererBase
{
    protected override PowerUp? PowerUp => Object.Get<PowerUpGoldView>()?.PowerUp;

    protected override void Setup() => OnHideAway();

    protected override void OnShowUp() => target.Object.Active = true;

    protected override void OnHideAway() => target.Object.Active = false;
}
