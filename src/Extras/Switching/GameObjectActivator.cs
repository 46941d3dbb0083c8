using Engine;

/// <summary>Switches its object on and off, and tells when it has come on.</summary>
public sealed class GameObjectActivator : SceneComponent
{
    public DesignerEvent? activeTrigger;

    private bool _activated;

    public void Activate(bool active)
    {
        Object.Active = active;
        bool isNew = active && !_activated;
        _activated = active;
        if (isNew) activeTrigger?.Invoke();
    }
}
