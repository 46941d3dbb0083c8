using Engine;

namespace GameFrameworkV1;

[DeclaredOnly]
public sealed class FlippedBool : IBool
{
    public FlippedBool(IContentFunctioningContext context, IBool originalValue) { }

    public event Action<IBool>? OnValueChanged { add { } remove { } }

    public bool Value => false;

    public void Dispose() { }
}
