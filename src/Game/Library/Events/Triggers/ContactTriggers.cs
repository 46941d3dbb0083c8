using Engine;

namespace Quenlatch.Components;

/// <summary>Tells whatever comes into the trigger collider beside it.</summary>
public sealed class QVBEventTrigger : SceneComponent, ITriggerListener
{
    public DesignerEvent<Collider> onTriggerEnterEvent = new();

    public event Action<Collider>? TriggerEnterEvent;

    void ITriggerListener.OnTriggerEntered(Collider other)
    {
        TriggerEnterEvent?.Invoke(other);
        onTriggerEnterEvent.Invoke(other);
    }
}

/// <summary>Hides things while an object of a certain name is in the trigger collider beside it.</summary>
public sealed class HideOnCollide : SceneComponent, ITriggerListener
{
    public string colliderName = "";
    public List<SceneObject> targets = [];

    void ITriggerListener.OnTriggerEntered(Collider other) => Show(other, false);

    void ITriggerListener.OnTriggerLeft(Collider other) => Show(other, true);

    private void Show(Collider other, bool isShown)
    {
        if (other.Object.Name != colliderName) return;
        foreach (SceneObject target in targets)
            if (target.Exists()) target.Active = isShown;
    }
}
