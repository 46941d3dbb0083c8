namespace OstrelExtra;

/// <summary>Lets several things have a say in one question, such as whether the game may save now.</summary>
public sealed class CombinedCondition(bool defaultValue = false, LogicOperatorType type = LogicOperatorType.AND) : Reactive<bool>
{
    private readonly Dictionary<object, bool> _votes = [];

    /// <summary>Holds while nobody has a say.</summary>
    public bool DefaultValue => defaultValue;

    public override bool Value => _votes.Count == 0 ? defaultValue : type switch
    {
        LogicOperatorType.AND => !_votes.ContainsValue(false),
        LogicOperatorType.OR => _votes.ContainsValue(true),
        _ => defaultValue,
    };

    /// <summary>What one of them says; false if it has said nothing.</summary>
    public bool this[object source]
    {
        get => _votes.GetValueOrDefault(source);
        set
        {
            bool before = Value;
            _votes[source] = value;
            if (Value != before) InvokeValueChanged();
        }
    }

    /// <summary>Lets all who have said something say the same.</summary>
    public void SetAll(bool b)
    {
        bool before = Value;
        foreach (object source in _votes.Keys.ToArray()) _votes[source] = b;
        if (Value != before) InvokeValueChanged();
    }

    public static implicit operator bool(CombinedCondition condition) => condition.Value;
}
