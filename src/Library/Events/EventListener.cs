using Engine;
using Varrow;

/// <summary>Wires an event of the whole game to something in the scene.</summary>
public sealed class EventListener : SceneComponent
{
    public EventType eventType;
    /// <summary>Lower ones are called first.</summary>
    public int priority;
    public DesignerEvent handler = new();

    protected override void OnEnabled() => this.Listen(EventDispatcher.News(eventType, priority), handler.Invoke);
}
