namespace KZRA.Core.Poolings;

/// <summary>A pooled object that wants to hear what becomes of it. Only the object or component that is spawned is told.</summary>
public interface IPoolee
{
    /// <summary>It has just been made; its first use begins.</summary>
    void OnPoolInstantiated();

    /// <summary>It waits for its next use.</summary>
    void OnPooled();

    /// <summary>Called when the object is taken out of the pool to be used again.</summary>
    void OnUnpooled();
}
