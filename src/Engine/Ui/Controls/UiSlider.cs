namespace Engine;

/// <summary>A value between two ends, shown by a fill or a handle that fingers can move.</summary>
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

    public float Min { get => _min; set => _min = value; }
    public float Max { get => _max; set => _max = value; }
    public bool WholeNumbers { get => _wholeNumbers; set => _wholeNumbers = value; }

    [DeclaredOnly]
    public float Value { get => _value; set => _value = value; }

    /// <summary>The side where the lowest value is.</summary>
    public Align From { get => _from; set => _from = value; }

    /// <summary>Its anchors reach from the lowest value to the present one.</summary>
    public UiRect? Fill { get => _fill; set => _fill = value; }

    /// <summary>Its anchors follow the value.</summary>
    public UiRect? Handle { get => _handle; set => _handle = value; }

    public DesignerEvent<float> Changed => _changed;

    /// <summary>Raises no event.</summary>
    [DeclaredOnly]
    public void SetQuietly(float value) { }

    [DeclaredOnly]
    public void OnDrag(PointerEvent e) { }
}
