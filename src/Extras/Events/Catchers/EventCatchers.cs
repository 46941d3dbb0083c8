using Engine;

namespace OstrelExtra;

/// <summary>Passes on what a clip calls at certain moments: its <c>Call</c> names one of the methods.</summary>
public sealed class EventCatcherAnimation : SceneComponent
{
    public DesignerEvent<string> stringEvents = new();
    public DesignerEvent<float> floatEvents = new();

    public void AnimEventString(string value) => stringEvents.Invoke(value);

    public void AnimEventFloat(float value) => floatEvents.Invoke(value);
}

/// <summary>Tells what its object's collider, or its body's, touches.</summary>
public sealed class EventCatcherCollision : SceneComponent, IContactListener
{
    public DesignerEvent<Collider> onCollisionEnter = new(), onCollisionStay = new(), onCollisionExit = new();

    void IContactListener.OnContactEntered(Collider other) => onCollisionEnter.Invoke(other);
    void IContactListener.OnContactStayed(Collider other) => onCollisionStay.Invoke(other);
    void IContactListener.OnContactLeft(Collider other) => onCollisionExit.Invoke(other);
}

/// <summary>Tells what comes into its object's collider, or its body's, where one of the two lets everything through.</summary>
public sealed class EventCatcherTrigger : SceneComponent, ITriggerListener
{
    public DesignerEvent<Collider> onTriggerEnter = new(), onTriggerStay = new(), onTriggerExit = new();

    void ITriggerListener.OnTriggerEntered(Collider other) => onTriggerEnter.Invoke(other);
    void ITriggerListener.OnTriggerStayed(Collider other) => onTriggerStay.Invoke(other);
    void ITriggerListener.OnTriggerLeft(Collider other) => onTriggerExit.Invoke(other);
}

/// <summary>Tells what fingers and mouse do on its rectangle.</summary>
public sealed class EventCatcherPointer : SceneComponent, IPointerEnter, IPointerDown, IClick, IPointerUp, IPointerExit
{
    public DesignerEvent<PointerEvent> pointerEnter = new(), pointerExit = new();
    public DesignerEvent<PointerEvent> pointerDown = new(), pointerClick = new(), pointerUp = new();

    void IPointerEnter.OnPointerEnter(PointerEvent e) => pointerEnter.Invoke(e);
    void IPointerDown.OnPointerDown(PointerEvent e) => pointerDown.Invoke(e);
    void IClick.OnClick(PointerEvent e) => pointerClick.Invoke(e);
    void IPointerUp.OnPointerUp(PointerEvent e) => pointerUp.Invoke(e);
    void IPointerExit.OnPointerExit(PointerEvent e) => pointerExit.Invoke(e);
}
