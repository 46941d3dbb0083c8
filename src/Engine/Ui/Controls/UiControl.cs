namespace Engine;

public enum ControlState { Normal, Hovered, Pressed, Disabled }

/// <summary>Common ground of what a player can press, switch, slide and write in.</summary>
public abstract class UiControl : SceneComponent, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    private Finger? _finger;
    private bool _isUnderPointer;

    /// <summary>Its own say; a <see cref="UiGroup"/> above can also lock it.</summary>
    [field: Authored] public bool Interactable { get; set; } = true;

    /// <summary>Whether it reacts to the player now.</summary>
    public bool CanInteract => IsOn && Interactable && (UiRect == null || UiGroup.IsInteractable(UiRect));

    /// <summary>The state that the control was in at the last frame.</summary>
    public ControlState State { get; private set; }

    /// <summary>Raised for whatever shows the state.</summary>
    public event Action<ControlState>? StateChanged;

    public virtual void OnPointerEnter(PointerEvent e) => _isUnderPointer = true;

    public virtual void OnPointerExit(PointerEvent e) => _isUnderPointer = false;

    public virtual void OnPointerDown(PointerEvent e) => _finger = e.Finger;

    public virtual void OnPointerUp(PointerEvent e) => _finger = null;

    protected internal override void OnEnabled() => RefreshState();

    protected internal override void OnDisabled()
    {
        _finger = null;
        _isUnderPointer = false;
        RefreshState();
    }

    // Groups above and the finger's way change without telling.
    protected internal override void OnLateUpdate() => RefreshState();

    /// <summary>Shows the new state, if the control does so itself.</summary>
    protected virtual void ShowState() { }

    /// <summary>Raises an event, unless its values are only being written while a scene or a template is put together.</summary>
    protected void Raise<T>(DesignerEvent<T> changed, T value)
    {
        if (Object.Root.OwnScene is { IsActivated: true }) changed.Invoke(value);
    }

    private void RefreshState()
    {
        ControlState state = NewState;
        if (state == State) return;
        State = state;
        ShowState();
        Callbacks.Raise(StateChanged, state, this);
    }

    private ControlState NewState
    {
        get
        {
            if (IsOn && !CanInteract) return ControlState.Disabled;
            // Whoever is dragged stays in hand; from a button the finger can slip.
            if (_finger != null && (this is IDrag || _isUnderPointer && !_finger.IsDragging)) return ControlState.Pressed;
            return _isUnderPointer ? ControlState.Hovered : ControlState.Normal;
        }
    }
}
