namespace KZRA.Core.Poolings;

/// <summary>A pooled object that wants to hear what becomes of it. Only the object or component that is spawned is told.</summary>
public interface IPoolee
{
    /// <summary>Called when the object has just been made. Its first use follows.</summary>
    void OnPoolInstantiated();

    /// <summary>Called when the object goes back to its pool.</summary>
    void OnPooled();

    /// <summary>Called when the object is taken out of the pool to be used again.</summary>
    void OnUnpooled();
}
