using Engine;
using OstrelExtra.Composition;

namespace SmartSpawner;

/// <summary>Shows several contents.</summary>
public sealed class ComposableListToSmartSpawner : ComposableListView
{
    [Needed] public ISmartSpawner smartSpawner = null!;

    public override void Setup(IEnumerable<IComposable> data)
    {
        base.Setup(data);
        smartSpawner.SmartSpawn(data);
    }

    public override void TearDown()
    {
        base.TearDown();
        smartSpawner.SmartDespawn();
    }
}
