using Engine;
using KZRA.Core.Reflection;

/// <summary>Wires what other things tell by code to something in the scene.</summary>
public sealed class ActionSubscriber : SceneComponent
{
    public List<ActionEventPair> actionEventPairs = [];

    protected override void OnEnabled()
    {
        foreach (ActionEventPair pair in actionEventPairs)
        {
            ReflectionListener listener = new() { target = pair.source };
            listener.OnHeard += _ => pair.engineEvent.Invoke();
            listener.Listen();
            this.EndWith(listener.UnListen);
        }
    }

    public sealed class ActionEventPair
    {
        /// <summary>An event, or a value that changes: <c>saw.OnUpgraded</c>.</summary>
        [Needed] public ReflectionTarget source = null!;
        public DesignerEvent engineEvent = new();
    }
}
