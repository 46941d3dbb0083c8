namespace Varrow.Idle;

/// <summary>Multiplies what an upgradable gives from some level on.</summary>
public sealed class MicroBoost
{
    public int level;
    public double multiplier = 2;

    /// <summary>The thing begins a new generation, and may look different from there on.</summary>
    public bool evolved;

    /// <summary>Says what grows in the player's eyes.</summary>
    public Type type;

    public enum Type
    {
        Speed = 0,
        Value = 1,
    }

    public bool Activated { get; internal set; }

    /// <summary>How many generations have begun when this boost is reached.</summary>
    public int EvolvedIndex { get; internal set; }

    /// <summary>Multiplies the value once the boost is reached.</summary>
    public IParameter Parameter { get; private set; } = new Parameter("", 0);

    public void Setup() => Parameter = new Parameter($"{type} x{multiplier}", multiplier);
}
