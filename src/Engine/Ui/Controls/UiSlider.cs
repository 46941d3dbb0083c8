namespace Engine;

/// <summary>A value between two ends, shown by a fill and a handle that fingers can move. Locked, it is a progress bar.</summary>
public sealed class UiSlider : UiControl, IDrag
{
    [Authored] private float _min;
    [Authored] private float _max = 1;
    [Authored] private float _value;
    [Authored] private bool _wholeNumbers;
    [Authored] private Align _from = Align.Left;
    [Authored] private UiRect? _fill;
    [Authored] private UiRect? _handle;
    [Authored] private DesignerEvent<float> _changed = new();

    // From the finger to the value, so that a handle touched beside its middle does not jump.
    private float _grip;

    public float Min { get => _min; set => Set(ref _min, value); }
    public float Max { get => _max; set => Set(ref _max, value); }

    /// <summary>Takes no values in between.</summary>
    public bool WholeNumbers { get => _wholeNumbers; set => Set(ref _wholeNumbers, value); }

    /// <summary>Always within the ends, whatever was set and in whatever order.</summary>
    public float Value
    {
        get
        {
            float value = _wholeNumbers ? MathF.Round(_value) : _value;
            return value > _min ? Math.Min(value, Math.Max(_min, _max)) : _min;
        }
        set
        {
            float former = Value;
            SetQuietly(value);
            if (Value != former) Raise(_changed, Value);
        }
    }

    /// <summary>The side where the lowest value is.</summary>
    public Align From { get => _from; set => Set(ref _from, value); }

    /// <summary>Its anchors reach from the lowest value to the present one.</summary>
    public UiRect? Fill { get => _fill; set => Set(ref _fill, value); }

    /// <summary>The part that moves: its anchors follow the value.</summary>
    public UiRect? Handle { get => _handle; set => Set(ref _handle, value); }

    public DesignerEvent<float> Changed => _changed;

    public bool TakesDrags => CanInteract;

    private Rail Rail => new(_from);
    private UiRect Way => (_handle ?? _fill)?.ParentRect ?? UiRect!;
    private float Part => _max > _min ? (Value - _min) / (_max - _min) : 0;

    /// <summary>Raises no event.</summary>
    public void SetQuietly(float value) => Set(ref _value, value);

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!CanInteract) return;
        bool onHandle = _handle.Exists() && _handle.Rect.Contains(_handle.PointFromScreen(e.Position));
        _grip = onHandle ? Part - Rail.PartAt(Way, e.Position) : 0;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (CanInteract) Value = _min + (_max - _min) * Math.Clamp(Rail.PartAt(Way, e.Position) + _grip, 0, 1);
    }

    protected internal override void OnCreated() => ShowValue();

    private void Set<T>(ref T field, T value)
    {
        field = value;
        ShowValue();
    }

    private void ShowValue()
    {
        Rail.Stretch(_fill, 0, Part);
        Rail.Stretch(_handle, Part, Part);
    }
}
