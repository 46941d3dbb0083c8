using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>The water that carries a raft.</summary>
public sealed class RiverParameters : Parameters
{
    public RiverParameters()
    {
        Gate = Add(new BoundParameter("Gate", 0, 10));
        Depth = Add(new ClampedParameter("Depth", Gate, 1, 8));
        Wind = Bridge("Wind");
        Flow = Add(new PowEvaluator("Flow", Depth, Constant("_HALF_", 0.5)));
        Speed = Add(new TernaryEvaluator("Speed", Wind, Sum("UnderSail", Flow, Wind), Flow));
        Hours = Add(new SumInversedEvaluator("Hours"), Speed, Flow);
    }

    public BoundParameter Gate { get; }

    /// <summary>How deep the river is. There is always some water, and what is too much flows into the meadows.</summary>
    public ClampedParameter Depth { get; }

    public BridgeParameter Wind { get; }

    public PowEvaluator Flow { get; }

    /// <summary>In miles an hour.</summary>
    public TernaryEvaluator Speed { get; }

    /// <summary>For a mile over the lake, and one through the forest, where no wind blows.</summary>
    public SumInversedEvaluator Hours { get; }

    public void OpenGate(double by) => Gate.Value += by;
}

public sealed class RiverView : View<RiverParameters>;
