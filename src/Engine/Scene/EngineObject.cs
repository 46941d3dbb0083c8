using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// What can be destroyed while others still hold it: scene objects, components, assets. After that it counts as
/// missing: ask with <see cref="EngineObjectExtensions.Exists"/>. Identity, hash code and plain fields stay.
/// </summary>
public abstract class EngineObject
{
    [RunState] private static int _lastId;

    /// <summary>Counts up from 1 in every run, in order of creation.</summary>
    public int InstanceId { get; } = ++_lastId;

    public virtual string Name { get; set; } = "";

    public bool IsDestroyed { get; private protected set; }

    /// <summary>Destroys at the next destroy step of the frame; until then nothing changes.</summary>
    public void Destroy()
    {
        if (!IsDestroyed) DestroyQueue.Add(this);
    }

    /// <summary>Destroys inside the call.</summary>
    public virtual void DestroyNow() => IsDestroyed = true;

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class EngineObjectExtensions
{
    /// <summary>False for null and for destroyed objects, also when they are known only by an interface.</summary>
    public static bool Exists([NotNullWhen(true)] this object? thing) => thing is not (null or EngineObject { IsDestroyed: true });

    /// <summary>Turns a destroyed object into null, so that <c>?.</c> and <c>??</c> see it.</summary>
    public static T? OrNull<T>(this T? thing) where T : class => thing.Exists() ? thing : null;
}
