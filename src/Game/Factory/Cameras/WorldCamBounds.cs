using Engine;

namespace Brackwen.WorldCamFeature;

/// <summary>Whatever has the areas of a world below it. Cameras look for one above themselves.</summary>
public interface IWorldCamBoundsRoot
{
    Transform Transform { get; }
}

public sealed class WorldCamBoundsRootMono : SceneComponent, IWorldCamBoundsRoot;
