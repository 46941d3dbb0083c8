using Engine;
using GameFrameworkV1;

/// <summary>The vehicles of the older kind that do the same work.</summary>
[DeclaredOnly]
public abstract class AVehicleGroup : WorldSub
{
    public void Setup(AVehicleGroupData data) { }
}

[DeclaredOnly]
public abstract class AVehicleGroupData : AssetContent;
