using Engine;
using OstrelExtra.Composition;

/// <summary>How many orders of the workshop the player has accepted since the factory or the game began.</summary>
public sealed class DoubleCSO_AcceptedWSOrderCount_OfCurrentPrestige : DoubleCSO
{
    [Needed] public ConstructionManager constructionManager = null!;

    [Reset] private double _value;

    public override double Value => _value;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(constructionManager.OrderModule.OnAnyOrderAccepted, () => Set(_value + 1));
        Listen(World.OnBeforePrestige, () => Set(0));
    }

    private void Set(double value)
    {
        _value = value;
        InvokeValueChanged();
    }
}
