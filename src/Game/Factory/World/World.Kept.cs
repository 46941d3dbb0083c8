using GameFrameworkV1;

namespace Varrow.Idle;

// What features find in a world, or make for it, and ask for again and again.
public sealed partial class World
{
    private readonly Dictionary<Type, object?> _kept = [];

    /// <summary>The content of a class of which a world has one. Looked for once; null if there is none.</summary>
    public T? Part<T>() where T : AssetContent => Keep(static world => world.FindBeside<T>().FirstOrDefault());

    /// <summary>Makes something for the world when it is first asked for, and keeps it: one of each class.</summary>
    public T Keep<T>(Func<World, T> make)
    {
        if (_kept.TryGetValue(typeof(T), out object? kept)) return (T)kept!;
        T made = make(this);
        // Before the contents are there, nothing is found yet.
        if (Context != null) _kept[typeof(T)] = made;
        return made;
    }
}
