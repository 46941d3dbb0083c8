using Engine;
using OstrelExtra.Composition;

namespace Varrow.Idle;

/// <summary>
/// Lets coins fly from here to where they are counted, if the player sees the place. Since it happens all the time, it is silent.
/// </summary>
public sealed class CoinFlight : SceneComponent
{
    public int coins = 6;

    private const float Spread = 160;

    public void Fly()
    {
        if (GamePopupCSO.Instance?.IsShowing(static popup => true) == true) return;
        if (SceneCamera.Main is not { } camera || !camera.Sees(new(Transform.Position, Vector3.One))) return;
        if (CommonUI.Current is not { cashText: { } counter } ui || ui.GetInParents<UiCanvas>() is not { } canvas) return;
        ui.SpawnFlying(ui.flyingCashTemplate, WorldPin.Over(Transform.Position, camera, canvas), counter.Position, coins, Spread,
            counter: counter);
    }
}
