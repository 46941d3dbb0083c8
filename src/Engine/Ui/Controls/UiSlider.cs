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

    public float Min { get => _min; set => SetEnds(value, _max); }
    public float Max { get => _max; set => SetEnds(_min, value); }

    /// <summary>Takes no values in between.</summary>
    public bool WholeNumbers { get => _wholeNumbers; set => _wholeNumbers = value; }

    public float Value
    {
        get => _value;
        set
        {
            float former = _value;
            SetQuietly(value);
            if (_value != former) _changed.Invoke(_value);
        }
    }

    /// <summary>The side where the lowest value is.</summary>
    public Align From { get => _from; set => _from = value; }

    /// <summary>Its anchors reach from the lowest value to the present one.</summary>
    public UiRect? Fill { get => _fill; set => _fill = value; }

    /// <summary>Its anchors follow the value.</summary>
    public UiRect? Handle { get => _handle; set => _handle = value; }

    public DesignerEvent<float> Changed => _changed;

    public bool TakesDrags => CanInteract;

    private Rail Rail => new(_from);
    private UiRect Way => (_handle ?? _fill)?.ParentRect ?? UiRect!;
    private float Part => _max > _min ? (_value - _min) / (_max - _min) : 0;

    /// <summary>Raises no event.</summary>
    public void SetQuietly(float value)
    {
        if (_wholeNumbers) value = MathF.Round(value);
        _value = Math.Clamp(value, _min, Math.Max(_min, _max));
        ShowValue();
    }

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
        if (CanInteract) Value = _min + (_max - _min) * (Rail.PartAt(Way, e.Position) + _grip);
    }

    protected internal override void OnCreated() => SetQuietly(_value);

    private void SetEnds(float min, float max)
    {
        (_min, _max) = (min, max);
        // Both ends may still be on their way: the value stays until it is set or shown anew.
        ShowValue();
    }

    private void ShowValue()
    {
        Rail.Stretch(_fill, 0, Part);
        Rail.Stretch(_handle, Part, Part);
    }
}
