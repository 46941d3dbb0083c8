namespace OstrelExtra.Composition;

/// <summary>Shows a content whose class is known only when the game runs.</summary>
public interface IComposableView : IComposableReceiver
{
    void SetupComposable(IComposable? c);
    void TearDownComposable();
}

/// <summary>Shows several contents.</summary>
public interface IComposableListView : IComposableReceiver
{
    void SetupComposable(IEnumerable<IComposable?>? cs);
    void TearDownComposable();
}

public interface IComposableReceiver
{
    /// <summary>The class of what the view can show; null for views of something else.</summary>
    Type? GetComposableDataType();
}
