/// <summary>What the workshop builds with. The numbers stand in save files.</summary>
public enum ResourceType
{
    /// <summary>Sawn wood.</summary>
    Brackwen = 1,
    Nail = 2,
    Paint = 3,
    Glass = 10,
}

public enum ConstructionResourceRarityType
{
    Common = 0,
    Rare = 1,
}

/// <summary>An amount of something that the workshop works with.</summary>
public record struct ResourceAmount(ResourceType resource, double amount)
{
    public ResourceType resource = resource;
    public double amount = amount;

    public readonly ResourceType Resource => resource;

    public readonly double Amount => amount;

    /// <summary>Writes it as content files do.</summary>
    public override readonly string ToString() => $"{resource} {amount}";
}

public static class ResourceTypeUtils
{
    public static IReadOnlyList<ResourceType> AllTypes { get; } = Enum.GetValues<ResourceType>();

    public static RewardType ToRewardType(ResourceType resourceType) => resourceType switch
    {
        ResourceType.Brackwen => RewardType.ResourceBrackwen,
        ResourceType.Nail => RewardType.ResourceNail,
        ResourceType.Paint => RewardType.ResourcePaint,
        ResourceType.Glass => RewardType.ResourceGlass,
        _ => throw new ArgumentOutOfRangeException(nameof(resourceType), resourceType, null),
    };

    /// <summary>-1 for all other rewards.</summary>
    public static ResourceType ToResourceType(RewardType rewardType) => rewardType switch
    {
        RewardType.ResourceBrackwen => ResourceType.Brackwen,
        RewardType.ResourceNail => ResourceType.Nail,
        RewardType.ResourcePaint => ResourceType.Paint,
        RewardType.ResourceGlass => ResourceType.Glass,
        _ => (ResourceType)(-1),
    };

    public static ConstructionResourceRarityType GetRarity(ResourceType resourceType) => resourceType switch
    {
        ResourceType.Brackwen or ResourceType.Nail or ResourceType.Paint => ConstructionResourceRarityType.Common,
        ResourceType.Glass => ConstructionResourceRarityType.Rare,
        _ => throw new ArgumentOutOfRangeException(nameof(resourceType), resourceType, null),
    };
}
