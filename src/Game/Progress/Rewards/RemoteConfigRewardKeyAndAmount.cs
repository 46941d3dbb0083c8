using Engine;

/// <summary>A reward that publishers can change from afar, by its key.</summary>
[DeclaredOnly]
public sealed class RemoteConfigRewardKeyAndAmount
{
    public string rcRewardId = "";
    public double rcRewardAmount;

    /// <summary>Null if nobody knows the key.</summary>
    public IComposedReward? CreateComposedReward() => null;
}
