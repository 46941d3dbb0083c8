namespace Engine;

/// <summary>A value between two ends, shown by a fill and a handle that fingers can move. Locked, it is a progress bar.</summary>
public sealed class UiSlider : UiControl, IDrag
{
    [Authored] private float _value;

    // From the finger to the value, so that a handle touched beside its middle does not jump.
    private float _grip;

    [field: Authored] public float Min { get; set => Set(ref field, value); }
    [field: Authored] public float Max { get; set => Set(ref field, value); } = 1;

    /// <summary>Takes no values in between.</summary>
    [field: Authored] public bool WholeNumbers { get; set => Set(ref field, value); }

    /// <summary>Always within the ends, whatever was set and in whatever order.</summary>
    public float Value
    {
        get
        {
            float value = WholeNumbers ? MathF.Round(_value) : _value;
            return value > Min ? Math.Min(value, Math.Max(Min, Max)) : Min;
        }
        set
        {
            float former = Value;
            SetQuietly(value);
            if (Value != former) Raise(Changed, Value);
        }
    }

    /// <summary>The side where the lowest value is.</summary>
    [field: Authored] public Align From { get; set => Set(ref field, value); } = Align.Left;

    /// <summary>Its anchors reach from the lowest value to the present one.</summary>
    [field: Authored] public UiRect? Fill { get; set => Set(ref field, value); }

    /// <summary>As soon as there is a value, the fill takes up this part of the way: a round end needs room.</summary>
    [field: Authored] public float LeastFill { get; set => Set(ref field, value); }

    /// <summary>The part that moves: its anchors follow the value.</summary>
    [field: Authored] public UiRect? Handle { get; set => Set(ref field, value); }

    [field: Authored] public DesignerEvent<float> Changed { get; } = new();

    public bool TakesDrags => CanInteract;

    private Rail Rail => new(From);
    private UiRect Way => (Handle ?? Fill)?.ParentRect ?? UiRect!;
    private float Part => Max > Min ? (Value - Min) / (Max - Min) : 0;

    /// <summary>Raises no event.</summary>
    public void SetQuietly(float value) => Set(ref _value, value);

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!CanInteract) return;
        bool onHandle = Handle.Exists() && Handle.Rect.Contains(Handle.PointFromScreen(e.Position));
        _grip = onHandle ? Part - Rail.PartAt(Way, e.Position) : 0;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (CanInteract) Value = Min + (Max - Min) * Math.Clamp(Rail.PartAt(Way, e.Position) + _grip, 0, 1);
    }

    protected internal override void OnCreated() => ShowValue();

    private void Set<T>(ref T field, T value)
    {
        field = value;
        ShowValue();
    }

    private void ShowValue()
    {
        Rail.Stretch(Fill, 0, Part > 0 ? Math.Max(Part, LeastFill) : 0);
        Rail.Stretch(Handle, Part, Part);
    }
}
