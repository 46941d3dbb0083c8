using Engine;

namespace Varrow;

/// <summary>Common ground of assets that only hold numbers for conditions to watch.</summary>
public abstract class AScriptableValueTrigger : AuthoredAsset, IValueTrigger
{
    public event Action<int, double>? ValueChanged;

    public abstract IReadOnlyList<string> CategoryNames { get; }

    public abstract double GetValue(int category);

    public virtual string GetDescription(int category, double value) => "";

    public (bool, string) Validate(int category, double value) => (true, "");

    /// <summary>Tells what the number is now.</summary>
    protected void TellValue(int category) => ValueChanged?.Invoke(category, GetValue(category));
}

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
        /// <summary>The name by which conditions ask for the value.</summary>
        public string category = "";

        public double value;
    }
}
