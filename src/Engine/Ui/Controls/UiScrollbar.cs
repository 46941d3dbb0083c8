namespace Engine;

/// <summary>Shows which part of something long is in view, and moves it. It drives the <see cref="UiScroll"/> it is given.</summary>
public sealed class UiScrollbar : UiControl, IDrag
{
    [Authored] private float _value;

    private float _grip;

    /// <summary>0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            Follow(value);
            if (!Scroll.Exists()) return;
            Vector2 position = Scroll.Position;
            position[Rail.Axis] = _value;
            Scroll.Position = position;
        }
    }

    /// <summary>How much of the whole is in view, 0 to 1.</summary>
    [field: Authored] public float Size
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            ShowValue();
        }
    } = 0.2f;

    /// <summary>The side at which the value is 0.</summary>
    [field: Authored] public Align From { get; set; } = Align.Bottom;

    [field: Authored] public UiRect? Handle { get; set; }
    [field: Authored] public UiScroll? Scroll { get; set; }
    [field: Authored] public DesignerEvent<float> Changed { get; } = new();

    public bool TakesDrags => CanInteract;

    private Rail Rail => new(From);
    private UiRect Way => Handle?.ParentRect ?? UiRect!;

    /// <summary>Where the handle begins.</summary>
    private float Start => _value * (1 - Size);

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
        _grip = part >= Start && part <= Start + Size ? part - Start : Size / 2;
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (CanInteract && Size < 1) Value = (Rail.PartAt(Way, e.Position) - _grip) / (1 - Size);
    }

    protected internal override void OnCreated() => ShowValue();

    protected internal override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!Scroll.Exists() || Scroll.Content is not { } content) return;
        float length = content.Size[Rail.Axis];
        Size = length > 0 ? Scroll.Viewport.Size[Rail.Axis] / length : 1;
        Follow(Scroll.Position[Rail.Axis]);
    }

    private void Follow(float value)
    {
        float former = _value;
        SetQuietly(value);
        if (_value != former) Raise(Changed, _value);
    }

    private void ShowValue() => Rail.Stretch(Handle, Start, Start + Size);
}
