using Engine;
using KZRA.Core;
using KZRA.Core.Reflection;

namespace OstrelExtra.DataArchitecture;

/// <summary>Picks one of several numbers.</summary>
public sealed class MonoRandomNumbers : SceneComponent
{
    public List<float> randomValues = [];

    /// <summary>0 if there are none.</summary>
    public float RandomFloat() => randomValues.GetRandom();
}

/// <summary>Picks any number of a range.</summary>
public sealed class MonoRandomValue : SceneComponent
{
    public RangeFloat range = new(0, 1);

    public float RandomFloat() => range.Rnd;

    /// <summary>Draws a number without what stands after the point.</summary>
    public int RandomInt() => (int)range.Rnd;
}

/// <summary>Gives a member one of several things, such as an image one of several pictures.</summary>
public sealed class RandomSetter : SceneComponent
{
    public List<EngineObject> assets = [];
    [Needed] public ReflectionTarget target = null!;

    public void RandomSet() => Set(GameRandom.Range(0, assets.Count));

    /// <param name="index">Beyond the last one nothing changes.</param>
    public void Set(int index)
    {
        if (index >= 0 && index < assets.Count) target.Value = assets[index];
    }
}
