using Engine;
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.PrestigeFeature;

/// <summary>One step of a world's ladder of factory levels.</summary>
[DeclaredOnly]
public sealed class Prestige : AssetContent
{
    public int Index => 0;

    public PrestigeVisualConfig? PrestigeVisualConfig => null;

    public double GetCost(Currency currency) => 0;
}
