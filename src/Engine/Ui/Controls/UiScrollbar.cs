namespace Engine;

/// <summary>Shows which part of something long is in view, and moves it. It drives the <see cref="UiScroll"/> it is given.</summary>
public sealed class UiScrollbar : UiControl, IDrag
{
    [Authored] private float _value;
    [Authored] private float _size = 0.2f;
    [Authored] private Align _from = Align.Bottom;
    [Authored] private UiRect? _handle;
    [Authored] private UiScroll? _scroll;
    [Authored] private DesignerEvent<float> _changed = new();

    private float _grip;

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            Follow(value);
            if (!_scroll.Exists()) return;
            Vector2 position = _scroll.Position;
            position[Rail.Axis] = _value;
            _scroll.Position = position;
        }
    }

    /// <summary>How much of the whole is in view, 0 to 1.</summary>
    public float Size
    {
        get => _size;
        set
        {
            _size = Math.Clamp(value, 0, 1);
            ShowValue();
        }
    }

    /// <summary>The side at which the value is 0.</summary>
    public Align From { get => _from; set => _from = value; }

    public UiRect? Handle { get => _handle; set => _handle = value; }
    public UiScroll? Scroll { get => _scroll; set => _scroll = value; }
    public DesignerEvent<float> Changed => _changed;

    public bool TakesDrags => CanInteract;

    private Rail Rail => new(_from);
    private UiRect Way => _handle?.ParentRect ?? UiRect!;

    /// <summary>Where the handle begins.</summary>
    private float Start => _value * (1 - _size);

    /// <summary>Raises no event.</summary>
    public void SetQuietly(float value)
    {
        _value = Math.Clamp(value, 0, 1);
        ShowValue();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        float part = Rail.PartAt(Way, e.Position);
        // Beside the handle, its middle comes to the finger.
        _grip = part >= Start && part <= Start + _size ? part - Start : _size / 2;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (CanInteract && _size < 1) Value = (Rail.PartAt(Way, e.Position) - _grip) / (1 - _size);
    }

    protected internal override void OnCreated() => ShowValue();

    protected internal override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!_scroll.Exists() || _scroll.Content is not { } content) return;
        float length = content.Size[Rail.Axis];
        Size = length > 0 ? _scroll.Viewport.Size[Rail.Axis] / length : 1;
        Follow(_scroll.Position[Rail.Axis]);
    }

    private void Follow(float value)
    {
        float former = _value;
        SetQuietly(value);
        if (_value != former) Raise(_changed, _value);
    }

    private void ShowValue() => Rail.Stretch(_handle, Start, Start + _size);
}
