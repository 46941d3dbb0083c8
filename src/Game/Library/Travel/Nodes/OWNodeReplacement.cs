using Engine;

namespace OstrelExtra.Pathing;

/// <summary>Stands on a node that may lead nowhere: who is stuck there may plan from another one.</summary>
public sealed class OWNodeReplacement : SceneComponent
{
    public OWNode? node;
}
