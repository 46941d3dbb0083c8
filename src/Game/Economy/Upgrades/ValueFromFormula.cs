using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

[DeclaredOnly]
public sealed class ValueFromFormula : AssetContentSaveless
{
    public double Value() => 0;
}
