using Engine;

namespace Varrow;

/// <summary>A number that code sets. It is not saved.</summary>
public sealed class ScriptableSingleValueTrigger : AScriptableValueTrigger
{
    [Authored] private double _value;
    [Authored] private string[] _categoryNames = ["Default"];

    public override IReadOnlyList<string> CategoryNames => _categoryNames;

    public double GetValue() => _value;

    public override double GetValue(int category) => _value;

    /// <summary>Tells of it also when it stays the same.</summary>
    public void SetValue(double value)
    {
        _value = value;
        TellValue(0);
    }
}
