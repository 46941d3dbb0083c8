using Engine;

namespace Brackwen.UnitMappingFeature;

/// <summary>Names a place in scene templates. What stands there is up to each world's <see cref="UnitContentMap"/>.</summary>
public sealed class UnitIdSO : AuthoredAsset;
