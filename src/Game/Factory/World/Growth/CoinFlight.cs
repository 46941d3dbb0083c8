using Engine;

namespace Varrow.Idle;

/// <summary>Lets coins fly from here to where they are counted, if the player sees the place.</summary>
public sealed class CoinFlight : SceneComponent
{
    public int coins = 6;

    public void Fly()
    {
        if (SceneCamera.Main is not { } camera || !camera.Sees(new(Transform.Position, Vector3.One))) return;
        if (CommonUI.Current is { } ui && ui.GetInParents<UiCanvas>() is { } canvas)
            ui.SpawnFlyingCash(coins, WorldPin.Over(Transform.Position, camera, canvas));
    }
}
