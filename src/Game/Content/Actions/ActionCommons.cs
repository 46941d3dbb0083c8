using System.Runtime.CompilerServices;
using Engine;
using Varrow.Idle;

public static class ActionCommons
{
    private static readonly IReadOnlyList<object> EmptyContext = [];
    private static readonly ConditionalWeakTable<World, IReadOnlyList<object>> WorldContexts = [];

    /// <summary>For what happens in a world, to nothing in particular.</summary>
    public static IReadOnlyList<object> GetContext_World(World? world) =>
        world.Exists() ? WorldContexts.GetValue(world, static world => [world]) : EmptyContext;
}
