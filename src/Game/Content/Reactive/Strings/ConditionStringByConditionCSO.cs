using Engine;
using OstrelExtra.Composition;

namespace GameFrameworkV1;

/// <summary>What a condition says whenever it is asked. It tells of no change.</summary>
public sealed class ConditionStringByConditionCSO(AConditionCSO? condition) : IString
{
    public event Action? OnValueChanged { add { } remove { } }

    public string? Value => condition.OrNull()?.GetConditionText();
}
