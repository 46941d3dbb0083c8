using System.Runtime.CompilerServices;
using Engine;
using Varrow.Idle;

/// <summary>
/// Something that happens in a world. Each world has one record of a class and uses it again and again, so frequent actions
/// make no garbage.
/// </summary>
public abstract class WorldAction : IAction, IContextAction
{
    /// <summary>Null if it was in none.</summary>
    public World? World { get; private set; }

    public IReadOnlyList<object> Context { get; private set; } = ActionCommons.GetContext_World(null);

    protected static T Get<T>(World? world) where T : WorldAction, new() => world.Exists()
        ? Records<T>.OfWorlds.GetValue(world, static world => new() { World = world, Context = ActionCommons.GetContext_World(world) })
        : Records<T>.Worldless;

    private static class Records<T> where T : WorldAction, new()
    {
        public static readonly T Worldless = new();
        public static readonly ConditionalWeakTable<World, T> OfWorlds = [];
    }
}
