namespace OstrelExtra.Composition;

/// <summary>A node of a tree that authors put together.</summary>
public interface IComposable
{
    IComposable? Parent { get; }
    IReadOnlyList<IComposable> Children { get; }
    void SetParent(IComposable p);
}
