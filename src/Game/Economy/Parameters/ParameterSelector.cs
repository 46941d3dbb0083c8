using Engine;

namespace Varrow.Idle;

/// <summary>Names a parameter of some content.</summary>
[DeclaredOnly]
public sealed class ParameterSelector
{
    public IParameter? Value => null;
}
