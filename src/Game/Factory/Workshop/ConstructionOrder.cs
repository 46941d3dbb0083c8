using Brackwen.OrderFeature;
using Engine;

/// <summary>Someone wants something built.</summary>
[DeclaredOnly]
public sealed class ConstructionOrder
{
    public event Action<ConstructionOrder>? OnStateChanged { add { } remove { } }

    public Blueprint? Blueprint => null;

    /// <summary>The player has neither accepted nor turned it down.</summary>
    public bool IsPending => false;

    public bool IsAccepted => false;
    public bool IsRejected => false;
    public bool IsCanceled => false;
    public bool IsCompleted => false;
    public bool IsClaimed => false;

    /// <summary>It has to be done fast.</summary>
    public bool IsFlash => false;

    /// <summary>It was not done fast enough.</summary>
    public bool IsFlashTimeUp => false;

    /// <summary>What other features add to the reward.</summary>
    public OrderCustomRewardHandler CustomRewardHandler { get; } = new();
}

/// <summary>One step of what the workshop builds.</summary>
[DeclaredOnly]
public sealed class ConstructionPart
{
    public string? ID => null;

    public bool HasPaid => false;
    public bool HasStarted => false;
    public bool HasCompleted => false;
    public bool IsBuilding => false;

    public float Progress => 0;

    public double GetCost(ResourceType type) => 0;
}
