using Engine;
using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>One flag made of several; false without any.</summary>
[DeclaredOnly]
public sealed class CombinedBool : IBool
{
    public CombinedBool(IContentFunctioningContext context, LogicOperator combineLogic, IEnumerable<IBool> childs) { }

    public event Action<IBool>? OnValueChanged { add { } remove { } }

    public bool Value => false;

    public void Dispose() { }
}
