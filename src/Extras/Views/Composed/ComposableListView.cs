using Engine;

namespace OstrelExtra.Composition;

/// <summary>Shows several nodes of a tree of contents. Tear it down before it gets others.</summary>
public abstract class ComposableListView<T> : AComposableView<IEnumerable<T>>, IComposableListView where T : class, IComposable
{
    public Type GetComposableDataType() => typeof(T);

    public void SetupComposable(IEnumerable<IComposable?>? cs) => Setup(Fitting(cs));

    public void TearDownComposable() => TearDown();

    /// <summary>Reads all of them once more.</summary>
    public int GetCount() => Data?.Count() ?? 0;

    private IEnumerable<T> Fitting(IEnumerable<IComposable?>? all)
    {
        foreach (IComposable? one in all ?? [])
        {
            if (one is T fitting) yield return fitting;
            else Log.Error($"{this} data contains wrong type. Need type {typeof(T)}. Receiving {one}", this);
        }
    }
}

/// <summary>Shows several nodes of any kind.</summary>
public class ComposableListView : ComposableListView<IComposable>;
