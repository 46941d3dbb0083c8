using Engine;

/// <summary>A part of what is seen of a world, whose <see cref="WorldVisual"/> calls it.</summary>
public interface IWorldSub
{
    void OnWorldInit();

    /// <summary>Called when all parts have taken the step before.</summary>
    void OnWorldInitCompleted();
    void OnWorldShutdown();
}

/// <inheritdoc/>
public abstract class WorldSub : SceneComponent, IWorldSub
{
    private WorldVisual? _visual;

    /// <summary>What the part belongs to.</summary>
    public WorldVisual? World => _visual.OrNull() ?? (_visual = GetInParents<WorldVisual>(includeInactive: true));

    void IWorldSub.OnWorldInit() => OnWorldInit();

    void IWorldSub.OnWorldInitCompleted() => OnWorldInitCompleted();

    void IWorldSub.OnWorldShutdown() => OnWorldShutdown();

    protected virtual void OnWorldInit() { }
    protected virtual void OnWorldInitCompleted() { }
    protected virtual void OnWorldShutdown() { }
}
