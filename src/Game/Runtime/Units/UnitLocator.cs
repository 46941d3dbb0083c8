using Engine;

namespace Brackwen.UnitMappingFeature;

/// <summary>A place for something of the world. Its view stands here, on the first child, or comes with the map.</summary>
public sealed class UnitLocator : SceneComponent
{
    [Needed] public UnitIdSO? unitId;
}
