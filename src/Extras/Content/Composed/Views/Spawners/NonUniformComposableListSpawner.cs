namespace OstrelExtra.Composition;

/// <summary>Chooses a view for each node.</summary>
public abstract class NonUniformComposableListSpawner : AComposableListSpawner
{
    /// <summary>Complains where there is no view for a node; otherwise that one is just left out.</summary>
    public bool errorIfNoPrefab = true;

    protected override void OnNoPrefab(IComposable element)
    {
        if (errorIfNoPrefab) base.OnNoPrefab(element);
    }
}
