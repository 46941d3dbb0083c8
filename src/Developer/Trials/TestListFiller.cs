using Engine;
using KZRA.Core.MVC;
using OstrelExtra;

namespace SmartSpawner;

/// <summary>Gives a view a list of random deliveries, for trying out long lists.</summary>
public sealed class TestListFiller : SceneComponent
{
    [Needed] public IView view = null!;
    public int count = 100;
    public RangeInteger amount = new(5, 60);

    /// <summary>Another list of as many.</summary>
    public void Fill() => view.SetupGeneric(Enumerable.Range(1, count).Select(number => new TestDelivery(number, amount.Rnd)).ToList());

    protected override void OnStarted() => Fill();

    protected override void OnDestroyed() => view.TearDown();
}

public sealed record TestDelivery(int Number, int Amount);

public sealed class TestDeliveryView : View<TestDelivery>;
