using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace BrackwenTreeSystem;

/// <summary>What a kind of tree is worth.</summary>
[DeclaredOnly]
public sealed class TreeKindProps : AssetContentSaveless
{
    /// <summary>What one log is worth.</summary>
    public DoubleCSO? LogValueProp => null;
}
