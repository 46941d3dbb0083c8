using Engine;
using OstrelExtra.Composition;

/// <summary>Sells hives for several currencies at once.</summary>
public sealed class HoneyBench : SceneComponent
{
    [Needed] public CostCSOListView_001 price = null!;
    [Needed] public LevelCSO hives = null!;

    public void BuyHive()
    {
        if (price.TrySpendOrShowTooltip(Transform.Position)) hives.LevelUp();
    }
}
