using Engine;

/// <summary>Is offered again and again.</summary>
[DeclaredOnly]
public sealed class IntervalReward : AReward
{
    /// <summary>Neither taken nor turned down.</summary>
    public void Hide() { }
}
