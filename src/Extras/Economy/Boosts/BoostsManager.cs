using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>The timed boosts of a world.</summary>
public sealed class BoostsManager : ComposedSO
{
    public List<Boost> boosts = [];

    public IReadOnlyList<Boost> Boosts { get; private set; } = [];

    protected override IEnumerable<IComposable> GenerateChildren() => [.. boosts, .. base.GenerateChildren()];

    protected override void DoWakeUp()
    {
        Boosts = [.. Children.OfType<Boost>()];
        base.DoWakeUp();
    }
}

/// <summary>Helps while it is active. What it helps with are the values below it, which others read.</summary>
public sealed class Boost : ComposedSO
{
    public BoostActiveCSO? Active => this.GetChild<BoostActiveCSO>();

    public BoostActivateCSO? Activate => this.GetChild<BoostActivateCSO>();
}

/// <summary>Whether the boost above it is active.</summary>
public sealed class BoostActiveCSO : ConditionGroupCSO;

/// <summary>Starts the boost above it: the calls wired to it add the time.</summary>
public sealed class BoostActivateCSO : ActionCSO
{
    /// <summary>Ignores activations while the boost is active.</summary>
    public bool onlyActivateOnInactive;

    public Boost? Boost => Parent as Boost;

    protected override void OnParentSet() => AssertParentType(typeof(Boost), out _);

    protected override bool IsActionBlocked() => Boost == null || onlyActivateOnInactive && Boost.Active is not { Value: false };
}

public static class WorldBoosts
{
    extension(World world)
    {
        public BoostsManager? BoostsManager => world.Part<BoostsManager>();
    }
}
