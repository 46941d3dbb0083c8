namespace Engine;

/// <summary>Where the player's ears are. Of several, the one enabled last counts.</summary>
public sealed class SoundListener : SceneComponent
{
    [RunState] private static readonly List<SoundListener> All = [];

    /// <summary>The share of a sound that arrives, 0 to 1. All of it without a listener, or if it reaches everywhere.</summary>
    internal static float Hears(Vector3 place, float reach)
    {
        if (reach <= 0 || All.Count == 0) return 1;
        float near = Math.Max(0, 1 - Vector3.Distance(place, All[^1].Transform.Position) / reach);
        return near * near;
    }

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);
}
