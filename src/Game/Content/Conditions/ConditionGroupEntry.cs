using KZRA.Core.CallbackLists;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>One requirement of a group. The first source that is set decides; changes of all are followed.</summary>
public sealed class ConditionGroupEntry
{
    public BoolCSO? boolValue;

    /// <summary>Compared with <see cref="numberCompareWith"/>.</summary>
    public ValueCSO? numberValue;
    public ComparisonOperator numberCompare = ComparisonOperator.GEqual;
    public double numberCompareWith;

    public ScriptableCondition? scriptableCondition;

    /// <summary>The entry is met when its source is not.</summary>
    public bool flip;

    /// <summary>In place of the text that the source has.</summary>
    public StringCSO? overrideConditionText;

    private readonly Listening _listening = new();
    private readonly ICondition? _dynamicCondition;

    public ConditionGroupEntry() { }

    public ConditionGroupEntry(BoolCSO boolValue) => this.boolValue = boolValue;

    public ConditionGroupEntry(ValueCSO numberValue, ComparisonOperator numberCompare, double numberCompareWith) =>
        (this.numberValue, this.numberCompare, this.numberCompareWith) = (numberValue, numberCompare, numberCompareWith);

    public ConditionGroupEntry(ScriptableCondition scriptableCondition) => this.scriptableCondition = scriptableCondition;

    public ConditionGroupEntry(ICondition dynamicCondition, StringCSO? overrideConditionText) =>
        (_dynamicCondition, this.overrideConditionText) = (dynamicCondition, overrideConditionText);

    public CallbackList<ConditionGroupEntry> OnChanged { get; set; } = new();

    /// <summary>The source that can say what the player has to do.</summary>
    private AConditionCSO? Described => boolValue as AConditionCSO ?? numberValue as AConditionCSO;

    /// <summary>Begins to follow the values. Code that makes an entry while the game runs calls it, and tears the entry down.</summary>
    public void Setup()
    {
        _listening.Begin(boolValue, InvokeChanged);
        _listening.Begin(numberValue, InvokeChanged);
        _listening.Begin(Described?.OnConditionTextChanged, InvokeChanged);
        _listening.Begin(_dynamicCondition?.Changed, InvokeChanged);
        _listening.Begin(scriptableCondition?.Changed, InvokeChanged);
    }

    public void TearDown() => _listening.End();

    public bool GetValue() => GetSourceValue() != flip;

    /// <summary>What the player has to do; null if nobody has written it.</summary>
    public string? GetConditionText()
    {
        if (overrideConditionText != null) return overrideConditionText.Value;
        return Described?.GetConditionText() ?? _dynamicCondition?.Description;
    }

    public void SetFlip(bool b)
    {
        flip = b;
        InvokeChanged();
    }

    public void InvokeChanged() => OnChanged.Invoke(this);

    public string GetDebugString() => $"{GetConditionText()}: {GetValue()}";

    /// <summary>How the value comes about.</summary>
    public string GetDebugResult() => $"{GetSourceText()} ===> {(flip ? "(Flip)" : "")} {GetValue()}";

    private bool GetSourceValue()
    {
        if (boolValue != null) return boolValue.Value;
        if (numberValue != null) return numberCompare.IsTrue(numberValue.NumberValue, numberCompareWith);
        if (scriptableCondition != null) return scriptableCondition.Meets;
        return _dynamicCondition?.Meets ?? false;
    }

    private string GetSourceText()
    {
        if (boolValue != null) return $"{boolValue}: {boolValue.Value}";
        if (numberValue != null)
            return $"{numberValue}: {numberValue.NumberValue} {numberCompare.OperatorString()} {numberCompareWith} = {GetSourceValue()}";
        ICondition? condition = scriptableCondition ?? _dynamicCondition;
        return condition == null ? "" : $"{condition}: {condition.Meets}";
    }
}
