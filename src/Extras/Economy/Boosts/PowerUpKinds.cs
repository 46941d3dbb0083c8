namespace Varrow.Idle;

public sealed class PowerUpGold : PowerUp
{
    /// <summary>In seconds, as every duration.</summary>
    public double UpperBoundHours => FinalMaxAccDuration;

    /// <summary>Whether the boost runs and more time can be added.</summary>
    public bool ShouldExtend => Activated && Remaining < UpperBoundHours;
}

/// <summary>Names a boost of the world where the player is.</summary>
public sealed class PowerUpSelector : PropertySelector<PowerUpManager, PowerUp>
{
    /// <summary>Null if that world does not have it.</summary>
    public PowerUp? Value =>
        World.Shown?.PowerUpManager is { } manager ? Property?.GetValue(manager) as PowerUp : null;
}
