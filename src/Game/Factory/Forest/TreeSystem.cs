using Engine;
using OstrelExtra.Composition;

namespace BrackwenTreeSystem;

/// <summary>The kinds of trees that grow in a world.</summary>
[DeclaredOnly]
public sealed class TreeSystem : ComposedSO
{
    public IReadOnlyList<TreeKind> TreeKinds => [];

    public TreeKind? DefaultTree => null;
}
