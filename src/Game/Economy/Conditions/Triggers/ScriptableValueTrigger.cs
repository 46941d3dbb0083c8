namespace Varrow;

/// <summary>Numbers that authors write down.</summary>
public sealed class ScriptableValueTrigger : AScriptableValueTrigger
{
    public Value[] values = [];

    public override IReadOnlyList<string> CategoryNames => [.. values.Select(static value => value.category)];

    public override double GetValue(int category) => values.ElementAtOrDefault(category)?.value ?? 0;

    /// <summary>Tells of all of them.</summary>
    public void ChangeAll()
    {
        for (int i = 0; i < values.Length; i++) TellValue(i);
    }

    public sealed class Value
    {
        /// <summary>Its name.</summary>
        public string category = "";

        public double value;
    }
}
