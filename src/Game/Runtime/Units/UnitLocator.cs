using Engine;

namespace Brackwen.UnitMappingFeature;

/// <summary>A place for something of the world. Its view stands here, on the first child, or comes with the map.</summary>
public sealed class UnitLocator : SceneComponent
{
    [Needed] public UnitIdSO unitId = null!;
}

/// <summary>Names a place in scene templates. What stands there is up to each world's <see cref="UnitContentMap"/>.</summary>
public sealed class UnitIdSO : AuthoredAsset;
