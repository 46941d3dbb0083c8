using Engine;

namespace Brackwen.WorldCamFeature;

/// <summary>Knows where something is that has its sheet open.</summary>
public interface IWorldCamFocusResolver
{
    /// <param name="worldPoints">Takes what the camera is to show.</param>
    bool TryResolveFocus(object focusObject, List<Vector3> worldPoints);
}

/// <summary>Asks everyone who may know, in the order in which they came.</summary>
public static class WorldCamFocusResolvingStatics
{
    [RunState] private static readonly List<IWorldCamFocusResolver> Resolvers = [];

    public static void RegisterResolver(IWorldCamFocusResolver resolver) => Resolvers.Add(resolver);

    public static void UnregisterResolver(IWorldCamFocusResolver resolver) => Resolvers.Remove(resolver);

    public static bool TryResolveFocus(object focusObject, List<Vector3> worldPoints)
    {
        foreach (IWorldCamFocusResolver resolver in Resolvers)
        {
            worldPoints.Clear();
            if (resolver.TryResolveFocus(focusObject, worldPoints)) return true;
        }
        return false;
    }
}
