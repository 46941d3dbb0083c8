namespace Varrow.Idle;

/// <summary>Names a boost of the world where the player is.</summary>
public sealed class PowerUpSelector : PropertySelector<PowerUpManager, PowerUp>
{
    /// <summary>Null if that world does not have it.</summary>
    public PowerUp? Value =>
        GameplayVariables.Instance.GetActiveWorld()?.PowerUpManager is { } manager ? Property?.GetValue(manager) as PowerUp : null;
}
