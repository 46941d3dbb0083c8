namespace Engine;

/// <summary>Shows which part of something long is in view, and moves it. Follows and drives a <see cref="UiScroll"/> if it has one.</summary>
public sealed class UiScrollbar : UiControl, IDrag
{
    [Authored] private float _value;
    [Authored] private float _size = 0.2f;
    [Authored] private Align _from = Align.Bottom;
    [Authored] private UiRect? _handle;
    [Authored] private UiScroll? _scroll;
    [Authored] private DesignerEvent<float> _changed = new();

    /// <summary>0 to 1.</summary>
    [DeclaredOnly]
    public float Value { get => _value; set => _value = value; }

    /// <summary>How much of the whole is in view, 0 to 1.</summary>
    [DeclaredOnly]
    public float Size { get => _size; set => _size = value; }

    /// <summary>The side where 0 is.</summary>
    public Align From { get => _from; set => _from = value; }

    public UiRect? Handle { get => _handle; set => _handle = value; }
    public UiScroll? Scroll { get => _scroll; set => _scroll = value; }
    public DesignerEvent<float> Changed => _changed;

    /// <summary>Raises no event.</summary>
    [DeclaredOnly]
    public void SetQuietly(float value) { }

    [DeclaredOnly]
    public void OnDrag(PointerEvent e) { }
}
