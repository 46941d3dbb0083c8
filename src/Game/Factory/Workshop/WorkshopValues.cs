using Engine;
using OstrelExtra.Composition;

/// <summary>How many orders of the workshop the player has accepted since the factory or the game began.</summary>
public sealed class DoubleCSO_AcceptedWSOrderCount_OfCurrentPrestige : DoubleCSO
{
    [Needed] public ConstructionManager constructionManager = null!;

    private double _value;

    public override double Value => _value;

    protected override bool DoHasPersistentData => false;

    protected override void DoReset()
    {
        base.DoReset();
        _value = 0;
    }

    protected override void DoResume()
    {
        base.DoResume();
        constructionManager.OrderModule.OnAnyOrderAccepted += OnOrderAccepted;
        World!.OnBeforePrestige += OnNewFactory;
    }

    protected override void DoPause()
    {
        base.DoPause();
        constructionManager.OrderModule.OnAnyOrderAccepted -= OnOrderAccepted;
        World!.OnBeforePrestige -= OnNewFactory;
    }

    private void OnOrderAccepted(ConstructionModule_Order orders) => Set(_value + 1);

    private void OnNewFactory() => Set(0);

    private void Set(double value)
    {
        _value = value;
        InvokeValueChanged();
    }
}
