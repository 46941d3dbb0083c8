using OstrelExtra.Composition;

namespace Varrow.Idle;

/// <summary>The player is in a world.</summary>
public sealed class WorldActivatedConditionCSO : BoolCSO, IValueTrigger
{
    private static readonly string[] Categories = ["Value"];

    /// <summary>In place of the world that the condition belongs to.</summary>
    public World? customTargetWorld;

    public event Action<int, double>? ValueChanged;

    public World? TargetWorld => customTargetWorld ?? World;

    public override bool Value => TargetWorld?.Activated == true;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    protected override bool DoHasPersistentData => false;

    public override void InvokeValueChanged()
    {
        base.InvokeValueChanged();
        ValueChanged?.Invoke(0, NumberValue);
    }

    double IValueTrigger.GetValue(int category) => NumberValue;

    string IValueTrigger.GetDescription(int category, double value) =>
        $"{Categories.ElementAtOrDefault(category) ?? $"{category}"} {NumberValue}";

    protected override void DoBegin()
    {
        base.DoBegin();
        if (TargetWorld is { } world) world.OnActivationChanged += OnActivationChanged;
    }

    protected override void DoStop()
    {
        base.DoStop();
        if (TargetWorld is { } world) world.OnActivationChanged -= OnActivationChanged;
    }

    private void OnActivationChanged(World world) => InvokeValueChanged();
}
