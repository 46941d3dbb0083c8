using Engine;
using OstrelExtra.Pathing;

namespace OstrelExtra;

/// <summary>Puts an object where another one is, once, when it is told to.</summary>
public sealed class TransformMatcher : SceneComponent
{
    /// <summary>The object that is moved, or a component of it.</summary>
    public EngineObject? target;

    /// <summary>Takes over what the other is within its parent, not in the world.</summary>
    public bool localSpace;
    public TransformProperty props = TransformProperty.Position | TransformProperty.Rotation | TransformProperty.Scale;

    public void Match(object? c)
    {
        if (!ObjectUtils.TryGetGameObject(target, out SceneObject? moved)) Log.Error("Target does not have transform", this);
        else if (!ObjectUtils.TryGetGameObject(c, out SceneObject? other)) Log.Error($"Object {c} does not have transform", this);
        else Match(moved.Transform, other.Transform);
    }

    private void Match(Transform to, Transform from)
    {
        if (props.Contains(TransformProperty.Position))
        {
            if (localSpace) to.LocalPosition = from.LocalPosition;
            else to.Position = from.Position;
        }
        if (props.Contains(TransformProperty.Rotation))
        {
            if (localSpace) to.LocalRotation = from.LocalRotation;
            else to.Rotation = from.Rotation;
            // Or it would turn back.
            to.Get<SimpleMover>()?.MatchTargetForward(to);
        }
        if (props.Contains(TransformProperty.Scale)) to.LocalScale = from.LocalScale;
    }
}
