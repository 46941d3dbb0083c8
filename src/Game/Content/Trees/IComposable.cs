namespace OstrelExtra.Composition;

/// <summary>A node in a tree of contents.</summary>
public interface IComposable
{
    IComposable? Parent { get; }
    IReadOnlyList<IComposable> Children { get; }
    void SetParent(IComposable p);
}
