namespace OstrelExtra.Composition;

public interface IComposableReceiver
{
    /// <summary>What it can show; null if that is no content of a tree.</summary>
    Type? GetComposableDataType();
}

/// <summary>Shows one node of a tree of contents.</summary>
public interface IComposableView : IComposableReceiver
{
    void SetupComposable(IComposable? c);
    void TearDownComposable();
}

/// <summary>Shows several nodes of a tree of contents.</summary>
public interface IComposableListView : IComposableReceiver
{
    void SetupComposable(IEnumerable<IComposable?>? cs);
    void TearDownComposable();
}
