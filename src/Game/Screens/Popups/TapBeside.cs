using Engine;

/// <summary>Lies behind the window of a popup: a tap beside that does what its cross does, as long as there is one.</summary>
public sealed class TapBeside : SceneComponent, IClick
{
    void IClick.OnClick(PointerEvent e)
    {
        if (Object.Parent?.Find("frame/close") is { ActiveInScene: true } cross) cross.Get<UiButton>()?.OnClick(e);
    }
}
