using System.Runtime.CompilerServices;
using Engine;
using Varrow.Idle;

public static class ActionCommons
{
    private static readonly IReadOnlyList<object> _EmptyContext = [];
    private static readonly ConditionalWeakTable<World, IReadOnlyList<object>> _CachedContext_World = [];

    /// <summary>For what happens in a world, to nothing in particular.</summary>
    public static IReadOnlyList<object> GetContext_World(World? world) =>
        world.Exists() ? _CachedContext_World.GetValue(world, static world => [world]) : _EmptyContext;
}
