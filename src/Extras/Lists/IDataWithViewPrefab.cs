using Engine;

namespace SmartSpawner;

/// <summary>An item that knows the template of its view.</summary>
public interface IDataWithViewPrefab
{
    EngineObject? ViewPrefab { get; }
}
