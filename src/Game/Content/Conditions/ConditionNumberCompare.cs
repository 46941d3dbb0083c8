using Engine;

namespace OstrelExtra.Composition;

/// <summary>Compares two values.</summary>
public sealed class ConditionNumberCompare : ACheckedConditionCSO
{
    [Needed] public ValueCSO valueCompare = null!;
    [Needed] public ValueCSO valueCompareWith = null!;
    public ComparisonOperator numberCompare = ComparisonOperator.GEqual;

    /// <summary>What the condition says of itself, in place of the two values.</summary>
    public StringCSO? overrideConditionText;

    /// <summary>The first value goes to {0}, the second to {1}.</summary>
    public string conditionTextFormat = "{0}/{1}";

    protected override IEnumerable<ValueCSO?> Watched => [valueCompare, valueCompareWith];

    protected override IEnumerable<IReactive?> LiveSources => Watched;

    public override string? GetConditionText() => overrideConditionText != null
        ? overrideConditionText.Value
        : string.Format(conditionTextFormat, valueCompare.GenericValue, valueCompareWith.GenericValue);

    protected override bool CalculateCondition() => numberCompare.IsTrue(valueCompare.NumberValue, valueCompareWith.NumberValue);
}
