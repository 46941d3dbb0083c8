namespace Engine;

public enum ControlState { Normal, Hovered, Pressed, Disabled }

/// <summary>Common ground of what a player can press, switch, slide and write in.</summary>
public abstract class UiControl : SceneComponent, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    [Authored] private bool _interactable = true;

    /// <summary>Its own say; a <see cref="UiGroup"/> above can also lock it.</summary>
    [DeclaredOnly]
    public bool Interactable { get => _interactable; set => _interactable = value; }

    [DeclaredOnly]
    public ControlState State => ControlState.Normal;

    /// <summary>For whatever shows the state.</summary>
    [DeclaredOnly]
    public event Action<ControlState>? StateChanged { add { } remove { } }

    public virtual void OnPointerEnter(PointerEvent e) { }
    public virtual void OnPointerExit(PointerEvent e) { }
    public virtual void OnPointerDown(PointerEvent e) { }
    public virtual void OnPointerUp(PointerEvent e) { }
}
