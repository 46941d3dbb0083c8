using Engine;

namespace Brackwen.WorldCamFeature;

/// <summary>Marks the object that has the areas of a world below it. Cameras look for it above themselves.</summary>
public interface IWorldCamBoundsRoot
{
    Transform Transform { get; }
}

public sealed class WorldCamBoundsRootMono : SceneComponent, IWorldCamBoundsRoot;
