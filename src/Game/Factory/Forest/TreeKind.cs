using Engine;
using GameFrameworkV1;

namespace BrackwenTreeSystem;

[DeclaredOnly]
public sealed class TreeKind : AssetContentSaveless
{
    public TreeKindProps? Props => null;
}
