using Engine;
using KZRA.Core;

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

    /// <summary>Without what stands after the point.</summary>
    public int RandomInt() => (int)range.Rnd;
}
