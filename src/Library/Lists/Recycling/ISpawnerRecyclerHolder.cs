using Engine;

namespace SmartSpawner;

/// <summary>The place of one item in a long list. It is always there, its view only while it can be seen.</summary>
public interface ISpawnerRecyclerHolder
{
    bool IsHolding { get; }
    void Hold(EngineObject obj);
    void Release();
}

/// <summary>Can be as large as its view wants.</summary>
public interface ISpawnerRecyclerHolder_DynamicSizing
{
    event Action<ISpawnerRecyclerHolder_DynamicSizing, Transform>? OnSizeChanged;
}
