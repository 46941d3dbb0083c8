/*
 * Carries a tree kind's type as asset data; Props yields null.
 */
using Engine;
using GameFrameworkV1;

namespace BrackwenTreeSystem;

[DeclaredOnly]
public sealed class TreeKind : AssetContentSaveless
{
    public TreeType type;

    public TreeType Type => type;
    public TreeKindProps? Props => null;
}
