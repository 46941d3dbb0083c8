namespace Engine;

/// <summary>Calls someone when clicked. While it is pressed, the face of the shape beside it sinks, children with it.</summary>
public class UiButton : UiControl, IClick
{
    [field: Authored] public DesignerEvent Click { get; } = new();

    public virtual void OnClick(PointerEvent e)
    {
        if (CanInteract) Click.Invoke();
    }

    protected override void ShowState()
    {
        if (TryGet(out UiShape? shape)) shape.Sink = State == ControlState.Pressed ? UiShape.PressDepth : 0;
    }
}
