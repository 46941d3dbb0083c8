namespace Varrow.Idle;

public sealed class PowerUpGold : PowerUp
{
    /// <summary>In seconds, as every duration.</summary>
    public double UpperBoundHours => FinalMaxAccDuration;

    /// <summary>It runs, and more time can be added.</summary>
    public bool ShouldExtend => Activated && Remaining < UpperBoundHours;
}
