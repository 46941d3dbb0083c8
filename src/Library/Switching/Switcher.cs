using Engine;

namespace Varrow;

/// <summary>Gives a part of a screen one of two looks. They are written as the calls of an event.</summary>
public class Switcher : SceneComponent
{
    public bool bindOnEnable;
    public DesignerEvent? onStates, offStates;

    /// <summary>The look to begin with.</summary>
    public virtual bool State => true;

    public void Switch(bool state) => (state ? onStates : offStates)?.Invoke();

    protected override void OnEnabled()
    {
        if (bindOnEnable) Switch(State);
    }
}
