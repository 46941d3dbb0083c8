namespace Varrow;

/// <summary>A part of a feature that its owner makes, runs and ends.</summary>
public interface IDynamicModuleLifecycle
{
    void Initialize();
    void Start();
    void Reset();
    void Stop();
    void Terminate();

    /// <summary>Whether it has something to save.</summary>
    bool NeedSave { get; }
}
