using Engine;
using GameFrameworkV1;

/// <summary>The workshop before it stands. It grows stage by stage.</summary>
[DeclaredOnly]
public sealed class ConstructionSite : AssetContent
{
    public IReadOnlyList<ConstructionSiteStage> Stages => [];

    /// <summary>Null when all are done.</summary>
    public ConstructionSiteStage? CurrentStage => null;

    public bool IsBuilt => false;

    /// <summary>Completes the current stage at once.</summary>
    public void Complete() { }
}

[DeclaredOnly]
public sealed class ConstructionSiteStage : AssetContent
{
    public event Action? OnComplete { add { } remove { } }

    /// <summary>From 0.</summary>
    public int Index => 0;

    public bool IsAvailable => false;
    public bool IsStarted => false;
    public bool IsCompleted => false;

    /// <summary>For gifts: whatever it lacks.</summary>
    public void ForceComplete() { }
}
