using OstrelExtra.Composition;

namespace GameFrameworkV1;

/// <summary>What a condition says, with the news whenever that can be something else.</summary>
public sealed class SpecificString_ConditionCSOInstantString : ReactiveString
{
    private readonly AConditionCSO _condition;

    public SpecificString_ConditionCSOInstantString(AConditionCSO condition)
    {
        _condition = condition;
        Listen(condition.OnConditionChanged, InvokeValueChanged);
        Listen(condition.OnConditionTextChanged, InvokeValueChanged);
    }

    public override string? Value => _condition.GetConditionText();
}
