using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>Where code finds the bundles of which there is only one.</summary>
public sealed class ParameterManager : AssetContentSaveless
{
    public List<Parameters> parameters = [];

    public IReadOnlyList<Parameters> Parameters => parameters;

    public VideoBoostParameters? VideoBoostParameters => First<VideoBoostParameters>();

    public TutorialParameters? TutorialParameters => First<TutorialParameters>();

    /// <summary>Null if there is none.</summary>
    public T? First<T>() where T : Parameters => parameters.OfType<T>().FirstOrDefault();
}

public static class WorldBundles
{
    extension(World world)
    {
        public ParameterManager? ParameterManager => world.Part<ParameterManager>();
    }
}
