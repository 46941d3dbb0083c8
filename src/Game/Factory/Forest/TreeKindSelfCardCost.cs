using Engine;
using OstrelExtra.Composition;

namespace BrackwenTreeSystem;

/// <summary>What a tree kind's next level costs in its own cards.</summary>
[DeclaredOnly]
public sealed class TreeKindSelfCardCost : ACostCSO
{
    public override double Cost => 0;

    public override double GetHas() => 0;

    public override void SpendAttempt() { }
}

[DeclaredOnly]
public sealed class TreeKindSelfCardCostView : ACostCSOView<TreeKindSelfCardCost>;
