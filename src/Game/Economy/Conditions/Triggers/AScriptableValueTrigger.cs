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
