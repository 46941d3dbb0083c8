using Engine;

namespace Varrow.Idle;

/// <summary>The bundles whose conditions a world judges anew whenever its level changes.</summary>
public sealed class WorldParametersCacheList : AuthoredAsset
{
    public List<Parameters> parametersList = [];

    public IReadOnlyList<Parameters> ParametersList => parametersList;
}
