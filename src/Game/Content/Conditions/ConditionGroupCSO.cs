namespace OstrelExtra.Composition;

/// <summary>Combines requirements. Its text is that of the first one not met.</summary>
public partial class ConditionGroupCSO : ACheckedConditionCSO
{
    /// <summary>Holds while there are no entries. If left out, an empty AND is met and an empty OR is not.</summary>
    public Bool3 defaultValueIfEmpty;

    public LogicOperatorType logic = LogicOperatorType.OR;
    public List<ConditionGroupEntry> entries = [];

    private readonly List<ConditionGroupEntry> _dynamicEntries = [];
    private bool _isAskedForText;

    protected override IEnumerable<ValueCSO?> Watched =>
        entries.SelectMany(static entry => new[] { entry.boolValue, entry.numberValue, entry.scriptableCondition });

    /// <summary>For requirements that only the running game knows. Set the entry up, and tear it down when it goes.</summary>
    public void AddDynamicEntry(ConditionGroupEntry entry)
    {
        entry.OnChanged += OnEntryChanged;
        _dynamicEntries.Add(entry);
        CheckCondition();
    }

    public void RemoveDynamicEntry(ConditionGroupEntry entry)
    {
        if (!_dynamicEntries.Remove(entry)) return;
        entry.OnChanged -= OnEntryChanged;
        CheckCondition();
    }

    /// <summary>Forgets the added entries. The result stays until the next check.</summary>
    public void ClearDynamicEntries()
    {
        foreach (ConditionGroupEntry entry in _dynamicEntries) entry.OnChanged -= OnEntryChanged;
        _dynamicEntries.Clear();
    }

    /// <summary>The entries that content wrote, then those that were added while the game runs.</summary>
    public IEnumerable<ConditionGroupEntry> GetAllEntries() => entries.Concat(_dynamicEntries);

    /// <summary>The conditions that the entries ask.</summary>
    public IEnumerable<AConditionCSO> TryGetSubConditions()
    {
        foreach (ConditionGroupEntry entry in GetAllEntries())
            if ((entry.boolValue as AConditionCSO ?? entry.numberValue as AConditionCSO) is { } condition) yield return condition;
    }

    /// <summary>What is not met yet.</summary>
    public virtual IEnumerable<string> GetConditionTextChains()
    {
        foreach (ConditionGroupEntry entry in GetAllEntries())
            if (!entry.GetValue() && entry.GetConditionText() is { Length: > 0 } text) yield return text;
    }

    public override string? GetConditionText()
    {
        // Groups that watch each other ask each other.
        if (_isAskedForText) return null;
        _isAskedForText = true;
        try
        {
            return GetConditionTextChains().FirstOrDefault() ?? base.GetConditionText();
        }
        finally
        {
            _isAskedForText = false;
        }
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (ConditionGroupEntry entry in entries)
        {
            entry.Setup();
            Listen(entry.OnChanged, OnEntryChanged);
        }
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (ConditionGroupEntry entry in entries) entry.TearDown();
        ClearDynamicEntries();
    }

    protected override bool CalculateCondition()
    {
        if (entries.Count + _dynamicEntries.Count == 0 && !defaultValueIfEmpty.IsNone) return defaultValueIfEmpty.IsTrue;
        return logic switch
        {
            LogicOperatorType.AND => IsAll(entries, true) && IsAll(_dynamicEntries, true),
            LogicOperatorType.OR => !(IsAll(entries, false) && IsAll(_dynamicEntries, false)),
            LogicOperatorType.XOR => (CountMet(entries) + CountMet(_dynamicEntries)) % 2 == 1,
            _ => false,
        };
    }

    private static bool IsAll(List<ConditionGroupEntry> entries, bool value)
    {
        foreach (ConditionGroupEntry entry in entries)
            if (entry.GetValue() != value) return false;
        return true;
    }

    private static int CountMet(List<ConditionGroupEntry> entries)
    {
        int count = 0;
        foreach (ConditionGroupEntry entry in entries)
            if (entry.GetValue()) count++;
        return count;
    }

    private void OnEntryChanged(ConditionGroupEntry entry) => CheckCondition();
}
