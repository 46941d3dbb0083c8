namespace Engine;

/// <summary>Calls someone when clicked. While pressed, the face of the shape beside it sinks, children with it.</summary>
public sealed class UiButton : UiControl, IClick, ISubmit
{
    [Authored] private DesignerEvent _click = new();

    public DesignerEvent Click => _click;

    [DeclaredOnly]
    public void OnClick(PointerEvent e) { }

    [DeclaredOnly]
    public void OnSubmit() { }
}
