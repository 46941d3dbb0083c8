namespace Varrow.Idle;

/// <summary>Multiplies what an upgradable gives from some level on.</summary>
public sealed class MicroBoost
{
    public int level;
    public double multiplier = 2;

    /// <summary>A new generation begins.</summary>
    public bool evolved;
}
